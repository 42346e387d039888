namespace Ostrel.Core;

/// <summary>What has gone wrong with the player's files. Anybody may leave word here; the menu shows it until its next screen.</summary>
public static class BadNews
{
    public enum Kind { None, RunNotRead, SettingsNotSaved }

    public static Kind Current { get; set; }

    [AtStart]
    static void Begin() => Current = Kind.None;
}
