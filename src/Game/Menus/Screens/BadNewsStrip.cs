namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The strip of paper under the tube that shows the <see cref="BadNews"/>.</summary>
public sealed class BadNewsStrip : Component
{
    [Data(Required = true)] SceneObject _strip;
    [Data(Required = true)] Localise _text;
    [Data] LocalizedText _runNotRead, _settingsNotSaved;

    BadNews.Kind _shown;

    public void TearOff() => BadNews.Current = BadNews.Kind.None;

    protected override void Late()
    {
        if (_shown == BadNews.Current) return;
        _shown = BadNews.Current;
        _strip.Active = _shown != BadNews.Kind.None;
        if (_strip.Active) _text.Term = (_shown == BadNews.Kind.RunNotRead ? _runNotRead : _settingsNotSaved).Term;
    }
}
