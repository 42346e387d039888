namespace Murrel;

/// <summary>A test across files. Every class of this kind is made and run by the content check.</summary>
public abstract class ContentRule
{
    protected internal abstract void Check(Report report);
}
