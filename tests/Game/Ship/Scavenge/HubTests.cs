/*
 * Checks the event hubs and the handlers built on them: who is told, in which order, when a
 * handler waits, filters, starts or stops, and what is reported when the wiring is wrong. Handlers
 * run notes that write words into the bench, and Take returns the words heard since it was last
 * called, so an expected string shows both number and order of calls. Events go out through an
 * actor's SendEvent or directly through a hub's Invoke. The small classes at the end give the
 * generic handlers concrete types.
 */
using Ostrel.Tolvane.Scavenge;
using static Ostrel.Tolvane.Scavenge.ActorEvents;

namespace MurrelKovrel.Tests.Ship;

public class HubTests
{
    readonly Bench _bench = new();

    [Fact]
    public void A_keyed_hub_tells_all_kinds_first_and_removes_as_widely_as_it_is_asked_to()
    {
        var hub = new DictionaryEventHub<string, ActorEventsArgs, ActorEvents>(new ActorEventsComparer());
        var heard = _bench.Heard;
        void OfKind(string sender, ActorEventsArgs args) => heard.Add("kind");
        hub.Add(OfKind, PickUpTry);
        hub.AddOneTime((_, _) => heard.Add("once"), PickUpTry);
        hub.Add((_, _) => heard.Add("all"));
        hub.Invoke("", new(PickUpTry));
        hub.Invoke("", new(HandFull));
        // The kind passed separately decides who is told, not the one inside the arguments:
        // HandFull goes out here to the listeners of PickUpTry. The one-time listener is gone
        // since the first call.
        hub.Invoke("", new(HandFull), PickUpTry);
        Assert.Equal("all kind once all all kind", _bench.Take());

        hub.Add(OfKind);
        Assert.True(hub.Remove(OfKind, PickUpTry));
        hub.Add(OfKind, HandFull);
        hub.Add(OfKind, Crew_NoSpaceLeft);
        // Without a kind the listener is removed everywhere, from the general list and from single
        // kinds. The result is false all the same, so it does not tell whether something was
        // removed.
        Assert.False(hub.Remove(OfKind));
        // Going through the whole enum would bring out a registration left under some kind.
        foreach (var kind in Enum.GetValues<ActorEvents>()) hub.Invoke("", new(kind));
        Assert.DoesNotContain("kind", _bench.Take(), StringComparison.Ordinal);

        Assert.Equal(new ActorEventsArgs(HandFull, null, 0.5f), new ActorEventsArgs(HandFull, null, 0.5f));
        // NaN is not equal to itself under ==, and the arguments keep to that. A comparison by the
        // default comparer would call the two equal.
        Assert.False(new ActorEventsArgs(HandFull, null, float.NaN) == new ActorEventsArgs(HandFull, null, float.NaN));
    }

    [Fact]
    public void Listeners_to_all_kinds_and_the_relay_come_in_their_order_and_before_those_of_one_kind()
    {
        using var game = Bench.Open();
        var actor = new SceneObject("Osbert").Add<ActorBrain>();
        var other = new SceneObject("Livia").Add<ActorBrain>();
        // B is added first but heard last, because it listens to one kind while A and the relay
        // behind C listen to all.
        var b = _bench.Handler(actor.Object, PickUpSuccess, "B", handler => handler.SubscribeOnEnable = true);
        actor.Object.Add<ActionOnActorEventMultiple>(a =>
        {
            a.SubsribeOnAwake = true;
            a.Actions = [new() { Events = [PickUpSuccess, HandFull], Actions = [_bench.Note("A")] }];
        });
        _bench.Handler(null, PickUpSuccess, "C", handler => handler.ListenToAllActors = true);
        game.Tick();

        // Switching B off and on and subscribing the relay again must not register either twice; a
        // doubled listener would show as a repeated letter in the next round.
        for (int round = 0; round < 4; round++)
        {
            actor.SendEvent(PickUpSuccess);
            Assert.Equal("A C B", _bench.Take());
            Assert.Same(actor, _bench.LastRecord!.Actor);
            actor.SendEvent(HandFull);
            Assert.Equal("A", _bench.Take());
            b.SwitchedOn = false;
            b.SwitchedOn = true;
            GlobalActorEventsHub.I!.Subscribe(actor);
        }
        other.SendEvent(PickUpSuccess);
        Assert.Equal("C", _bench.Take());

        // Switching off does not unsubscribe B, which still answers. Destroying it does, once a
        // tick has passed.
        b.SwitchedOn = false;
        actor.SendEvent(PickUpSuccess);
        Assert.Equal("A C B", _bench.Take());
        Destroy(b);
        game.Tick();
        actor.SendEvent(PickUpSuccess);
        Assert.Equal("A C", _bench.Take());
    }

    [Fact]
    public void Handlers_wait_filter_start_and_stop()
    {
        using var game = Bench.Open();
        var actor = new SceneObject("Osbert").Add<ActorBrain>();
        _bench.Handler(actor.Object, PickUpTry, "late", handler => handler.Delay = 2);
        var filter = _bench.Handler(actor.Object, HandFull, "filtered").Object.Add<OnlyAboveZero>();
        actor.Object.Add<Switch>(one =>
            (one.StartEvent, one.StopEvent, one.Heard) = (RescurePodEntrance_ZoneEnter, DropItemsToPod, _bench.Heard));
        var repeat = actor.Object.Add<RepeatAction>(one => one.Actions = [_bench.Note("again")]);
        actor.Object.Add<Stopper>(one => (one.Event, one.Actions) = (FurnitureCollision, [repeat]));
        game.Tick();

        actor.SendEvent(PickUpTry);
        game.Run(1);
        actor.SendEvent(PickUpTry);
        // The events were sent at 0 and 1 s with a delay of 2 s, so they are due at 2 and 3 s. The
        // steps end at 1.9, 2.1, 2.9 and 3.1 s: both delays run side by side, and the second event
        // does not restart the first.
        foreach (var (seconds, heard) in new[] { (0.9f, ""), (0.2f, "late"), (0.8f, ""), (0.2f, "late") })
        {
            game.Run(seconds);
            Assert.Equal(heard, _bench.Take());
        }

        // This event is stopped by the filter; the next one carries the value 1 and passes, so the
        // word is heard once.
        actor.SendEvent(HandFull);
        actor.EventHub.Invoke(actor, new(HandFull, actor, 1));
        Assert.Equal("filtered", _bench.Take());
        Assert.Same(actor, _bench.LastRecord!.Target);
        // With the filter gone the same plain HandFull gets through.
        Destroy(filter);
        game.Tick();
        foreach (var kind in new[] { HandFull, RescurePodEntrance_ZoneEnter, DropItemsToPod }) actor.SendEvent(kind);
        Assert.Equal("filtered start stop", _bench.Take());

        repeat.ForceInvoke();
        // The stop comes right after the forced start, so the action is heard once and does not
        // repeat during the run.
        actor.SendEvent(FurnitureCollision);
        game.Run(0.1f);
        Assert.Equal("again", _bench.Take());
    }

    [Fact]
    public void An_object_tells_of_its_own_life()
    {
        using var game = Bench.Open();
        // The object starts inactive so that the handlers are in place before it awakens.
        var thing = new SceneObject("Thing", active: false);
        foreach (var kind in Enum.GetValues<SceneObjectEvents>())
            thing.Add<ActionOnSceneObjectEvent>(handler => (handler.Event, handler.Actions) = (kind, [_bench.Note(kind.ToString())]));
        (Action Step, string[] Heard)[] life =
        [
            (() => thing.Active = true, ["Awaken", "Enabled"]), (() => game.Tick(), ["Started", "StartedOrEnabled"]),
            (() => thing.Active = false, ["Disabled"]), (() => thing.Active = true, ["Enabled", "StartedOrEnabled"]),
            (() => { Destroy(thing); game.Tick(); }, ["Destroyed", "Disabled"]),
        ];
        foreach (var (step, heard) in life)
        {
            step();
            // The words are sorted, so the order within a step is not checked and the expected
            // lists must be alphabetical. StartedOrEnabled waits for the tick after the first
            // activation, but comes at once with the second.
            Assert.Equal(heard, _bench.Take().Split(' ').Order());
        }
    }

    [Fact]
    public void Faulty_wiring_is_one_error_each_and_the_rest_goes_on()
    {
        using var game = Bench.Open();
        var actor = new SceneObject("Osbert").Add<ActorBrain>();
        var first = GlobalActorEventsHub.I;
        (Action Fault, string[] Errors)[] faults =
        [
            (() => new SceneObject("Second").Add<GlobalActorEventsHub>(), ["More than one instance of GlobalActorEventsHub in the scene"]),
            (() => new SceneObject("Second").Add<GlobalEventHubResolver>(), ["More than one instance of GlobalEventHubResolver"]),
            (() => new SceneObject("Glove").Add<ActionOnHandUIEvent>(handler => handler.ListenToAllActors = true),
                ["there is no GlobalHub for HandUI", "has a null actor. Handler: , Event: None, Handler Type: Glove"]),
            (() => new SceneObject("Alone").Add<OnlyAboveZero>(), ["has no handler"]),
            (() => new SceneObject("Alone").Add<Switch>(), ["has no ActorBrain"]),
            (() => actor.Object.Add<ActionOnActorEventMultiple>(handler => handler.Actions =
                [
                    new() { Events = [HandFull], Actions = [_bench.Note("before"), null, _bench.Note("behind")] },
                    new() { Events = [HandFull], Actions = [_bench.Note("second list")] },
                ]), ["lists HandFull twice"]),
            (() => actor.SendEvent(HandFull), ["Action is null in ActionOnEventMultiple: Osbert."]),
        ];
        // The order of the faults matters: the last one sends HandFull to the handler that the one
        // before it has added.
        foreach (var (fault, errors) in faults)
        {
            fault();
            game.Tick();
            foreach (string error in errors) game.ExpectError(error);
        }
        // The null action is reported and skipped, and the one behind it still runs. The second
        // list for the same kind is refused, so its note is not heard.
        Assert.Equal("before behind", _bench.Take());
        Assert.Same(first, GlobalActorEventsHub.I);

        // TestEvent runs the actions without a sender, which is why the record has no actor.
        _bench.Handler(actor.Object, PickUpTry, "tested").TestEvent();
        Assert.Equal("tested", _bench.Take());
        Assert.Null(_bench.LastRecord!.Actor);
    }

    sealed class OnlyAboveZero : EventFilters<ActorBrain, ActorEventsArgs, ActorEvents>
    {
        /// <summary>
        /// Zero does not pass, so events sent without a value are filtered out.
        /// </summary>
        public override bool IsMatch(ActorBrain actor, ActorEventsArgs args) => args.Value > 0;
    }

    sealed class Stopper : StopActionOnEvent<ActorBrain, ActorEventsArgs, ActorEvents>;

    sealed class Switch : StartStopEventHandler<ActorBrain, ActorEventsArgs, ActorEvents>
    {
        /// <summary>
        /// A test that sets the bench's list here gets these words mixed in order with the notes;
        /// otherwise they land in a list of its own.
        /// </summary>
        public List<string> Heard { get; set; } = [];

        protected override void OnStart(ActorBrain actor, ActorEventsArgs args) => Heard.Add("start");
        protected override void OnStop(ActorBrain actor, ActorEventsArgs args) => Heard.Add("stop");
    }
}
