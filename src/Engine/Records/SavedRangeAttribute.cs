namespace Murrel;

/// <summary>Reading a record refuses values of this whole-number field outside the bounds, which are included.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SavedRangeAttribute(int least, int most) : Attribute
{
    public int Least => least;
    public int Most => most;
}
