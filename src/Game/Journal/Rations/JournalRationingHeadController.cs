namespace Ostrel.MurrelKovrel;

/// <summary>
/// One member's place at the table. Whoever does not eat here is pale and has a mark. First aid is laid for who needs it.
/// </summary>
public sealed class JournalRationingHeadController : Component
{
    public const int NO_CHARACTER_INDEX = -1;

    [Data] Control _headButton;
    [Data] SceneObject _scratch, _medkitHolder, _waterHolder, _soupHolder;
    [Data] RationingToggle _waterToggle, _soupToggle, _medkitToggle;
    [Data] MurrelCharacter _character;
    [Data] MurrelRemedium _medkit;
    int _characterIndex = NO_CHARACTER_INDEX;

    public Character Character => _character;
    public Control HeadButton => _headButton;
    public RationingToggle[] Toggles => [_waterToggle, _soupToggle, _medkitToggle];

    public void SetCharacterIndex()
    {
        _characterIndex = CharacterManager.Instance!.GetCharacterList().CharactersInGame.IndexOf(_character);
        foreach (var toggle in Toggles) toggle.SetCharacterIndex(_characterIndex);
    }

    public void UpdateHeadVisibility()
    {
        SetCharacterIndex();
        var rationing = RationingManager.Instance!;
        bool isThere = _characterIndex != NO_CHARACTER_INDEX && _character.RuntimeData.IsAlive() && _character.RuntimeData.IsDrawnOnShip();
        _headButton.Interactable = _waterHolder.Active = _soupHolder.Active = isThere;
        _scratch.Active = !isThere;
        _medkitHolder.Active = isThere && rationing.CanItemBeRationedToCharacter(_medkit, _characterIndex)
            && rationing.IsStatusNeededToRationItemToCharacter(_medkit, _characterIndex);
        _medkitToggle.Toggle.Interactable = _medkit.RuntimeData.IsAvailable && !_medkit.IsDamaged();
    }

    public void SetScratchVisibility()
    {
        _soupToggle.SetScratchVisibility();
        _waterToggle.SetScratchVisibility();
        UpdateMedkitScratch();
    }

    public void UpdateMedkitScratch() => _medkitToggle.UpdateRemediumScratchVisibility();

    public void ResetHead()
    {
        foreach (var toggle in Toggles) toggle.SetToggleWithoutInvokingValueChange(false);
    }

    /// <summary>
    /// The head has been pressed. By keys one comes here to read how long somebody can wait, so that gives nothing: it leads on to what they can
    /// be given.
    /// </summary>
    public void Press()
    {
        if (!HandCursor.IsPlainGamepad) RationWaterAndSoup();
        else if (Array.Find(Toggles, ration => ration.Toggle.IsReachable) is var first && first != null)
            first.Object.Get<GamepadButton>()!.SelectThisSelectable();
    }

    /// <summary>A click on the head gives water and soup, or takes them back when no more can be given. It makes one sound.</summary>
    public void RationWaterAndSoup()
    {
        static bool IsOpen(RationingToggle ration) => !ration.Toggle.On && ration.CanChange;

        bool give = IsOpen(_waterToggle) || IsOpen(_soupToggle), waterChanges = _waterToggle.Toggle.On != give;
        _waterToggle.Set(give, withSound: true);
        _soupToggle.Set(give, withSound: !waterChanges);
    }
}
