namespace MurrelKovrel.Tests;

static class FaultyContent
{
    /// <summary>Makes all these changes to the content at once, and fails unless the check says what each of them expects.</summary>
    public static void IsRefused((string File, string Old, string New, string Said)[] faults)
    {
        var files = Survival.Shelter.Changed([.. faults.Select(fault => (fault.File, fault.Old, fault.New))]);
        using var engine = new Engine(new() { Headless = true, Overlay = files.ToDictionary() });
        string told = string.Join('\n', engine.CheckContent().Faults);
        Assert.All(faults, fault => Assert.True(told.Contains(fault.Said, StringComparison.Ordinal), $"Nobody said: {fault.Said}\n{told}"));
    }
}
