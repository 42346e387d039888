namespace Ostrel.Tolvane;

/// <summary>
/// Knows the languages that wrap without blanks. The engine's labels wrap them on their own, so nothing has to be set up.
/// </summary>
public sealed class WordwrapLanguageSetup : Component
{
    public static bool IsAsianLanguage => Texts.Language.Code is "zh-CN" or "ja" or "ko";

    public static void StaticAsianWordWrap() { }
    public void AsianWordWrap() { }
}
