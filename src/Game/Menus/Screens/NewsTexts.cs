namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The words for all <see cref="BadNews"/>. The first line tells, the second says what to do or what comes next.</summary>
public sealed class NewsTexts : Asset
{
    [Data] List<NewsText> _texts = [];

    /// <summary>Second lines where the player may be about to close the game: a day of it is on the disk, or none.</summary>
    [Data] LocalizedText _goesOnFrom, _isLost;

    /// <param name="leaving">The player is where the game is left.</param>
    public string[] Lines(BadNews.News news, StoredFile file, bool leaving)
    {
        bool isDay = news.About.Holds == SavedKind.Game && news.What == BadNews.Kind.NotSaved;
        var why = isDay ? file.Refusal : Refusal.Unknown;
        var text = _texts.Find(one => one.Of == news.About.Holds && one.What == news.What && one.Why == why);
        if (text is null) return [];
        string first = Texts.Format(text.First.Term, SurvivalData.DayIn(news.About, file.Text));
        string second = !isDay || !leaving ? Texts.Get(text.Second.Term)
            : SurvivalData.DayIn(news.About, file.WrittenOfThisGame) is { } day ? Texts.Format(_goesOnFrom.Term, day)
            : Texts.Get(_isLost.Term);
        return second.Length > 0 ? [first, second] : [first];
    }
}

public sealed class NewsText
{
    public SavedKind Of;
    public BadNews.Kind What;
    public Refusal Why;
    public LocalizedText First, Second;
}
