/*
 * Passes difficulty and character on to the arrows and the portrait that it holds, and picks the
 * information panel by the type of game.
 */
namespace Ostrel.Legacy;

/// <summary>For the games that begin in the house, where somebody has to run.</summary>
public sealed class CharacterDifficultyPanel : DifficultyPanel
{
    [Data] DifficultyArrows _arrowsDifficulty;
    [Data] CharacterPanel _characterPanel;
    [Data] OldPanel _difficultyInfoPanelFull, _difficultyInfoPanelScavenge;

    public override string SetDifficulty(EGameDifficulty difficulty) => _arrowsDifficulty.SetDifficulty(difficulty);

    /// <summary>
    /// Both are set on each call, so a type other than these two hides both.
    /// </summary>
    public override void SetGameType(EGameType type) =>
        (_difficultyInfoPanelFull.IsVisible, _difficultyInfoPanelScavenge.IsVisible) = (type == EGameType.FULL, type == EGameType.SCAVENGE);

    public void SetCharacter(ECharacter character) => _characterPanel.SetCharacter(character);
}
