namespace Ostrel.Core;

static class PackPicture
{
    /// <summary>The picture of the same name in the content packs that are loaded, else the authored one.</summary>
    public static Sprite? FromPack(this Sprite? authored)
    {
        if (authored == null) return null;
        var replaced = ContentManager.GetSprite(authored.ObjectName);
        return replaced != null ? replaced : authored;
    }
}
