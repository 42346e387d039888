namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// The line at the foot of the pause page, which says what is kept of the present game. It promises no day that the disk has not taken.
/// </summary>
public sealed class PauseFoot : Component
{
    [Data] Localise _text;
    [Data] LocalizedText _saved, _notSaved, _savedAboard, _notSavedAboard;

    protected override void Late()
    {
        bool isKept = BadNews.Worst is not { What: BadNews.Kind.NotSaved } news || news.About.Holds != SavedKind.Game;
        bool isAboard = GameManager.Instance is var game && game != null && game.InShip;
        _text.Term = (isAboard ? isKept ? _savedAboard : _notSavedAboard : isKept ? _saved : _notSaved).Term;
    }
}
