namespace Murrel;

/// <summary>A recipe that can be played. Its length is known at once; the samples come when they are rendered.</summary>
public sealed class SoundClip : EngineObject
{
    volatile Samples? _samples;

    internal SoundClip(string name, Recipe recipe, bool loop)
    {
        ObjectName = name;
        Recipe = recipe;
        Loop = loop;
        Length = Math.Max(recipe.Samples(loop), 1);
    }

    /// <summary>Length at normal speed.</summary>
    public float Seconds => Length / (float)Mixer.Rate;

    internal Recipe Recipe { get; }

    /// <summary>Made so that its end goes over into its beginning.</summary>
    internal bool Loop { get; }

    /// <summary>In samples.</summary>
    internal int Length { get; }

    internal Samples? Samples => _samples;

    /// <summary>Any thread. Does nothing the second time.</summary>
    internal void Render()
    {
        lock (Recipe) _samples ??= Rendering.Run(Recipe, Loop);
    }
}
