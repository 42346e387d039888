namespace Ostrel.Tolvane.Scavenge;

/// <summary>Turns the outline of a thing red and back, by the outline's material.</summary>
public sealed class ScavangeItemController : Component
{
    const string OutlineColor = "_Color3";

    public int Weight;

    [Data] Renderer _outline;
    [Data] Color _activeColor = new(1, 0, 0);

    Color _restColor;

    public void Activate(bool active) => _outline.Material.Set(OutlineColor, active ? _activeColor : _restColor);

    protected override void Wake() => _restColor = _outline.Material.ColorOf(OutlineColor);
}
