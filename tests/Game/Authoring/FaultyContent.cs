namespace MurrelKovrel.Tests;

/// <summary>Lays faulty files over the content and looks at what the check says.</summary>
static class FaultyContent
{
    /// <summary>All that is said, a fault to a line.</summary>
    public static string Told(IEnumerable<(string File, string Text)> files)
    {
        using var engine = new Engine(new() { Headless = true, Overlay = files.ToDictionary() });
        return string.Join('\n', engine.CheckContent().Faults);
    }

    public static void IsRefused(string said, params IEnumerable<(string File, string Text)> files) => Contains(said, Told(files));

    /// <summary>Makes all these changes to the content at once, and fails unless the check says what each of them expects.</summary>
    public static void IsRefused((string File, string Old, string New, string Said)[] faults)
    {
        string told = Told(Survival.Shelter.Changed([.. faults.Select(fault => (fault.File, fault.Old, fault.New))]));
        Assert.All(faults, fault => Contains(fault.Said, told));
    }

    public static void Contains(string said, string told) =>
        Assert.True(told.Contains(said, StringComparison.Ordinal), $"Nobody said: {said}\n{told}");
}
