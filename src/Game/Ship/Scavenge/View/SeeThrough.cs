namespace Ostrel.Tolvane.Scavenge;

/// <summary>Something that can get out of the camera's way.</summary>
public interface ICameraTransparent
{
    void SetTransparent();
}

/// <summary>Is see-through for as long as it keeps being told so, and a moment longer.</summary>
public abstract class SeeThrough : Component, ICameraTransparent
{
    const float SolidAfter = 0.2f;

    /// <summary>The alpha meanwhile.</summary>
    public float TransparentValue = 0.5f;

    double _toldAt;

    public bool IsTransparent { get; private set; }

    public virtual void SetTransparent()
    {
        _toldAt = Clock.Time;
        if (!IsTransparent) Run(SeeingThrough());
    }

    public abstract void SetAlpha(float alpha);

    private protected static void SetAlpha(Material material, float alpha) =>
        material.Set("_Color", material.ColorOf("_Color").WithAlpha(alpha));

    /// <summary>Its routine ends with the object's activity, and must not leave it see-through for good.</summary>
    protected override void Disable() => TurnSolid();

    IEnumerator<Wait> SeeingThrough()
    {
        IsTransparent = true;
        SetAlpha(TransparentValue);
        while (IsTransparent && Clock.Time - _toldAt < SolidAfter) yield return Wait.Frame;
        TurnSolid();
    }

    void TurnSolid()
    {
        if (!IsTransparent) return;
        IsTransparent = false;
        SetAlpha(1);
    }
}
