namespace Murrel;

/// <summary>
/// The terms of texts that the code of a class names itself, and no content file. One that ends with "/" stands for all terms that begin
/// with it, since the code composes the rest.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NamesTextsAttribute(params string[] terms) : Attribute
{
    public IReadOnlyList<string> Terms => terms;
}
