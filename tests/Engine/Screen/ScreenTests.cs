/*
 * Checks how the screen picks, changes and remembers its size, and the arithmetic that fits
 * windows and pictures into a monitor. Set, Fill and FitMonitor leave a wish in Screen.Wanted,
 * which a tick carries out, so tests tick before they read a new size. What is remembered lies in
 * window.json in the data folder. Tests about it open games one after another on the same
 * temporary folder and delete it at the end.
 */
namespace Murrel.Tests;

public sealed class ScreenTests
{
    /// <summary>
    /// Text that breaks off and a size of 0 by -4 both give a window of 1280 by 720. A size beyond
    /// the test monitor of 1920 by 1080 is replaced as a whole: 2560 by 800 becomes 1920 by 1080,
    /// although its height alone would fit.
    /// </summary>
    [Theory]
    [InlineData("""{"width":1600,"height":900,"full":false}""", 1600, 900, false)]
    [InlineData("""{"width":1920,"height":1080,"full":true}""", 1920, 1080, true)]
    [InlineData("""{"width":1600,"hei""", 1280, 720, false)]
    [InlineData("""{"width":2560,"height":1440,"full":true}""", 1920, 1080, true)]
    [InlineData("""{"width":2560,"height":800,"full":false}""", 1920, 1080, false)]
    [InlineData("""{"width":0,"height":-4}""", 1280, 720, false)]
    public void The_window_begins_as_the_player_left_it(string file, int width, int height, bool full)
    {
        string folder = Directory.CreateTempSubdirectory("murrel-").FullName;
        File.WriteAllText(Path.Combine(folder, "window.json"), file);
        (int, int, bool) before = default;
        // The size is read in the prepare callback, while the game is still being opened, so a
        // correction made by a later tick would come too late.
        using (TestGame.Open(dataFolder: folder, prepare: _ => before = (Screen.Width, Screen.Height, Screen.Full)))
            Assert.Equal((width, height, full), before);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_full_screen_is_as_large_as_its_monitor_until_another_size_is_chosen_there_and_the_window_keeps_its_own()
    {
        string folder = Directory.CreateTempSubdirectory("murrel-").FullName;
        // Makes the change and runs one tick, as a new size does not hold before the next frame.
        static (int, int, bool) After(TestGame game, Action change)
        {
            change();
            game.Tick();
            return (Screen.Width, Screen.Height, Screen.Full);
        }
        using (var game = TestGame.Open(dataFolder: folder))
        {
            // Fill overtakes this wish before a tick carries it out. Still, 1280 by 720 must be
            // remembered as the window's size, because the next game returns to it.
            Screen.Set(1280, 720, full: false);
            Assert.Equal((1920, 1080, true), After(game, () => Screen.Fill(true)));
        }
        using (var game = TestGame.Open(dataFolder: folder))
        {
            // Now there is a larger monitor.
            Screen.Monitor = new(2560, 1440, 60);
            // No size was chosen for the full screen so far, so it grows with the monitor from
            // 1920 by 1080 to 2560 by 1440.
            Assert.Equal((2560, 1440, true), After(game, Screen.FitMonitor));
            Assert.Equal((1280, 720, false), After(game, () => Screen.Fill(false)));
            Assert.Equal((2560, 1440, true), After(game, () => Screen.Fill(true)));
            // This chooses a size for the full screen alone. The window keeps 1280 by 720, and the
            // third game still fills the screen with 1600 by 900.
            Assert.Equal((1600, 900, true), After(game, () => Screen.Set(1600, 900, full: true)));
            Assert.Equal((1280, 720, false), After(game, () => Screen.Fill(false)));
        }
        using (var game = TestGame.Open(dataFolder: folder))
        {
            Assert.Equal((1280, 720, false), (Screen.Width, Screen.Height, Screen.Full));
            Assert.Equal((1600, 900, true), After(game, () => Screen.Fill(true)));
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_start_that_waits_for_the_players_folder_leaves_the_size_of_the_other_ones_window_alone()
    {
        string folder = Directory.CreateTempSubdirectory("murrel-").FullName;
        // The open lock file, shared with nobody, plays the part of another running copy. The game
        // is disposed before the lock, since nested usings end from the inside out, so the folder
        // stays taken until the game has ended.
        using (new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None))
        using (var game = TestGame.Open(dataFolder: folder))
        {
            Screen.Set(1280, 720, full: false);
            game.Run(seconds: 1);
        }
        Assert.False(File.Exists(Path.Combine(folder, "window.json")));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The program reads its content while the window opens.</summary>
    [Fact]
    public void A_large_window_stays_until_its_monitor_is_known()
    {
        string folder = Directory.CreateTempSubdirectory("murrel-").FullName;
        File.WriteAllText(Path.Combine(folder, "window.json"), """{"width":2560,"height":1440,"full":false}""");
        // A bare Engine is used in place of a test game, so that the size from the file can be
        // seen before the test sets a monitor.
        using (new Engine(new() { DataFolder = folder }))
        {
            Assert.Equal(new Vector2(2560, 1440), Screen.Size);
            Screen.Monitor = new(2560, 1440, 60);
            Screen.FitMonitor();
            // Wanted stays null when the size fits. No tick follows in this test, so the smaller
            // monitor below shows only as a wish.
            Assert.Null(Screen.Wanted);
            Screen.Monitor = new(1920, 1080, 60);
            Screen.FitMonitor();
            Assert.Equal((1920, 1080, false), Screen.Wanted);
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_new_size_holds_from_the_next_frame_on_is_told_once_and_kept()
    {
        string folder = Directory.CreateTempSubdirectory("murrel-").FullName;
        using (var game = TestGame.Open(dataFolder: folder))
        {
            int told = 0;
            Screen.Resized += () => told++;
            Screen.Set(1600, 900, false);
            Assert.Equal(1920, Screen.Width);
            game.Tick();
            Assert.Equal((1600, 900, 1), (Screen.Width, Screen.Height, told));
            // Only the full flag changes here. The size is the same, so Resized is not raised
            // again and told stays at 1.
            Screen.Set(1600, 900, true);
            game.Run(seconds: 0.1f);
            Assert.Equal((true, 1), (Screen.Full, told));
        }
        using (TestGame.Open(dataFolder: folder)) Assert.Equal((1600, 900, true), (Screen.Width, Screen.Height, Screen.Full));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Modes_ascend_up_to_the_monitor_and_a_monitor_without_rate_has_60()
    {
        using var game = TestGame.Open();
        Screen.Monitor = new(1500, 1000, 0);
        Assert.Equal(Screen.Modes.OrderBy(m => m.Width).ThenBy(m => m.Height), Screen.Modes);
        // The monitor's own size closes the list, even when it is no usual one.
        Assert.Equal(new(1500, 1000, 60), Screen.Modes[^1]);
        Assert.Contains(new(1280, 720, 60), Screen.Modes);
        // This monitor is too small for the other modes. What remains is its own size, with its
        // rate of 75 kept.
        Screen.Monitor = new(640, 480, 75);
        Assert.Equal([new(640, 480, 75)], Screen.Modes);
    }

    /// <summary>The task bar lies below and takes 40 pixels. The frame is that of a window at 100 and at 150 %.</summary>
    [Theory]
    [InlineData(1366, 768, 8, 31, 1152, 648, 107, 51)]
    [InlineData(1920, 1080, 8, 31, 1600, 900, 160, 81)]
    [InlineData(1920, 1080, 12, 46, 1600, 900, 160, 87)]
    [InlineData(2560, 1440, 8, 31, 1920, 1200, 320, 111)]
    public void A_window_has_room_for_its_title_above_the_task_bar(int monitorWidth, int monitorHeight, int side, int title, int width,
        int height, int x, int y)
    {
        using var game = TestGame.Open();
        // In the first case 768 rows less 40 for the task bar and 31 + 8 for the frame leave 689.
        // A window of 648 leaves 41 of them over, half of which goes above it: 31 + 20.5, cut to
        // 51. Across, (1366 - 1152) / 2 is 107.
        var room = new WindowRoom(monitorWidth, monitorHeight, new(0, 0, 0, 40), new(side, title, side, side));
        Screen.SetMonitor(new(monitorWidth, monitorHeight, 60), room);
        Assert.Equal((width, height), (Screen.Modes[^1].Width, Screen.Modes[^1].Height));
        Assert.Equal((x, y), room.PlaceOf(width, height));
        // A window as large as the monitor has no room to be centred. It is placed so that its
        // title and left edge stay in view.
        Assert.Equal((side, title), room.PlaceOf(monitorWidth, monitorHeight));

        Screen.Set(monitorWidth, monitorHeight, full: true);
        // A full screen needs no room for task bar or frame, so the largest mode is the monitor's
        // own, even before the tick.
        Assert.Equal((monitorWidth, monitorHeight), (Screen.Modes[^1].Width, Screen.Modes[^1].Height));
        game.Tick();
        Screen.Set(monitorWidth, monitorHeight, full: false);
        // The monitor's full size does not fit as a window, so the wish is brought down to the
        // largest mode that does.
        Screen.FitMonitor();
        Assert.Equal((width, height, false), Screen.Wanted);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(1.5f)]
    [InlineData(2)]
    public void The_pointer_meets_the_picture_however_many_pixels_a_point_has(float scale)
    {
        var points = new Vector2(1600, 1000);
        var fit = new PictureFit(new(1280, 720), points * scale, points);
        // The picture grows by 1.25 to 1600 by 900 points, which leaves bars of 50 above and
        // below. Place counts in pixels and so grows with the scale, while At and PointOf take and
        // give points and do not. Points count downwards and the picture upwards, so the point (0,
        // 50) is the picture's (0, 720).
        Assert.Equal(new(0, 50 * scale, 1600 * scale, 900 * scale), fit.Place);
        Assert.Equal(new(640, 360), fit.At(points / 2));
        Assert.Equal(new(0, 720), fit.At(new(0, 50)));
        Assert.Equal(new(1280, 0), fit.At(new(1600, 950)));
        Assert.Equal(new(1600, 950), fit.PointOf(new(1280, 0)));
        // A way is a difference, so the bars do not count: 80 / 1.25 is 64, and 40 / 1.25 is 32
        // with its sign turned.
        Assert.Equal(new(64, -32), fit.Way(new(80, 40)));
    }

    [Fact]
    public void Quality_stays_between_its_levels_and_smooths_edges_only_when_asked()
    {
        using var game = TestGame.Open(files: [("program.json", """
            { "firstScene": "Empty", "quality": [{ "name": "Low", "edges": 1 }, { "name": "High", "edges": 2 }] }
            """)]);
        Quality.Set(0);
        Quality.Lower();
        Assert.Equal((0, "Low"), (Quality.Level, Quality.Name));
        // Without the expensive part the level rises to 1 but the edges stay at 1. The next Raise
        // finds no higher level and only brings the edges to 2.
        Quality.Raise(withExpensive: false);
        Assert.Equal((1, 1f), (Quality.Level, Quality.Edges(1080)));
        Quality.Raise();
        Assert.Equal((1, 2f), (Quality.Level, Quality.Edges(1080)));
        // A large monitor has pixels enough.
        Assert.Equal((1.5f, 1, 1), (Quality.Edges(1440), Quality.Edges(2160), Quality.Edges(2880)));
    }
}
