namespace Ostrel.Tolvane;

/// <summary>The way to the crew while the family is in the shelter. When that begins, the first living member becomes captain.</summary>
[Order(-1)]
public class CharacterManager : OstrelComponent
{
    static CharacterManager? _instance;

    [Data] CharacterList _characterList;
    [Data] CharacterStatusList _characterStatusList;
    [Data] VariableReferenceList? _variableList;
    [Data] EndGameData? _endGameData;

    /// <summary>Looked for in the scenes when none has woken; an error when there is none.</summary>
    public static CharacterManager? Instance => Find.Known(ref _instance);

    public CharacterList GetCharacterList() => _characterList;
    public CharacterStatusList GetCharacterStatusList() => _characterStatusList;

    protected override void CustomAwake()
    {
        if (_instance == null || _instance == this)
        {
            _instance = this;
        }
        else
        {
            Log.Warning("Duplicate instance of CharacterManager detected! Removing " + Object.ObjectName, this);
            Destroy(this);
        }
        _characterList.RemoveForbiddenNeedsFromCaptain();
    }

    protected override void Enable() => _characterList.RegisterInLocalisation();

    /// <summary>The next game may have another crew list.</summary>
    protected override void Disable() => Texts.Remove(_characterList);

    protected override void CustomStart()
    {
        // The last entry names the captain who has kept the book, and perhaps nobody is left.
        if (_endGameData != null && _endGameData.RuntimeData.ShouldEndGame) return;
        var living = _characterList.GetLiveCharacters();
        if (living.Count == 0) throw new InvalidOperationException("No live characters in CharacterList in survival scene!");
        foreach (var character in living) character.RuntimeData.IsCaptain = false;
        living[0].RuntimeData.IsCaptain = true;
        if (!_characterList.IsRestored) _characterList.SetStartingData();
    }

    [AtStart]
    static void Begin() => _instance = null;
}
