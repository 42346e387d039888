namespace Murrel;

/// <summary>
/// Draws the pictures of the camera on its object through a shader. Classes made from this set its values in <see cref="OnImage"/>
/// before they call the base.
/// </summary>
public abstract class ImageEffect(string shader) : Component, IImageHook
{
    Material? _material;

    /// <summary>This effect's own.</summary>
    protected Material Material
    {
        get
        {
            if (_material == null) _material = new(shader);
            return _material;
        }
    }

    public virtual void OnImage(Texture source, Target destination) => source.CopyTo(destination, Material);
}
