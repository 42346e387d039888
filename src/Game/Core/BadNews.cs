namespace Ostrel.Core;

/// <summary>
/// What has gone wrong with the player's files, one piece of news for each; the worst is shown on a strip of paper. What lasts is read from
/// the store as long as it is so. What has happened once is told here, and goes with the next screen or day after it has been seen.
/// </summary>
public static class BadNews
{
    public enum Kind { NotSaved, SavedAfterAll, NotOpened, Damaged, NotRead, Vanished }

    public readonly record struct News(SaveEvent About, Kind What);

    /// <summary>How long the good news stays that saving works again.</summary>
    const int SecondsOfRelief = 5;

    static readonly Dictionary<SaveEvent, Once> Told = [];

    /// <summary>None when all is well.</summary>
    public static News? Worst
    {
        get
        {
            var store = StorageDataManager.TheInstance;
            if (store == null || !store.Initialized) return null;
            News? worst = null;
            foreach (var channel in store.SaveEventList)
                if ((worst is null || channel.Holds < worst.Value.About.Holds) && Lasting(store, channel) is { } what)
                    worst = new(channel, what);
            return worst;
        }
    }

    /// <summary>Has happened once. It takes the place of what was told of this file before.</summary>
    public static void Tell(SaveEvent about, Kind what) =>
        Told[about] = new(what, what == Kind.SavedAfterAll ? Clock.RealTime + SecondsOfRelief : double.PositiveInfinity);

    /// <summary>The player is looking at it.</summary>
    public static void HasBeenSeen(News news)
    {
        if (Told.TryGetValue(news.About, out var once) && once.What == news.What) once.Seen = true;
    }

    /// <summary>Another screen or day has come.</summary>
    public static void TearOff()
    {
        foreach (var (about, once) in Told.ToArray())
            if (once.Seen) Told.Remove(about);
    }

    internal static void TellOfLoad(SaveEvent channel)
    {
        if (channel.Holds == SavedKind.Settings) return;
        if (channel.LastLoad is LoadOutcome.Unreadable) Tell(channel, Kind.NotRead);
        if (channel.LastLoad is LoadOutcome.Damaged) Tell(channel, Kind.Damaged);
        if (channel.LastLoad is LoadOutcome.NotOpened && channel.Holds == SavedKind.Game) Tell(channel, Kind.NotOpened);
    }

    static Kind? Lasting(StorageDataManager store, SaveEvent channel)
    {
        if (store.FileOf(channel).Waiting is not null) return Kind.NotSaved;
        if (channel.Holds == SavedKind.Progress && channel.LastLoad == LoadOutcome.NotOpened) return Kind.NotOpened;
        return Told.TryGetValue(channel, out var once) && Clock.RealTime < once.Until ? once.What : null;
    }

    [AtStart]
    static void Begin() => Told.Clear();

    sealed class Once(Kind what, double until)
    {
        public readonly Kind What = what;
        public readonly double Until = until;
        public bool Seen;
    }
}
