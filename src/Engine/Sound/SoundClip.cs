namespace Murrel;

/// <summary>
/// A recipe that can be played. Its length is known at once; the samples come when they are rendered. Of a long piece only the first
/// passage stays, and the others are made while it plays.
/// </summary>
public sealed class SoundClip : EngineObject
{
    volatile Samples? _samples;

    internal SoundClip(string name, Recipe recipe, bool loop)
    {
        ObjectName = name;
        Recipe = recipe;
        Loop = loop;
        Length = Math.Max(recipe.Samples(loop), 1);
        if (Passages.Suit(recipe, Length)) Passages = new(recipe, loop, Length);
    }

    /// <summary>Length at normal speed.</summary>
    public float Seconds => Length / (float)Mixer.Rate;

    internal Recipe Recipe { get; }

    /// <summary>Made so that its end goes over into its beginning.</summary>
    internal bool Loop { get; }

    /// <summary>In samples.</summary>
    internal int Length { get; }

    /// <summary>Null for what is short enough to be kept whole.</summary>
    internal Passages? Passages { get; }

    /// <summary>All of them, or the first passage.</summary>
    internal Samples? Samples => _samples;

    /// <summary>Any thread. Does nothing the second time.</summary>
    internal void Render()
    {
        if (_samples is not null) return;
        lock (Recipe) _samples ??= Passages?.MakeFirst() ?? Rendering.Run(Recipe, Loop);
    }

    /// <summary>All samples, for those who look at a sound instead of playing it.</summary>
    internal Samples Whole()
    {
        if (Passages is not null) return Rendering.Run(Recipe, Loop);
        Render();
        return _samples!;
    }
}
