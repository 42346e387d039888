namespace Murrel;

/// <summary>
/// A field for a component, an object or an asset must be given unless its type has a question mark, in records too. What a template leaves
/// out of a component, its copies must have; of a template that only code copies it is asked at once.
/// </summary>
sealed class NeededPartsRule : ContentRule
{
    protected internal override void Check(Report report)
    {
        foreach (var (made, place) in report.Places.ToArray())
            if (made is not SceneObject && !(made is Component && report.IsCopied(made))) CheckFields(report, made, place);
    }

    static void CheckFields(Report report, object made, Written place)
    {
        if (made.GetType().IsDefined(typeof(NeedsNoPartsAttribute), inherit: false)) return;
        foreach (var field in DataFields.Of(made.GetType()).List)
        {
            object? value = field.Get(made);
            if (field.IsNeeded && value is null && !report.IsUnread(made, field.Name))
                place.Fault($"{made.GetType().Name} needs \"{field.Name}\".");
            // A record that is left out altogether lacks all that it needs.
            if (made is Component or Asset && field.Sort == DataSort.Record && value is not null && place[field.Name] is null
                && place["template"] is null)
                CheckFields(report, value, place);
        }
    }
}
