namespace Ostrel.Tolvane.Scavenge;

/// <summary>Furniture that is see-through, with everything below it, while it hides the captain.</summary>
public sealed class CameraTransparencyObject : SeeThrough
{
    public override void SetAlpha(float alpha)
    {
        foreach (var renderer in Object.GetAllBelow<Renderer>(inactive: true))
            foreach (var material in renderer.Materials) SetAlpha(material, alpha);
    }
}
