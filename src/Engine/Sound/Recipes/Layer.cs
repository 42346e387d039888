namespace Murrel;

/// <summary>One sound within a recipe: a source, how it goes over time, and when it is heard.</summary>
internal class Layer : Treatment
{
    /// <summary>One of <see cref="Sources.Known"/>.</summary>
    public string source = "";

    public Course volume = new(1), pitch = new(220);

    /// <summary>Filters; hertz.</summary>
    public Course? low, high, band;

    /// <summary>Times a second, and semitones up and down.</summary>
    public Vector2 vibrato;

    /// <summary>Times a second, and the share of the volume that goes away.</summary>
    public Vector2 tremolo;

    /// <summary>Of a pulse: how much of each swing it is up.</summary>
    public float width = 0.5f;

    /// <summary>Of a voice, as "ao eu i".</summary>
    public string vowels = "";

    public float start, pan;

    /// <summary>Only needed when the volume does not end by itself.</summary>
    public float length;

    /// <summary>How often it is heard, seconds from one to the next, and by how much each may come later.</summary>
    public int times = 1;
    public float gap, spread;

    /// <summary>Another number gives another noise and another spread.</summary>
    public int seed;

    /// <summary>How long one sounding is; as long as there is room when the text says nothing.</summary>
    public virtual float SecondsOf(float room) => length > 0 ? length : volume.IsSteady ? room : volume.EndTime;

    /// <summary>Seconds in which a sounding falls silent at its end, or it clicks.</summary>
    public virtual float Release => 0.006f;

    /// <summary>Whether the recipe tells how long a sound is that does not end by itself.</summary>
    protected virtual bool HasRoom(Recipe recipe) => recipe.length > start;

    public virtual List<Stroke> Strokes(Recipe recipe)
    {
        var grain = new Grain((uint)seed * 31 + 5);
        var strokes = new List<Stroke>();
        for (int i = 0; i < times; i++)
            strokes.Add(new(start + i * gap + spread * 0.5f * (1 + grain.Next()), recipe.length - start, 0, 1));
        return strokes;
    }

    public virtual string? Fault(Recipe recipe)
    {
        if (!Sources.Known.ContainsKey(source))
            return $"There is no source \"{source}\". Known are {string.Join(", ", Sources.Known.Keys)}.";
        if (length <= 0 && volume.IsSteady && !HasRoom(recipe))
            return "Nothing says how long the sound is: give a length, or a volume over time.";
        if (!Vowels.Knows(vowels)) return $"\"{vowels}\" holds something else than a, e, i, o, u, m and spaces.";
        if (times < 1 || gap < 0 || spread < 0 || start < 0 || length < 0)
            return "Times, gap, spread, start and length cannot be negative.";
        return TreatmentFault();
    }
}
