namespace Murrel;

/// <summary>
/// The one light of a scene. It shines along its object's forward from infinitely far away and casts shadows. Without one,
/// everything is evenly lit.
/// </summary>
public sealed class KeyLight : Component
{
    [Data] Color color = new(1.04f, 1.0f, 0.93f);
    [Data] Color ambient = Color.White;
    [Data] Color shade = new(0.169f, 0.110f, 0.071f, 0.4f);
    [Data] float rooms = 1;
    [Data] float spares;
    [Data] bool shadows = true;
    [Data] float shadowsWithin = 18;
    [Data] Color bleach = Color.Clear;

    /// <summary>What colours are multiplied by where the light falls.</summary>
    public Color Color
    {
        get => color;
        set => color = value;
    }

    /// <summary>What colours are multiplied by where it does not.</summary>
    public Color Ambient
    {
        get => ambient;
        set => ambient = value;
    }

    /// <summary>What shadows are tinted with; its alpha says how strongly.</summary>
    public Color Shade
    {
        get => shade;
        set => shade = value;
    }

    /// <summary>How strongly each <see cref="RoomLight"/> shows: 0 leaves rooms as bright as the garden, 1 is the afternoon.</summary>
    public float Rooms
    {
        get => rooms;
        set => rooms = value;
    }

    /// <summary>How far people and things keep their brightness out of the light, whatever <see cref="Ambient"/> is: from 0 to 1.</summary>
    public float Spares
    {
        get => spares;
        set => spares = value;
    }

    public bool Shadows
    {
        get => shadows;
        set => shadows = value;
    }

    /// <summary>What all colours fade to but those of ink; its alpha says how far. At 1 only a line drawing is left.</summary>
    public Color Bleach
    {
        get => bleach;
        set => bleach = value;
    }

    /// <summary>A camera among the shapes has shadows this far round the point that it looks at. The smaller, the sharper.</summary>
    public float ShadowsWithin
    {
        get => shadowsWithin;
        set => shadowsWithin = value;
    }
}
