namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The line at the foot of the pause page, which says what is kept. It promises no day that the disk has not taken.</summary>
public sealed class PauseFoot : Component
{
    [Data] Localise _text;
    [Data] LocalizedText _saved, _notSaved;

    protected override void Late() =>
        _text.Term = (BadNews.Worst is { What: BadNews.Kind.NotSaved } news && news.About.Holds == SavedKind.Game ? _notSaved : _saved).Term;
}
