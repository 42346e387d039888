namespace Ostrel.Core;

/// <summary>
/// Base of the game's managers and views. Derived classes override the Custom hooks, which come in the order of the
/// engine's callbacks. A persistent component keeps its object across scene loads, once <see cref="CustomAwake"/> has run.
/// </summary>
public abstract class OstrelComponent : Component
{
    [Data] bool _persist;

    public bool Persist { get => _persist; set => _persist = value; }

    protected virtual void CustomAwake() { }
    protected virtual void CustomStart() { }
    protected virtual void CustomUpdate() { }
    protected virtual void CustomTearDown() { }

    /// <summary>For authoring tools that put a component back to its defaults.</summary>
    protected virtual void CustomReset() { }

    protected override void Wake()
    {
        CustomAwake();
        if (Persist) Scenes.Keep(this);
    }

    protected override void Start() => CustomStart();
    protected override void Frame() => CustomUpdate();
    protected override void TearDown() => CustomTearDown();
}
