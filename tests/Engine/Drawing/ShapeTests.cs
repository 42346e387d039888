/*
 * Checks the shapes that JSON recipes give, and two components that work with drawing. Each test
 * opens its own game and, where it needs a shape, hands it the recipes as named texts and reads
 * the result through `ShapeFiles.Named`. The geometry tests then look at corners and triangle
 * counts, while the others take a renderer or a highlight through its states.
 */
namespace Murrel.Tests;

public sealed class ShapeTests
{
    /// <summary>Only a closed shape whose triangles all face outward has the right volume.</summary>
    [Theory]
    [InlineData("""{ "box": [2, 1, 3], "bevel": 0 }""", 6)]
    [InlineData("""{ "box": [2, 2, 2], "bevel": 0.2 }""", 7.5627)]
    [InlineData("""{ "cylinder": [0.5, 2], "bevel": 0, "sides": 200 }""", 1.5705)]
    [InlineData("""{ "turned": [[0, 0], [1, 0], [0, 3]], "sides": 200 }""", 3.1411)]
    [InlineData("""{ "extruded": "M0 0 H100 V100 H0 Z", "depth": 0.5 }""", 0.5)]
    [InlineData("""{ "extruded": "M0 0 V100 H50 V50 H100 V0 Z M200 0 H300 V100 H200 Z", "depth": 1 }""", 1.75)]
    [InlineData("""{ "extruded": "M0 50 A50 50 0 0 1 100 50 A50 50 0 0 1 0 50 Z", "depth": 1 }""", 0.7803)]
    [InlineData("""{ "turned": [[1, 0], [1, 1]], "edge": [[0, 0.5], [180, 0.5]], "rim": "ink", "sides": 200 }""", 1.079)]
    [InlineData("""{ "turned": [[1, 0], [1, 1]], "edge": [[0, 0.2], [180, 0.8]], "sides": 200 }""", 1.079)]
    [InlineData("""{ "turned": [[1, 0], [1, 1], [0, 2]], "stretch": [1, 0.5, 2], "rotation": [0, 30, 0], "sides": 200 }""", 4.188)]
    [InlineData("""{ "box": [2, 1, 3], "bevel": 0, "at": [5, 6, 7], "rotation": [10, 200, 30] }""", 6)]
    public void Recipes_give_closed_shapes(string part, float volume)
    {
        using var game = TestGame.Open(files: [("shapes/it.json", $$"""{ "parts": [{{part}}] }""")]);
        var corners = ShapeFiles.Named("it")!.Corners;
        double sum = 0;
        for (int i = 0; i < corners.Length; i += 3)
        {
            Vector3 a = corners[i].Place, b = corners[i + 1].Place, c = corners[i + 2].Place;
            // A triangle and the origin span a tetrahedron with the signed volume a · (b × c) / 6.
            // Over a closed shape the parts outside it cancel out, so the box moved to 5, 6, 7
            // still gives 2 × 1 × 3 = 6, while a hole or a flipped triangle would shift the sum.
            sum += Vector3.Dot(a, Vector3.Cross(b, c)) / 6;
            // The winding must agree with the normal as well, which the volume can't show because
            // it uses places only.
            Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a), corners[i].Normal) > 0, $"Triangle {i / 3} is lit from its back.");
        }
        Assert.Equal(volume, sum, 0.01);
    }

    /// <summary>The second part keeps so many of its triangles beside or inside a box or a vessel of 1 m.</summary>
    [Theory]
    [InlineData("""{ "box": [1, 1, 1] }""", """{ "box": [0.5, 0.5, 0.5], "bevel": 0 }""", 0)]
    [InlineData("""{ "box": [1, 1, 1] }""", """{ "box": [0.5, 2, 0.5], "bevel": 0 }""", 12)]
    [InlineData("""{ "box": [1, 1, 1] }""", """{ "box": [0.5, 0.5, 0.5], "bevel": 0, "at": [0, 0.75, 0] }""", 10)]
    [InlineData("""{ "box": [1, 1, 1] }""", """{ "box": [0.5, 1, 0.5], "bevel": 0 }""", 4)]
    [InlineData("""{ "box": [1, 1, 1], "material": 1 }""", """{ "box": [0.5, 0.5, 0.5], "bevel": 0 }""", 12)]
    [InlineData("""{ "turned": [[0.5, -0.5], [0.5, 0.5]], "rotation": [90, 0, 0] }""", """{ "box": [0.5, 0.5, 0.5], "bevel": 0 }""", 0)]
    [InlineData("""{ "turned": [[0.5, -0.5], [0.5, 0.5], [0.49, 0.5], [0.49, -0.4]] }""", """{ "box": [0.5, 0.5, 0.5], "bevel": 0 }""", 12)]
    public void What_another_part_covers_is_left_out(string around, string part, int left)
    {
        using var game = TestGame.Open(files:
        [
            ("shapes/around.json", $$"""{ "parts": [{{around}}] }"""), ("shapes/both.json", $$"""{ "parts": [{{around}}, {{part}}] }"""),
        ]);
        // Taking away the count of the first part alone leaves what the second keeps. A plain box
        // has 12 triangles: at a height of 0.75 it stands on the other and loses the 2 of its
        // bottom; 1 m tall, it keeps the 4 of its top and bottom, which lie level with the outer
        // faces.
        Assert.Equal(left, ShapeFiles.Named("both")!.Triangles - ShapeFiles.Named("around")!.Triangles);
    }

    [Fact]
    public void Shapes_can_be_combined_and_split_without_a_window()
    {
        using var game = TestGame.Open(files: [("shapes/block.json", """{ "parts": [{ "box": [1, 1, 1] }] }""")]);
        var house = new SceneObject("House");
        var block = house.Add<MeshRenderer>(r => r.Shape = ShapeFiles.Named("block"));
        var combined = house.Add<CombinedShapes>();
        combined.Combine();
        Assert.True(block.IsCombined);
        combined.Split();
        Assert.False(block.IsCombined);
    }

    [Fact]
    public void A_highlight_fades_in_and_out_and_goes_at_once()
    {
        using var game = TestGame.Open();
        var highlight = new SceneObject("Crate").Add<Highlight>();
        // 0.8 is reached in 0.5 s, so half the time gives 0.4. The way back takes 0.25 s and is at
        // 0.4 after 0.125 s.
        highlight.On(new(1, 0, 0, 0.8f), 0.5f);
        game.Run(seconds: 0.25f);
        Assert.Equal(0.4f, highlight.Present.A, 0.02f);
        game.Run(seconds: 0.5f);
        Assert.Equal(0.8f, highlight.Present.A);
        highlight.Off(0.25f);
        game.Run(seconds: 0.125f);
        Assert.Equal(0.4f, highlight.Present.A, 0.03f);
        // Without a time it ends at once: no frame runs before the check.
        highlight.Off();
        Assert.Equal((0f, false), (highlight.Present.A, highlight.IsOn));
    }
}
