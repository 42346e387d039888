namespace Murrel.Tests;

/// <summary>Writes down each of its callbacks in the order in which they come.</summary>
public class Recorder : Component
{
    public static readonly List<string> Heard = [];

    protected internal override void Filled() => Hear("Filled");
    protected internal override void Wake() => Hear("Wake");
    protected internal override void Enable() => Hear("Enable");
    protected internal override void Start() => Hear("Start");
    protected internal override void Step() => Hear("Step");
    protected internal override void Frame() => Hear("Frame");
    protected internal override void Late() => Hear("Late");
    protected internal override void Disable() => Hear("Disable");
    protected internal override void TearDown() => Hear("TearDown");

    void Hear(string callback) => Heard.Add($"{ObjectName} {callback}");

    /// <summary>What has been heard since the last time, without the callbacks of each frame unless asked for.</summary>
    public static string Take(bool frames = false)
    {
        string all = string.Join(", ", Heard.Where(h => frames || h.Split(' ')[^1] is not ("Step" or "Frame" or "Late")));
        Heard.Clear();
        return all;
    }

    [AtStart]
    static void Begin() => Heard.Clear();
}
