/*
 * Puts dad or mom alone into a small scene and measures the meshes of the figure: shoes against
 * the floor, hand against booklet, nose against forehead. Stage builds that scene in memory and
 * names its one object Figure, the name by which the tests find it. The two tests of clips then
 * step the game by 1/64 s and keep the worst value seen, so that a fault in a single frame counts.
 */
namespace MurrelKovrel.Tests.Scavenge;

/// <summary>The puppets of the house and their clips.</summary>
public class FigureTests
{
    /// <summary>A shoe may sink by so many metres while the weight lies on it.</summary>
    const float Soft = 0.035f;

    /// <summary>On a floor, whoever sinks into it stands without feet.</summary>
    [Theory]
    [InlineData("dad")]
    [InlineData("mom")]
    public void Nobody_sinks_into_the_floor(string member)
    {
        var faults = new List<string>();
        foreach (string state in new[] { "Standing", "Walking", "Running", "Grabbing", "Dropping", "Ducking" })
        {
            using var game = Stage(member);
            var figure = Find.Named("Figure")!;
            var motion = figure.Get<Animator>()!;
            motion.Set("running", state is "Walking" or "Running");
            motion.Play(state);
            // Min throws on an empty sequence, so a figure without shoes fails instead of passing.
            MeshRenderer[] shoes = [.. figure.GetAllBelow<MeshRenderer>().Where(part => part.Object.ObjectName == "Shoe")];
            float lowest = 0, at = 0;
            // 1/64 is exact in binary, so time gathers no rounding error: 103 steps, from 0 to
            // 1.59375 s.
            for (float time = 0; time < 1.6f; time += 1 / 64f)
            {
                game.Tick(1 / 64.0);
                float now = shoes.Min(shoe => Corners(shoe).Min(corner => corner.Y));
                if (now < lowest) (lowest, at) = (now, time);
            }
            if (lowest < -Soft) faults.Add($"{state}: {-lowest:0.000} m deep at {at:0.00} s");
        }
        Assert.Empty(faults);
    }

    [Fact]
    public void Osbert_has_his_booklet_in_his_hand_as_long_as_it_is_seen()
    {
        using var game = Stage("dad");
        var chest = Find.Named("Figure")!.Child("Hips/Chest")!;
        Find.Named("Figure")!.Get<Animator>()!.Play("Ducking");
        SceneObject booklet = chest.Child("Booklet")!, hand = chest.Child("ArmR/Forearm/Hand")!;
        var box = booklet.Get<MeshRenderer>()!.Shape!.Bounds;
        float farthest = 0;
        for (float time = 0; time < 1.6f; time += 1 / 64f)
        {
            game.Tick(1 / 64.0);
            if (!booklet.Active) continue;
            var bounds = hand.Get<MeshRenderer>()!.Bounds;
            var fist = (bounds.Min + bounds.Max) / 2;
            // Clamping the fist in the booklet's own space gives the nearest point of its box,
            // however it is turned; with the fist's centre inside, the distance is 0.
            farthest = Math.Max(farthest, Vector3.Distance(fist, booklet.ToWorld(Vector3.Clamp(booklet.ToLocal(fist), box.Min, box.Max))));
        }
        // Were it never shown, farthest would stay 0 and the range alone would pass.
        Assert.True(booklet.Active);
        Assert.InRange(farthest, 0, 0.08);
    }

    /// <summary>The jump and the loss show them from the side, where a nose that is only drawn cannot be seen.</summary>
    [Theory]
    [InlineData("dad")]
    [InlineData("mom")]
    public void A_nose_stands_out_from_the_face(string member)
    {
        using var game = Stage(member);
        var face = Find.Named("Figure")!.Child("Hips/Chest/Head/Face")!;
        var corners = new List<Vector3>();
        face.Get<MeshRenderer>()!.AddTriangles(corners);
        // The foremost point below the eyes less the foremost above: 0.12 against 0.02 gives 0.10,
        // which passes.
        Assert.InRange(Foremost(-0.3f, -0.05f) - Foremost(0.05f, 0.3f), 0.05f, 0.2f);

        // Of the face between two heights, both measured from the eyes.
        float Foremost(float from, float to) => corners.ConvertAll(face.ToLocal).FindAll(at => at.Y > from && at.Y < to).Max(at => at.Z);
    }

    static TestGame Stage(string member) => TestGame.Open("Stage", files: [("scenes/Stage.json", $$"""
        { "objects": [{ "template": "house/figures/{{member}}", "name": "Figure", "components": [
          { "type": "Animator", "controller": "house/family/{{member}}_runs" }, { "type": "DeafToClips" }] }] }
        """)]);

    /// <summary>
    /// Yields the box's corners in the world; the bits of i choose Min or Max for X, Y and Z, so 5
    /// gives Max, Min, Max.
    /// </summary>
    static IEnumerable<Vector3> Corners(MeshRenderer shape)
    {
        var box = shape.Shape!.Bounds;
        for (int i = 0; i < 8; i++)
            yield return shape.Object.ToWorld(new((i & 1) == 0 ? box.Min.X : box.Max.X, (i & 2) == 0 ? box.Min.Y : box.Max.Y,
                (i & 4) == 0 ? box.Min.Z : box.Max.Z));
    }
}
