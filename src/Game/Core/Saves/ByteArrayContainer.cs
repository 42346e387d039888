/*
 * Keeps bytes as Base64 text, encoding on every set and decoding a new array on every get.
 */
namespace Ostrel.Core;

/// <summary>Lets a record hold bytes.</summary>
public sealed class ByteArrayContainer
{
    public string Base64 = "";

    public byte[] Bytes
    {
        get => Convert.FromBase64String(Base64);
        set => Base64 = Convert.ToBase64String(value);
    }
}
