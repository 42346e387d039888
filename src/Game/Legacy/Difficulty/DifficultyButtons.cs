namespace Ostrel.Legacy;

/// <summary>Writes the chosen difficulty in another colour, which the pointer does not change.</summary>
public sealed class DifficultyButtons : DifficultyChooser<OldButton>
{
    [Data(Required = true)] Color _chosen, _other;

    public override string SetDifficulty(EGameDifficulty difficulty)
    {
        foreach (var (button, own) in Choices)
        {
            if (NameOf(difficulty).Length > 0) button.TextColor = own == difficulty ? _chosen : _other;
            button.HoverTextColor = button.TextColor;
        }
        return NameOf(difficulty);
    }
}
