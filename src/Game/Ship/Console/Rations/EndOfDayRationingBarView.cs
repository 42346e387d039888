namespace Ostrel.Tolvane;

/// <summary>One member's line on the clipboard. It is empty when nobody has that place in the crew.</summary>
public sealed class EndOfDayRationingBarView : OstrelComponent
{
    [Data] CharacterList _characterList;
    [Data] int _characterIndex;
    [Data] Image _characterIcon;

    /// <summary>Holds the toggles.</summary>
    [Data] SceneObject _rations;

    public int CharacterIndex => _characterIndex;
    public bool HasMember => _characterIndex < _characterList.GetCharacterCount();

    public void RefreshRationingBar()
    {
        _rations.Active = _characterIcon.Object.Active = HasMember;
        if (HasMember) _characterIcon.Sprite = _characterList.CharactersInGame[_characterIndex].StaticData.Icons.JournalIcon;
    }

    protected override void CustomAwake() => RefreshRationingBar();
}
