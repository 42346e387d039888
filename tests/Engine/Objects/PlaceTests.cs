/*
 * Fixes the conventions of the transform: which way positive angles turn, how angles are read
 * back, and what a change of parent does to place and scale. Results are compared by distance with
 * a small tolerance because they pass through rotations in floating point. The last test covers
 * the order among siblings.
 */
namespace Murrel.Tests;

public class PlaceTests
{
    /// <summary>
    /// Turning by 90 degrees about X tips forward down and about Y swings it to the right; about Z
    /// it leaves forward alone and lifts the right side up.
    /// </summary>
    [Theory]
    [InlineData(90, 0, 0, "down")]
    [InlineData(0, 90, 0, "right")]
    [InlineData(0, -90, 0, "left")]
    [InlineData(0, 0, 90, "forward")]
    public void Forward_turns_as_the_axes_say(float x, float y, float z, string forward)
    {
        using var game = TestGame.Open();
        var o = new SceneObject("o") { LocalAngles = new(x, y, z) };
        var expected = forward switch { "down" => -Vector3.UnitY, "right" => Vector3.UnitX, "left" => -Vector3.UnitX, _ => Vector3.UnitZ };
        Assert.True(Vector3.Distance(expected, o.Forward) < 1e-5f, $"{o.Forward}");
        if (z == 90) Assert.True(Vector3.Distance(Vector3.UnitY, o.Right) < 1e-5f, $"{o.Right}");
    }

    /// <summary>
    /// At 90 degrees about X the other two axes turn about the same line, so the pair is ambiguous;
    /// the reading must put all of it into Y and leave Z at 0.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 30, 10, 20, 30)]
    [InlineData(-10, -20, 370, 350, 340, 10)]
    [InlineData(90, 30, 0, 90, 30, 0)]
    [InlineData(0, 180, 0, 0, 180, 0)]
    public void Angles_are_read_back_between_0_and_360(float x, float y, float z, float backX, float backY, float backZ)
    {
        using var game = TestGame.Open();
        var read = new SceneObject("o") { LocalAngles = new(x, y, z) }.LocalAngles;
        Assert.True(Vector3.Distance(new(backX, backY, backZ), read) < 0.05f, $"{read}");
    }

    [Fact]
    public void A_new_parent_keeps_the_place_in_the_world_or_the_local_values()
    {
        using var game = TestGame.Open();
        var table = new SceneObject("table") { Position = new(10, 0, 0), LocalAngles = new(0, 90, 0), LocalScale = new(2, 2, 2) };
        var cup = new SceneObject("cup") { Position = new(0, 1, 3) };
        cup.SetParent(table);
        Assert.True(Vector3.Distance(new(0, 1, 3), cup.Position) < 1e-4f, $"{cup.Position}");
        // The offset from the table is (-10, 1, 3); undoing the quarter turn gives (-3, 1, -10),
        // and halving for the scale gives (-1.5, 0.5, -5).
        Assert.True(Vector3.Distance(new(-1.5f, 0.5f, -5), cup.LocalPosition) < 1e-4f, $"{cup.LocalPosition}");
        Assert.True(Vector3.Distance(Vector3.One, cup.Scale) < 1e-4f, $"{cup.Scale}");
        // The local values are kept, so they now serve as the place in the world.
        cup.SetParent(null, keepWorldPlace: false);
        Assert.True(Vector3.Distance(new(-1.5f, 0.5f, -5), cup.Position) < 1e-4f, $"{cup.Position}");
        cup.SetParent(table, keepWorldPlace: false);
        cup.LocalPosition = new(0, 0, 1);
        // One unit ahead, doubled by the table's scale and turned towards +X, lands at 10 + 2.
        Assert.True(Vector3.Distance(new(12, 0, 0), cup.Position) < 1e-4f, $"{cup.Position}");
        Assert.True(Vector3.Distance(new(0, 0, 1), table.ToLocal(cup.Position)) < 1e-4f);
    }

    [Fact]
    public void A_child_can_be_moved_to_any_place_among_its_siblings()
    {
        using var game = TestGame.Open();
        var o = new SceneObject("o");
        foreach (string name in new[] { "a", "b", "c", "d" }) _ = new SceneObject(name, o);
        o.Children[0].SiblingIndex = 2;
        o.Child("d")!.SiblingIndex = 0;
        // An index beyond the end means the last place. The steps give b c a d, then d b c a, then
        // d c a b.
        o.Child("b")!.SiblingIndex = int.MaxValue;
        Assert.Equal("d c a b", string.Join(' ', o.Children.Select(c => c.ObjectName)));
        Assert.Equal([0, 1, 2, 3], o.Children.Select(c => c.SiblingIndex));
    }
}
