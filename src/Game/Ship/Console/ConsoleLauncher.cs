namespace Ostrel.Tolvane;

/// <summary>The ways into the lifeboat that do not lead through the ship: a direct game, and the saved one.</summary>
public sealed class ConsoleLauncher : Asset
{
    [Data] ShipLauncher _shipLauncher;
    [Data] SaveEvent _game;
    [Data] CharacterList _characterList;

    /// <summary>Who is aboard in a direct game. The first is captain.</summary>
    [Data] List<Character> _crew = [];
    [Data] GlobalBoolVariable _isDirect, _isContinueAvailable;

    public bool CanContinue
    {
        get
        {
            _shipLauncher.ReadRecords();
            return _isContinueAvailable.Value;
        }
    }

    public void StartDirectGame()
    {
        if (ShipLauncher.IsBusy) return;
        _shipLauncher.Prepare(_crew[0], tutorial: false);
        _crew.ForEach(_characterList.AddCharToList);
        _isDirect.Value = true;
        GameManager.Instance!.StartSurvival();
    }

    public void ContinueGame()
    {
        if (ShipLauncher.IsBusy || !CanContinue) return;
        _shipLauncher.Prepare(null, tutorial: false);
        GameManager.Instance!.StartSurvival(_game.DataTag);
    }

    protected override void Check(Report report)
    {
        if (_crew.Count is 0 or > CharacterList.MAX_CHARACTER_COUNT)
            report.Fault($"The lifeboat takes 1 to {CharacterList.MAX_CHARACTER_COUNT} members.", nameof(_crew));
    }
}
