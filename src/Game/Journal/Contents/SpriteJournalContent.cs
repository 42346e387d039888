/*
 * Holds one picture of a page with its alignment, and saves it by name. A picture given at filing
 * is kept as it came. One read from a record is looked up when Sprite is first read, and the
 * result is kept for later reads.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>
/// A picture. A restored one knows its name alone until somebody looks at it: by then the pictures of the shelter are loaded.
/// </summary>
public sealed class SpriteJournalContent : JournalContent
{
    Sprite? _sprite;
    string _name = "";
    bool _lookedUp;
    ESpriteAlign _align;

    public SpriteJournalContent(Sprite? sprite, ESpriteAlign align, int displayPriority) : base(EJournalContentType.SPRITE, displayPriority)
    {
        (_sprite, _align, _lookedUp) = (sprite, align, true);
        // Without a picture the name stays empty; after a restore the getter then returns null
        // with no lookup and no error.
        if (sprite != null) _name = sprite.ObjectName;
    }

    public SpriteJournalContent(string record, SaveEvent channel) : base(channel) => Deserialize(record, channel);

    public ESpriteAlign Align => _align;

    public Sprite? Sprite
    {
        get
        {
            if (_lookedUp || _name.Length == 0) return _sprite;
            // Set before the lookup, so a missing picture is searched for and logged once, and
            // later reads return null quietly.
            _lookedUp = true;
            _sprite = ContentManager.GetSprite(_name);
            if (_sprite == null) Log.Error($"Cannot find sprite {_name} in asset bundle");
            return _sprite;
        }
    }

    public override string Serialize() => Records.Write(Begin(new SpriteJournalContentWrapper { Sprite = _name, Align = _align }));

    public override void Deserialize(string json, SaveEvent channel)
    {
        var record = Records.Read<SpriteJournalContentWrapper>(json);
        DeserializeBaseWrapper(record, channel);
        (_sprite, _name, _lookedUp, _align) = (null, record.Sprite, false, record.Align);
    }
}

/// <summary>Save record of a picture.</summary>
public sealed class SpriteJournalContentWrapper : JournalContentWrapper
{
    public string Sprite = "";
    public ESpriteAlign Align;
}
