/*
 * Gives the panels for the kinds of game a common way to fill in their heading, picture and text,
 * and leaves the reaction to the type to each subclass.
 */
namespace Ostrel.Legacy;

/// <summary>Title, picture and description of a kind of game.</summary>
public abstract class DifficultyPanel : ControlPanel
{
    [Data] OldLabel _gameModeTitleLabel;
    [Data] OldSprite _gameModeImg;
    [Data] OldRichLabel _gameModeDescriptionLabel;

    public abstract void SetGameType(EGameType type);

    public void SetTitleLabel(string text) => _gameModeTitleLabel.Text = text;

    public void SetDescriptionLabel(string text) => _gameModeDescriptionLabel.Text = text;

    /// <summary>
    /// The atlas is assigned first, so the old name is looked up in it briefly before the new name
    /// settles the picture.
    /// </summary>
    public void SetImage(string spriteName, OldAtlas atlas) => (_gameModeImg.Atlas, _gameModeImg.SpriteName) = (atlas, spriteName);
}
