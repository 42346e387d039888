namespace Murrel;

/// <summary>A text by its term; what it says depends on the language. Save records hold it under these names.</summary>
public struct LocalizedText
{
    public string mTerm;
    public bool mRTL_IgnoreArabicFix;
    public int mRTL_MaxLineLength;
    public bool mRTL_ConvertNumbers;
    public bool m_DontLocalizeParameters;

    public LocalizedText(string term) => mTerm = term;
}
