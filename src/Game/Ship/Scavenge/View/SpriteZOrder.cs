namespace Ostrel.Tolvane.Scavenge;

/// <summary>Draws the sprite on its object behind those that are lower. This overrides distance, so it suits things on far walls.</summary>
public sealed class SpriteZOrder : Component
{
    const float MetresPerOrder = 0.05f;

    public bool IsStatic;
    public float AnchorOffset;

    SpriteRenderer? _renderer;

    public void AssignSortOrder()
    {
        if (_renderer == null) _renderer = Object.Get<SpriteRenderer>()!;
        _renderer.SortingOrder = -(int)MathF.Round((Position.Y + AnchorOffset) / MetresPerOrder, MidpointRounding.ToEven);
    }

    protected override void Start() => AssignSortOrder();

    protected override void Frame()
    {
        if (!IsStatic) AssignSortOrder();
    }
}
