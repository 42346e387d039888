namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Calls its list when its toggle goes on. The toggle that goes off in exchange must not write its own choice.</summary>
public class BoundEventToggleController : ToggleController
{
    [Data] Calls<bool> _onValueChange = new();

    protected override void OnToggleValueChangedAction(bool toggleValue)
    {
        if (toggleValue) _onValueChange.Raise(toggleValue);
    }
}

/// <summary>The toggle that chooses a member of the family.</summary>
public sealed class CharacterEventToggleController : BoundEventToggleController
{
    [Data] Character? _character;

    public Character? Character => _character;
}
