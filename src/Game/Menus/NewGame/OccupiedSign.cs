namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// Stands between a button and a game that takes the place of a saved one, at once or when its run is won. It tells what goes and asks once
/// more; where nothing is saved, the game begins.
/// </summary>
public sealed class OccupiedSign : Component
{
    /// <summary>Of the saved game. Its channel is that game's.</summary>
    [Data] EndGameData _ending;

    /// <summary>Set as long as "continue" leads back to it.</summary>
    [Data] GlobalBoolVariable _isOccupied;

    [Data] SceneObject _sign;

    /// <summary>Says what goes, with a place for the day. The last one is for a file that does not tell.</summary>
    [Data] Label _whatGoes;
    [Data] LocalizedText _onDay, _onLastEntry, _somewhen;

    /// <summary>Begins the new game.</summary>
    [Data] Calls _begin = new();

    SceneObject? _selectedBefore;

    public void Ask()
    {
        if (GameManager.Instance!.LoadingManager.CurrentlyLoading) return;
        var channel = _ending.SaveEvent!;
        string? game = StorageDataManager.TheInstance!.Peek(channel.DataTag, out bool isThere);
        if (!isThere || !_isOccupied.Value)
        {
            _begin.Raise();
            return;
        }
        _whatGoes.Text = JSONUtilities.Look<EndGameWrapper>(game, _ending.ID)?.ShouldEndGame is true ? _onLastEntry.Text
            : SurvivalData.DayIn(channel, game) is { } day ? _onDay.Format(day)
            : _somewhen.Text;
        _selectedBefore = Events.Selected;
        _sign.Active = true;
    }

    public void TheyStay() => Answer(null);

    public void TheyMoveOut() => Answer(_begin);

    void Answer(Calls? what)
    {
        // The panel behind the sign begins with what is selected, if it can.
        if (HandCursor.IsPlainGamepad) Events.Select(_selectedBefore);
        _sign.Active = false;
        what?.Raise();
    }
}
