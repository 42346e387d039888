/*
 * Checks App's program-wide services: focus, background and quitting events, work posted from
 * other threads, opening addresses and files, and web requests. Each test opens a TestGame, which
 * records the programs that would be started, answers the requests and collects logged errors. App
 * itself is static, so a test acts on it only while its game is open.
 */
namespace Murrel.Tests;

public class AppTests
{
    [Fact]
    public void Focus_and_background_are_told_when_they_change_and_quitting_before_anything_ends()
    {
        using var game = TestGame.Open();
        var heard = new List<string>();
        App.FocusChanged += focus => heard.Add($"focus {focus}");
        // Throws ahead of the next listener, yet "background True" is still heard, so one failing
        // listener must not cut off the rest.
        App.BackgroundChanged += _ => throw new InvalidOperationException("deaf");
        App.BackgroundChanged += background => heard.Add($"background {background}");
        App.Quitting += () => heard.Add($"quitting, {Scenes.All.Count} scene");
        // Setting the value already held raises nothing. Here and at the second false no entry
        // appears, so five assignments give three entries, and the end adds the fourth.
        App.Focused = true;
        App.Focused = false;
        App.Focused = false;
        App.InBackground = true;
        App.Focused = true;
        game.End();
        Assert.Equal(["focus False", "background True", "focus True", "quitting, 1 scene"], heard);
        game.ExpectError("deaf");
    }

    [Fact]
    public void Work_of_other_threads_runs_on_the_main_thread_in_the_next_frame()
    {
        using var game = TestGame.Open();
        int thread = 0;
        var worker = new Thread(() => App.Post(() => thread = Environment.CurrentManagedThreadId));
        worker.Start();
        worker.Join();
        // The worker has already finished, so 0 means that the posted action is waiting for a
        // frame, not that the thread was slow.
        Assert.Equal(0, thread);
        game.Tick();
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }

    [Theory]
    [InlineData("https://example.org/a b?c=\"d\"&e", "https://example.org/a%20b?c=%22d%22&e")]
    [InlineData("http://example.org", "http://example.org/")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("-h", null)]
    [InlineData("javascript:alert(1)", null)]
    public void Only_web_addresses_are_opened_and_as_one_argument(string address, string? argument)
    {
        using var game = TestGame.Open();
        Assert.Equal(argument is not null, App.OpenAddress(address));
        Assert.Equal(argument is null ? [] : [$"xdg-open {argument}"],
            game.Programs.Select(p => $"{p.Program} {Assert.Single(p.Arguments)}"));
    }

    [Fact]
    public void A_missing_file_manager_is_no_crash()
    {
        using var game = TestGame.Open();
        Assert.True(App.ShowFile(Files.Data));
        game.MissingPrograms.Add("xdg-open");
        Assert.False(App.ShowFile(Files.Data));
        Assert.False(App.ShowFile(Path.Combine(Files.Data, "nothing")));
    }

    [Fact]
    public async Task Requests_are_answered_by_the_test()
    {
        using var game = TestGame.Open();
        game.Web = request => new() { Content = new StringContent(request.RequestUri!.Host) };
        Assert.Equal("example.org", await App.Http.GetStringAsync(new Uri("https://example.org/x"), TestContext.Current.CancellationToken));
        // Without an answering function a request fails as a network error would.
        game.Web = null;
        await Assert.ThrowsAsync<HttpRequestException>(() =>
            App.Http.GetStringAsync(new Uri("https://example.org/x"), TestContext.Current.CancellationToken));
    }
}
