/*
 * Checks how a RoomLight changes the floor of its own room and leaves the floor beside it alone.
 * The camera looks straight down on both floors. Look samples three places with the room's light
 * and again without it, and Tone follows the floor from the lamp to a corner to find hard edges.
 * Brightness is red plus green throughout, so it runs from 0 to 510.
 */
using System.Numerics;

namespace MurrelKovrel.Window.Tests;

public class RoomLightTests(Display display)
{
    /// <summary>Two rooms side by side, of which the left one has a light at its far end.</summary>
    const string Rooms = """
        { "objects": [
          { "tag": "MainCamera", "position": [0, 9, 0], "rotation": [90, 0, 0],
            "components": [{ "type": "Camera", "fieldOfView": 60, "background": "ink" }] },
          { "name": "Sun", "rotation": [90, 0, 0], "components": [{ "type": "KeyLight", "color": [0.7, 0.7, 0.7], "shadows": false }] },
          { "name": "Floor", "components": [{ "type": "MeshRenderer", "shape": "house/floors/5x5", "outline": false }], "position": [-2.5, 0, 0] },
          { "name": "Garden", "components": [{ "type": "MeshRenderer", "shape": "house/floors/5x5", "outline": false }], "position": [2.5, 0, 0] },
          { "position": [-2.5, 0, 0], "components": [{ "type": "RoomLight", "source": "#lamp" }] },
          { "id": "lamp", "position": [-2.5, 0, 1.5] }] }
        """;

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_room_is_bright_before_its_lamp_and_dim_in_the_corner_and_the_garden_stays_as_it_is(int level)
    {
        using var tour = new Tour(display, 640, 360);
        using var game = TestGame.Open("Rooms", files: [("scenes/Rooms.json", Rooms)]);
        Quality.Set(level);
        int[] lit = Look();
        // Taken before Rooms is set to 0, because the tones further down are to show the floor in
        // the lamp's light.
        var picture = tour.Look(game, again: true);
        Find.First<KeyLight>()!.Rooms = 0;
        int[] even = Look();

        // With an even 400, the place before the lamp must be above 400 and the corner below 340.
        Assert.True(lit[0] > even[0] && lit[1] < even[1] * 0.85f, $"{lit[0]} before the lamp, {lit[1]} in the corner; else {even[0]}.");
        Assert.Equal(even[2], lit[2]);

        // From the lamp to the corner: it fades as round the lamp of the shelter, without an edge.
        var tones = Enumerable.Range(0, 24).Select(i => Tone(Vector3.Lerp(new(-2.5f, 0, 1.4f), new(-3.4f, 0, -1.8f), i / 23f))).ToList();
        double step = tones.Zip(tones.Skip(1)).Max(pair => Math.Abs(pair.First - pair.Second));
        Assert.True(step < 25, $"A step of {step}: {string.Join(" ", tones.Select(tone => (int)tone))}");

        // Without the specks of the paper.
        double Tone(Vector3 place)
        {
            var at = Camera.Main!.ToPicture(place);
            // The mean of seven by seven pixels: i = 0 is the corner at (-3, -3), 24 the middle
            // and 48 the corner at (3, 3).
            return Enumerable.Range(0, 49).Select(i => picture.GetPixel((int)at.X + i % 7 - 3, picture.Height - (int)at.Y + i / 7 - 3))
                .Average(color => color.Red + color.Green);
        }

        int[] Look()
        {
            // Without a tick first, a change such as the one to Rooms might not be in the picture
            // yet.
            game.Tick();
            var seen = tour.Look(game);
            // The order is what the indexes above rely on: before the lamp, in the corner, in the
            // garden.
            return [.. new Vector3[] { new(-2.5f, 0, 1.5f), new(-4.4f, 0, -2), new(2.5f, 0, 1.5f) }.Select(place =>
            {
                var at = Camera.Main!.ToPicture(place);
                var color = seen.GetPixel((int)at.X, seen.Height - (int)at.Y);
                return color.Red + color.Green;
            })];
        }
    }
}
