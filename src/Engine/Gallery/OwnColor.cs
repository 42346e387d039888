namespace Murrel;

/// <summary>Gives the renderer on its object a colour that others with the same material do not get.</summary>
public sealed class OwnColor : Component
{
    [Data] Color color = Color.White;

    protected internal override void Wake()
    {
        var renderer = Object.Get<Renderer>();
        if (renderer != null) renderer.Material.Set("_Color", color);
    }
}
