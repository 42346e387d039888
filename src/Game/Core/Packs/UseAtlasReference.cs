namespace Ostrel.Core;

/// <summary>Replaces the sprite of the image on its object by the one of the same name in the loaded bundles, if there is one.</summary>
public sealed class UseAtlasReference : Component
{
    [Data] Image? _image;
    [Data] string _spriteName = "";

    protected override void Wake()
    {
        _image = Object.Get<Image>();
        if (_image == null || _image.Sprite == null)
            throw new OstrelException($"{Object.ObjectName} needs an image with a sprite to look for in the bundles.");
        _spriteName = _image.Sprite.ObjectName;
        var loaded = ContentManager.GetSprite(_spriteName);
        if (loaded != null) _image.Sprite = loaded;
    }
}
