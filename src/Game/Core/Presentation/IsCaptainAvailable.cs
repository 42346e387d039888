namespace Ostrel.Core;

/// <summary>Lets a toggle be used only when a flag of the game is set.</summary>
public sealed class IsCaptainAvailable : Component
{
    [Data] GlobalBoolVariable _variable;
    [Data] Toggle _toggle;

    protected override void Start() => _toggle.Interactable = _variable.Value;
}
