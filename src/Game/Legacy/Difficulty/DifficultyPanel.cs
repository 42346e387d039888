namespace Ostrel.Legacy;

/// <summary>Title, picture and description of a kind of game.</summary>
public abstract class DifficultyPanel : ControlPanel
{
    [Data(Required = true)] OldLabel _gameModeTitleLabel;
    [Data(Required = true)] OldSprite _gameModeImg;
    [Data(Required = true)] OldRichLabel _gameModeDescriptionLabel;

    public abstract void SetGameType(EGameType type);

    public void SetTitleLabel(string text) => _gameModeTitleLabel.Text = text;

    public void SetDescriptionLabel(string text) => _gameModeDescriptionLabel.Text = text;

    public void SetImage(string spriteName, OldAtlas atlas) => (_gameModeImg.Atlas, _gameModeImg.SpriteName) = (atlas, spriteName);
}
