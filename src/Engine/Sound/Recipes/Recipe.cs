namespace Murrel;

/// <summary>How to make a sound: layers, or instruments that play music. Its length follows from the text alone.</summary>
internal sealed class Recipe : Treatment
{
    public List<Layer> layers = [];

    /// <summary>Seconds; only needed for layers that do not end by themselves.</summary>
    public float length;

    /// <summary>Quarters a minute; a bar has four.</summary>
    public float tempo;

    public int bars;
    public Dictionary<string, Instrument> instruments = [];

    /// <summary>How loud this recipe is beside the others of its event, by parameter.</summary>
    public Dictionary<string, Curve> fades = [];

    public bool IsMusic => instruments.Count > 0;

    public float BarSeconds => tempo > 0 ? 240 / tempo : 0;

    public IEnumerable<Layer> Parts => layers.Concat(instruments.Values);

    /// <summary>Length in samples. A loop ends with its last bar or layer, all others when everything has died away.</summary>
    public int Samples(bool loop)
    {
        float end = IsMusic ? bars * BarSeconds : length;
        if (!loop || end <= 0)
        {
            foreach (var part in Parts)
                foreach (var stroke in part.Strokes(this))
                    end = Math.Max(end, stroke.Time + part.SecondsOf(stroke.Room) + (loop ? 0 : part.Tail));
        }
        return (int)((end + (loop ? 0 : Tail)) * Mixer.Rate);
    }

    /// <summary>A sentence for the author, or null. The parts have faults of their own.</summary>
    public string? Fault()
    {
        if (layers.Count == 0 && !IsMusic) return "A recipe needs layers or instruments.";
        if (IsMusic && (tempo <= 0 || bars <= 0)) return "Music needs a tempo and a number of bars.";
        return TreatmentFault();
    }
}
