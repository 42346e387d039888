namespace Ostrel.Legacy;

/// <summary>A part of the older screens that shows a difficulty.</summary>
[Dormant]
public abstract class ControlPanel : Component
{
    [Data] OldControl control;

    public bool IsVisible { get => control.IsVisible; set => control.IsVisible = value; }

    /// <summary>Returns "easy", "normal" or "hard". Any other difficulty changes nothing and gives an empty text.</summary>
    public abstract string? SetDifficulty(EGameDifficulty difficulty);

    protected static string NameOf(EGameDifficulty difficulty) =>
        difficulty switch { EGameDifficulty.EASY => "easy", EGameDifficulty.NORMAL => "normal", EGameDifficulty.HARD => "hard", _ => "" };
}

/// <summary>One control for each of the three difficulties.</summary>
public abstract class DifficultyChooser<T> : ControlPanel where T : OldControl
{
    [Data(Required = true)] T easy, normal, hard;

    public T Easy => easy;
    public T Normal => normal;
    public T Hard => hard;
    public (T Control, EGameDifficulty Difficulty)[] Choices =>
        [(easy, EGameDifficulty.EASY), (normal, EGameDifficulty.NORMAL), (hard, EGameDifficulty.HARD)];

    /// <summary>Makes each control's difficulty its tag.</summary>
    public void SetTags()
    {
        foreach (var (one, difficulty) in Choices) one.Tag = difficulty;
    }
}
