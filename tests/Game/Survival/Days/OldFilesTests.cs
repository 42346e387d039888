using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Days;

/// <summary>
/// The folder "Saved" has the files of a player who was on day 7, with the son out and a damaged cookbook, when the assets of events and
/// trips still lay elsewhere. Whoever changes what is saved goes on reading them.
/// </summary>
public sealed class OldFilesTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("murrel-old-").FullName;

    public static string SavedRun => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Saved", "Run"));

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_run_and_a_progress_of_an_earlier_build_load_with_every_value_and_go_on()
    {
        string[] files = ["GlobalGameData", "Run"];
        foreach (string file in files) File.Copy(Path.Combine(AppContext.BaseDirectory, "Saved", file), Path.Combine(_folder, file));
        using var run = SurvivalRun.InMenu(folder: _folder);
        AssertRestored("GlobalGameData");
        StorageDataManager.TheInstance!.Load("Run", null);
        AssertRestored("Run");

        Assert.True(run.TryToContinue());
        run.Expect("day 7, crew dad mom son daughter, son status_onexpedition, item_water 3.25");
        if (Journal.Cards().Contains("no")) run.Answer("no");
        run.EndDay();
        run.Expect("day 8");
        Assert.DoesNotContain(run.Game.Log, entry => entry.Level is LogLevel.Warning or LogLevel.Error);
        Assert.Empty(Directory.GetFiles(_folder, "*.kept*"));
    }

    /// <summary>Every record that has an object by now would be written again as it stands.</summary>
    void AssertRestored(string file)
    {
        var channel = StorageDataManager.TheInstance!.Channel(file)!;
        var now = JSONUtilities.SplitJSON(channel.CollectData());
        // Objects of the shelter's scene come later.
        foreach (var (id, record) in JSONUtilities.SplitJSON(File.ReadAllText(Path.Combine(_folder, file))))
            if (!id.StartsWith("MB_", StringComparison.Ordinal) && (now.ContainsKey(id) || !channel.IsRetired(id)))
                Assert.Equal((id, record), (id, now[id]));
    }
}
