/*
 * Draws a red ball before a tilted camera, once on the ground and once 7 units up, and counts the
 * picture rows it covers. The "upright" shader must give as many rows as the plain "sprite" shader
 * at both heights. Each count opens a small game of its own, built from files in memory.
 */
using static System.FormattableString;

namespace MurrelKovrel.Window.Tests;

public class UprightTests(Display display)
{
    /// <summary>What comes down from above a camera that looks down is drawn whole, however high it is.</summary>
    [Fact]
    public void A_high_sprite_is_not_cut_off()
    {
        int low = Rows(0, "upright"), high = Rows(7, "upright");
        // Without this, two blank pictures, with 0 rows each, would pass as equal.
        Assert.InRange(low, 20, 300);
        Assert.Equal(Rows(0, "sprite"), low);
        Assert.Equal(Rows(7, "sprite"), high);
    }

    /// <summary>On how many rows of the picture it shows.</summary>
    int Rows(float height, string shader)
    {
        using var tour = new Tour(display, 640, 360);
        using var game = TestGame.Open("Sky", files:
        [
            ("art/sky/ball.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 300"><circle cx="150" cy="150" r="150" fill="#c94f3d"/></svg>"""),
            ("assets/sky.json", Invariant($$"""{ "near": { "type": "Material", "shader": "{{shader}}" } }""")),
            ("scenes/Sky.json", Invariant($$"""
                { "objects": [
                  { "components": [{ "type": "AtlasLoader" }] },
                  { "tag": "MainCamera", "position": [0, 12, -8.7], "rotation": [50, 0, 0],
                    "components": [{ "type": "Camera", "fieldOfView": 35, "near": 2, "far": 60, "background": "paper" }] },
                  { "position": [0, {{height}}, 0], "rotation": [50, 0, 0],
                    "components": [{ "type": "SpriteRenderer", "sprite": "sky/ball", "materials": ["sky/near"] }] }] }
                """)),
        ]);
        game.Run(0.1f);
        var picture = tour.Look(game);
        // The ball's green is 0x4f = 79, well under 150, so a row counts if a single pixel of it
        // is that dark. The background has to stay at 150 or above.
        return Enumerable.Range(0, picture.Height).Count(y => Enumerable.Range(0, picture.Width).Any(x => picture.GetPixel(x, y).Green < 150));
    }
}
