namespace Ostrel.Legacy;

/// <summary>Shows a picture of an <see cref="OldAtlas"/> on the image beside it; none for a name that the atlas lacks.</summary>
public sealed class OldSprite : OldControl
{
    [Data] OldAtlas? _atlas;
    [Data] string _spriteName = "";

    public OldAtlas? Atlas { get => _atlas; set => Show(value, _spriteName); }
    public string SpriteName { get => _spriteName; set => Show(_atlas, value); }

    Sprite? Named => _atlas != null ? _atlas[_spriteName] : null;

    protected override void Wake()
    {
        base.Wake();
        Show(_atlas, _spriteName);
    }

    protected override void Check(Report report)
    {
        if (Object.Get<Image>() == null) report.Fault("There is no image to show the picture on.");
        if (_spriteName.Length > 0 && Named == null) report.Fault($"Its atlas has no picture \"{_spriteName}\".", nameof(_spriteName));
    }

    void Show(OldAtlas? atlas, string name)
    {
        (_atlas, _spriteName) = (atlas, name);
        Object.Get<Image>()!.Sprite = Named;
    }
}
