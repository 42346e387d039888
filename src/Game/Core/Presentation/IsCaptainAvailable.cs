namespace Ostrel.Core;

/// <summary>Lets a toggle be used only when a flag of the game is set.</summary>
public sealed class IsCaptainAvailable : Component
{
    [Data(Required = true)] GlobalBoolVariable _variable = null!;
    [Data(Required = true)] Toggle _toggle = null!;

    protected override void Start() => _toggle.Interactable = _variable.Value;
}
