/*
 * Opens a scene that holds the global event hubs and makes actions that record when they run. A
 * handler from Handler runs a noting action, which appends its word to Heard and keeps its
 * arguments in LastRecord. Take then hands over the words and empties the list, so each call tells
 * only what ran since the one before.
 */
using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Tests.Ship;

/// <summary>An empty scene with the global hubs, and actions that note when they have run.</summary>
sealed class Bench
{
    public List<string> Heard { get; } = [];
    public EventActionArgs? LastRecord { get; private set; }

    public static TestGame Open(params (string File, string Text)[] files)
    {
        var game = TestGame.Open(files: files);
        var hubs = new SceneObject("Hubs");
        hubs.Add<GlobalEventHubResolver>();
        hubs.Add<GlobalActorEventsHub>();
        hubs.Add<GlobalScavengeItemEventsHub>();
        return game;
    }

    /// <summary>A component on an object of its own.</summary>
    public static T Make<T>(Action<T>? fill = null) where T : Component, new() => new SceneObject(typeof(T).Name).Add(fill);

    /// <summary>What has been noted since the last time.</summary>
    public string Take()
    {
        // Words stand in the order in which they ran, so "a" and then "b" gives "a b". LastRecord
        // is not cleared here and keeps the arguments of the latest run.
        string heard = string.Join(' ', Heard);
        Heard.Clear();
        return heard;
    }

    public EventAction Note(string word, Action<EventAction>? fill = null) => Make<Noting>(action =>
    {
        action.Noted = args =>
        {
            Heard.Add(word);
            LastRecord = args;
        };
        fill?.Invoke(action);
    });

    public ActionOnActorEvent Handler(SceneObject? parent, ActorEvents kind, string word, Action<ActionOnActorEvent>? fill = null) =>
        new SceneObject(word, parent).Add<ActionOnActorEvent>(handler =>
        {
            (handler.Event, handler.Actions) = (kind, [Note(word)]);
            // Runs last, so a test can still replace the event or the actions set above.
            fill?.Invoke(handler);
        });

    sealed class Noting : EventAction
    {
        public Action<EventActionArgs?>? Noted { get; set; }

        protected override void Act(EventActionArgs? args) => Noted!(args);
    }
}
