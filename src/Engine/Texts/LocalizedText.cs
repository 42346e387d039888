namespace Murrel;

/// <summary>
/// A text by its term, which reads in whatever language is current. In content files it is the term alone; in save files
/// an object of all its fields. The flags travel with it and change nothing.
/// </summary>
public struct LocalizedText(string? term) : IEquatable<LocalizedText>
{
    [Data] string? mTerm = term;
    [Data] bool mRTL_IgnoreArabicFix = false;
    [Data] int mRTL_MaxLineLength = 0;
    [Data] bool mRTL_ConvertNumbers = false;
    [Data] bool m_DontLocalizeParameters = false;

    /// <summary>Never null.</summary>
    public string Term
    {
        readonly get => mTerm ?? "";
        set => mTerm = value;
    }

    /// <summary>No term, no translation in the current language, or an empty one.</summary>
    public readonly bool IsEmpty => !Texts.Has(Term);

    /// <summary>The translation with its parameters filled in; empty when there is none.</summary>
    public readonly string Text => Texts.Get(Term);

    /// <summary>The same with {0}, {1} and so on replaced.</summary>
    public readonly string Format(params object?[] values) => Texts.Format(Term, values);

    public override readonly string ToString() => Text;

    public readonly bool Equals(LocalizedText other) =>
        Term == other.Term
        && mRTL_IgnoreArabicFix == other.mRTL_IgnoreArabicFix
        && mRTL_MaxLineLength == other.mRTL_MaxLineLength
        && mRTL_ConvertNumbers == other.mRTL_ConvertNumbers
        && m_DontLocalizeParameters == other.m_DontLocalizeParameters;

    public override readonly bool Equals(object? obj) => obj is LocalizedText other && Equals(other);

    public override readonly int GetHashCode() => Term.GetHashCode(StringComparison.Ordinal);

    public static bool operator ==(LocalizedText a, LocalizedText b) => a.Equals(b);

    public static bool operator !=(LocalizedText a, LocalizedText b) => !a.Equals(b);
}
