namespace Murrel.Tests;

public sealed class ScreenTests
{
    [Theory]
    [InlineData("""{"width":1600,"height":900,"full":false}""", 1600, 900, false)]
    [InlineData("""{"width":1920,"height":1080,"full":true}""", 1920, 1080, true)]
    [InlineData("""{"width":1600,"hei""", 1280, 720, false)]
    [InlineData("""{"width":2560,"height":1440,"full":true}""", 1280, 720, false)]
    [InlineData("""{"width":0,"height":-4}""", 1280, 720, false)]
    public void The_window_begins_as_the_player_left_it(string file, int width, int height, bool full)
    {
        string folder = Directory.CreateTempSubdirectory("murrel-").FullName;
        File.WriteAllText(Path.Combine(folder, "window.json"), file);
        (int, int, bool) before = default;
        using (TestGame.Open(dataFolder: folder, prepare: _ => before = (Screen.Width, Screen.Height, Screen.Full)))
            Assert.Equal((width, height, full), before);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The program reads its content while the window opens.</summary>
    [Fact]
    public void A_large_window_stays_until_its_monitor_is_known()
    {
        string folder = Directory.CreateTempSubdirectory("murrel-").FullName;
        File.WriteAllText(Path.Combine(folder, "window.json"), """{"width":2560,"height":1440,"full":false}""");
        using (new Engine(new() { DataFolder = folder }))
        {
            Assert.Equal(new Vector2(2560, 1440), Screen.Size);
            Screen.Monitor = new(2560, 1440, 60);
            Screen.FitMonitor();
            Assert.Null(Screen.Wanted);
            Screen.Monitor = new(1920, 1080, 60);
            Screen.FitMonitor();
            Assert.Equal((1280, 720, false), Screen.Wanted);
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
        Assert.Equal(new(1500, 1000, 60), Screen.Modes[^1]);
        Assert.Contains(new(1280, 720, 60), Screen.Modes);
        Screen.Monitor = new(640, 480, 75);
        Assert.Equal([new(640, 480, 75)], Screen.Modes);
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
        Quality.Raise(withExpensive: false);
        Assert.Equal((1, 1f), (Quality.Level, Quality.Edges));
        Quality.Raise();
        Assert.Equal((1, 2f), (Quality.Level, Quality.Edges));
    }
}
