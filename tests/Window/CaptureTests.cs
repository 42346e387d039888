/*
 * Shows a scene of two known colours in a window, asks for a capture from another thread, and
 * checks the written picture's size and both halves.
 */
using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

public class CaptureTests(Display display)
{
    [Fact]
    public void The_whole_screen_is_written_to_a_file_some_frames_after_any_thread_has_asked()
    {
        using var game = new ShownGame(display, "Porch", 1280, 720, ("scenes/Porch.json", """
            { "objects": [{ "name": "Camera", "tag": "MainCamera", "components": [{ "type": "Camera", "background": "#ff8000" }] },
              { "name": "Page", "components": [{ "type": "Canvas", "layer": "scene" }],
                "children": [{ "name": "Half", "components": [{ "type": "Box", "anchorMin": [0, 0], "anchorMax": [0.5, 1], "size": [0, 0] },
                  { "type": "Image", "color": "#0000ff" }] }] }] }
            """));
        string path = Path.Combine(Directory.CreateTempSubdirectory("murrel-").FullName, "shot.png");
        var asking = new Thread(() => Capture.ToFile(path));
        asking.Start();
        // This thread runs no frame while it joins, so the request must return without waiting for
        // one.
        asking.Join();
        SKBitmap? picture = null;
        // A file that cannot be decoded yet gives null, and the frames go on.
        game.RunUntil(() => File.Exists(path) && (picture = SKBitmap.Decode(path)) is not null);
        using (picture)
        {
            Assert.Equal((1280, 720), (picture!.Width, picture.Height));
            // The box ends at half the width, 640: 300 is on it, 1000 sees only the background.
            ShownGame.IsColor(picture, "#0000ff", 300, 300);
            ShownGame.IsColor(picture, "#ff8000", 1000, 300);
        }
        Directory.Delete(Path.GetDirectoryName(path)!, recursive: true);
    }
}
