namespace Ostrel.Tolvane;

/// <summary>Makes a panel smaller in a window that is wider than it was drawn for.</summary>
public sealed class ScreenScaleCorrector : Widget
{
    public Vector2 TargetAspectMax = new(16, 9);
    public float ScaleForAspectRatiosAboveMax = 0.9f, ScaleForRegularAspectRatios = 1;

    /// <summary>Changes the size of the box instead of its scale.</summary>
    public bool UseWidthAndHeightModification;

    Vector2 _sizeAtWake;

    protected override void Wake() => _sizeAtWake = Box.Size;

    protected override void Enable()
    {
        Screen.Resized += Correct;
        Correct();
    }

    protected override void Disable() => Screen.Resized -= Correct;

    void Correct()
    {
        bool wider = Screen.Width * TargetAspectMax.Y > Screen.Height * TargetAspectMax.X;
        float factor = wider ? ScaleForAspectRatiosAboveMax : ScaleForRegularAspectRatios;
        if (UseWidthAndHeightModification) Box.Size = _sizeAtWake * factor;
        else Object.LocalScale = new(factor, factor, 1);
    }
}
