namespace Murrel;

/// <summary>
/// The source of chance for everything that decides the game. The engine itself never draws from it, so a seed always gives the
/// same run.
/// </summary>
public static class Dice
{
    static readonly Die Story = new();

    /// <summary>Chance that only decides looks and sounds. Drawing from it never changes the story.</summary>
    public static Die Looks { get; } = new();

    internal static string? ScriptFault => Story.ScriptFault ?? Looks.ScriptFault;

    /// <inheritdoc cref="Die.Int"/>
    public static int Int(int a, int b) => Story.Int(a, b);

    /// <inheritdoc cref="Die.Float"/>
    public static float Float(float a, float b) => Story.Float(a, b);

    /// <inheritdoc cref="Die.Seed"/>
    public static void Seed(int seed) => Story.Seed(seed);

    /// <inheritdoc cref="Die.Script"/>
    public static void Script(params ReadOnlySpan<double> results) => Story.Script(results);

    [AtStart(int.MinValue)]
    static void Begin()
    {
        Story.Seed(Environment.TickCount ^ Environment.ProcessId << 16);
        Looks.Seed(~Environment.TickCount);
        Story.ScriptFault = Looks.ScriptFault = null;
    }
}
