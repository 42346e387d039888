namespace Murrel;

/// <summary>How the colours of a picture are changed. The values at the start change nothing.</summary>
public sealed class ColorGrading
{
    /// <summary>Stops: 1 doubles the light.</summary>
    public float exposure;

    /// <summary>Cold at -100, warm at 100.</summary>
    public float temperature;

    /// <summary>Green at -100, magenta at 100.</summary>
    public float tint;

    /// <summary>Factors for red, green and blue of the bright tones, and for all three.</summary>
    public Vector4 gain = Vector4.One;

    /// <summary>0 is grey, 1 as it is.</summary>
    public float saturation = 1;

    /// <summary>1 as it is.</summary>
    public float contrast = 1;

    public ColorGrading Copy() => (ColorGrading)MemberwiseClone();

    internal bool ChangesNothing =>
        exposure == 0 && temperature == 0 && tint == 0 && gain == Vector4.One && saturation == 1 && contrast == 1;

    /// <summary>Factors for red, green and blue that temperature and tint stand for.</summary>
    internal Vector3 Balance
    {
        get
        {
            float warm = temperature / 100, magenta = tint / 100;
            return new(1 + 0.25f * warm + 0.1f * magenta, 1 + 0.03f * warm - 0.2f * magenta, 1 - 0.3f * warm + 0.1f * magenta);
        }
    }
}
