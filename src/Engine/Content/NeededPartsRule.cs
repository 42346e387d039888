namespace Murrel;

/// <summary>
/// A field for a component, an object or an asset must be given unless its type has a question mark. What a template leaves out, its
/// copies must have; of a template that only code copies it is asked at once.
/// </summary>
sealed class NeededPartsRule : ContentRule
{
    protected internal override void Check(Report report)
    {
        foreach (var (made, place) in report.Places.ToArray())
        {
            if (made is not (Component or Asset) || made.GetType().IsDefined(typeof(NeedsNoPartsAttribute), inherit: false)) continue;
            if (report.IsCopied(made)) continue;
            foreach (var field in DataFields.Of(made.GetType()).List)
                if (field.IsNeeded && field.Get(made) is null && !report.IsUnread(made, field.Name))
                    place.Fault($"{made.GetType().Name} needs \"{field.Name}\".");
        }
    }
}
