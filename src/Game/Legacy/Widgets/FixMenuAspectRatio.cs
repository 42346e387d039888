namespace Ostrel.Tolvane.Menu;

/// <summary>Lets the main camera see about the same width in a window of any shape.</summary>
public sealed class FixMenuAspectRatio : Component
{
    const float DegreesAcross = 46.933f;

    Vector2 size;

    protected override void Frame()
    {
        if (size == Screen.Size || Camera.Main == null) return;
        size = Screen.Size;
        Camera.Main.FieldOfView = size.Y / size.X * DegreesAcross;
    }
}
