namespace Murrel;

/// <summary>Refuses pictures that could not be painted.</summary>
internal sealed class ArtRule : ContentRule
{
    protected internal override void Check(Report report)
    {
        foreach (var fault in Art.Faults()) report.Add(fault);
    }
}
