/*
 * Shows a difficulty by switching the visibility of the three labels that the base class pairs
 * with their values.
 */
namespace Ostrel.Legacy;

/// <summary>Shows only the label of the chosen difficulty.</summary>
public sealed class DifficultyArrows : DifficultyChooser<OldLabel>
{
    [Data] OldButton? leftButton, rightButton;

    public override string SetDifficulty(EGameDifficulty difficulty)
    {
        // Leaves before the loop, since an unknown difficulty matches no label and would hide all
        // three.
        if (NameOf(difficulty).Length == 0) return "";
        foreach (var (label, own) in Choices) label.IsVisible = own == difficulty;
        return NameOf(difficulty);
    }
}
