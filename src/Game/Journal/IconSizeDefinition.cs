namespace Ostrel.MurrelKovrel;

/// <summary>How large a picture is shown on a choice card.</summary>
public class IconSizeDefinition : Asset
{
    [Data] Vector2 _size;

    public Vector2 Size => _size;
}
