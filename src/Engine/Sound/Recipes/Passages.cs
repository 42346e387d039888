namespace Murrel;

/// <summary>
/// Makes a long piece of music passage by passage, so that it takes no more memory than a short one. Any thread may make one; one after
/// the other they sound like the piece made in one go.
/// </summary>
internal sealed class Passages(Recipe recipe, bool loop, int whole)
{
    /// <summary>In samples: four seconds. The last one is shorter.</summary>
    public const int Length = 4 * Mixer.Rate;

    /// <summary>Passages that are heard at once to find the level.</summary>
    const int Heard = 5;

    readonly Level _level = new();

    public int Count => (whole + Length - 1) / Length;

    /// <summary>Drive and radio need to know the whole sound, and what goes all the way round is no shorter in parts.</summary>
    public static bool Suit(Recipe recipe, int length) =>
        length > 5 * Length && recipe.IsMusic && recipe.layers.Count == 0 && recipe.drive <= 0 && recipe.radio <= 0
        && recipe.Parts.All(p => p.drive <= 0 && p.radio <= 0);

    /// <summary>Finds out how loud the piece is, which takes longest, and makes its first passage. Once, before all others.</summary>
    public Samples MakeFirst()
    {
        for (int from = 0; from < whole; from += Heard * Length)
        {
            using var mix = Rendering.MixPassage(recipe, loop, whole, from, Math.Min(Heard * Length, whole - from));
            _level.Hear(mix);
        }
        return Make(0, NewRoom());
    }

    /// <summary>An array for any one passage.</summary>
    public static short[] NewRoom() => new short[2 * (Length + 1)];

    public Samples Make(int number, short[] room)
    {
        int from = number * Length;
        // One sample more leads over to the next passage.
        using var mix = Rendering.MixPassage(recipe, loop, whole, from, Math.Min(Length, whole - from) + 1);
        _level.Set(mix);
        if (!loop && number == Count - 1) Rendering.FadeOut(mix);
        return Samples.Passage(mix, from, room);
    }
}
