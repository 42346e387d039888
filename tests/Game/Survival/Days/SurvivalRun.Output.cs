/*
 * Writes a run's diary to the current test's output, if there is one.
 */
namespace MurrelKovrel.Tests.Days;

public sealed partial class SurvivalRun
{
    static partial void Print(string diary) => TestContext.Current.TestOutputHelper?.WriteLine(diary);
}
