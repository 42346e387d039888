namespace Ostrel.MurrelKovrel;

/// <summary>Where a member is clicked for another hat. The <see cref="HatController"/> is on this object or above it.</summary>
public class HatClickDetector : LookChanger
{
    HatController? _controller;

    protected override void TakeNextLook()
    {
        if (_controller != null) _controller.HatClicked();
    }

    protected override void Start() => _controller = Object.GetAbove<HatController>();
}
