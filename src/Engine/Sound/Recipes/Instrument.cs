namespace Murrel;

/// <summary>A layer that plays one line of music.</summary>
internal sealed class Instrument : Layer
{
    /// <summary>One of both, see <see cref="Line"/>.</summary>
    public string notes = "", strokes = "";

    /// <summary>Notes sound until their volume ends, however short they are written. Strings, bells and strokes always do.</summary>
    public bool rings;

    /// <summary>Blown or bowed: a note falls silent when its time is up.</summary>
    bool IsHeld => !rings && notes.Length > 0 && length <= 0 && source is not ("pluck" or "bell");

    public override float Release => IsHeld ? 0.03f : base.Release;

    public override float SecondsOf(float room)
    {
        if (!IsHeld) return base.SecondsOf(room);
        return volume.End > 0 ? room + Release : Math.Min(room + Release, volume.EndTime);
    }

    protected override bool HasRoom(Recipe recipe) => true;

    public override List<Stroke> Strokes(Recipe recipe) => Read(recipe, out _);

    public override string? Fault(Recipe recipe)
    {
        if (notes.Length > 0 == strokes.Length > 0) return "An instrument plays either notes or strokes.";
        Read(recipe, out var fault);
        return fault ?? base.Fault(recipe);
    }

    List<Stroke> Read(Recipe recipe, out string? fault) =>
        Line.Read(notes.Length > 0 ? notes : strokes, notes.Length > 0, recipe.bars, recipe.BarSeconds, out fault);
}
