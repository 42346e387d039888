namespace Murrel;

/// <summary>Pictures that stand among letters: <c>&lt;icon=soup&gt;</c> is <c>content/art/icons/soup.svg</c>.</summary>
internal static class Icons
{
    public static Sprite? Find(string name) => null;
}
