namespace Ostrel.MurrelKovrel.Menu;

/// <summary>A strip of paper that shows the <see cref="BadNews"/>. It has no button, and lets everything below it be clicked.</summary>
public sealed class BadNewsStrip : Component
{
    [Data] SceneObject _strip;
    [Data] Box _paper;
    [Data] Label _label;
    [Data] NewsTexts _texts;

    /// <summary>It hangs where the game is left, so it says what would be lost.</summary>
    [Data] bool _isAtTheExit;

    /// <summary>By how much a second line makes the paper higher.</summary>
    [Data] float _lineHeight = 34;

    float _height;
    (BadNews.News?, StoredFile?, Refusal, string?, Language) _shown;

    public void TearOff() => BadNews.TearOff();

    protected override void Wake() => _height = _paper.Height;

    protected override void Late()
    {
        var news = BadNews.Worst;
        if (news is { } seen) BadNews.HasBeenSeen(seen);
        var file = news is { } one ? StorageDataManager.TheInstance!.FileOf(one.About) : null;
        var now = (news, file, file?.Refusal ?? Refusal.Unknown, file?.Text, Texts.Language);
        if (now == _shown) return;
        _shown = now;
        string[] lines = news is null ? [] : _texts.Lines(news.Value, file!, _isAtTheExit);
        _strip.Active = lines.Length > 0;
        if (lines.Length == 0) return;
        _label.Text = string.Join('\n', lines);
        _paper.Height = _height + (lines.Length - 1) * _lineHeight;
    }
}
