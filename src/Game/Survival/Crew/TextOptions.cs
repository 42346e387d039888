namespace Ostrel.Tolvane;

/// <summary>Text parameters that carry their variants with them: <c>CHARACTER_SEX|her/his</c>.</summary>
static class TextOptions
{
    public static string BySex(string parameter, Character character) => Pick(parameter, character.StaticData.Female ? 0 : 1);

    /// <summary>The piece at a place, counted from 0; the last one when there are fewer, nothing when there is none.</summary>
    public static string Pick(string parameter, int place)
    {
        var pieces = parameter[(parameter.IndexOf('|') + 1)..].Split('/');
        return place >= 0 && place < pieces.Length ? pieces[place] : pieces[^1];
    }
}
