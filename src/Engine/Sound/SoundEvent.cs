namespace Murrel;

/// <summary>An event as a bank describes it: what is played, how loud, where and how often at once.</summary>
internal sealed class SoundEvent
{
    /// <summary>The path with which it is started.</summary>
    [NotSaved] public string Path = "";

    /// <summary>The recipes as clips, in the order of <see cref="play"/>.</summary>
    [NotSaved] public SoundClip[] Clips = [];

    public string bus = "bus:/";
    public float volume = 1;
    public bool loop;

    /// <summary>Seconds in which it fades out when it is stopped.</summary>
    public float fade = 0.3f;

    /// <summary>How many may sound at once; 0 for any number. Beyond it a start is ignored, or ends the oldest.</summary>
    public int limit;
    public bool endsOldest;

    /// <summary>Within the first distance it is at full volume, beyond the second silent. Without it the place does not matter.</summary>
    public Vector2 range;

    /// <summary>Whether it follows the parameter "Pan". Music does not.</summary>
    public bool pan = true;

    /// <summary>Name of a parameter that tells by its number which recipe is played.</summary>
    public string pick = "";

    /// <summary>One of them is drawn for each start, unless a parameter picks one or fades them.</summary>
    public List<Recipe> play = [];

    public bool IsInSpace => range.Y > 0;

    /// <summary>All recipes sound together, each as loud as its parameters say.</summary>
    public bool IsFaded => play.Exists(r => r.fades.Count > 0);

    public bool Knows(string parameter) =>
        parameter is "Pitch" or "Pan" || parameter == pick && pick.Length > 0 || play.Exists(r => r.fades.ContainsKey(parameter));
}
