namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// The line at the foot of the pause page, which says what is kept of the game that is played. It promises no day that the disk has not
/// taken, and none of a game that is never saved. Whoever runs while a family is saved reads that it stays, or until when.
/// </summary>
public sealed class PauseFoot : Component
{
    [Data] Localise _text;
    [Data] GlobalBoolVariable _isGameKept, _isContinueAvailable, _isVoyageAvailable;
    [Data] LocalizedText _saved, _notSaved, _savedAboard, _notSavedAboard, _neverSaved, _neverSavedButFamily, _family, _familyAboard;

    /// <summary>Before the page is drawn for the first time.</summary>
    protected override void Enable() => _text.Term = Line.Term;

    protected override void Late() => _text.Term = Line.Term;

    LocalizedText Line
    {
        get
        {
            bool isTaken = BadNews.Worst is not { What: BadNews.Kind.NotSaved } news || news.About.Holds != SavedKind.Game;
            bool isRun = PauseMenuControl.Present!.GameType == PauseMenuControl.EGameType.SCAVENGE;
            if (GameManager.Instance is var game && game != null && game.InShip)
                return isRun && _isVoyageAvailable.Value ? _familyAboard : isTaken ? _savedAboard : _notSavedAboard;
            if (!_isGameKept.Value) return _isContinueAvailable.Value ? _neverSavedButFamily : _neverSaved;
            return isRun && _isContinueAvailable.Value ? _family : isTaken ? _saved : _notSaved;
        }
    }
}
