/*
 * Tests the scavenge actions and what they rest on: ranges, pooled waits, animators, sounds and
 * pooled particles. Most tests open a game, build components with Make, invoke them and look at
 * the objects or at the notes on the bench. Time moves only when a test calls Tick or Run, so
 * delays and repeats are checked by stepping the game and then taking the notes. Errors that an
 * action is meant to log are named with ExpectError after the step that causes them.
 */
using Ostrel.Tolvane.Scavenge;
using static MurrelKovrel.Tests.Ship.Bench;
using Range = Ostrel.Tolvane.Scavenge.Range;

namespace MurrelKovrel.Tests.Ship;

public class ActionTests
{
    /// <summary>
    /// An eighth is exact in binary, so four ticks make 0.5 s without a rounding error.
    /// </summary>
    const double Eighth = 0.125;

    /// <summary>
    /// The two belong together: the speaker's clip "bench/beep" names the entry "beep" in
    /// sounds/bench.json, so a game that opens one needs the other.
    /// </summary>
    static readonly (string, string)
        Beep = ("sounds/bench.json", """{ "beep": { "layers": [{ "source": "sine", "volume": [[0, 1], [0.2, 0]] }] } }"""),
        BeepSpeaker = ("templates/speaker.json", """{ "components": [{ "type": "Speaker", "clip": "bench/beep" }] }""");

    /// <summary>
    /// xUnit creates the class anew for each test, so every test starts with its own bench.
    /// </summary>
    readonly Bench _bench = new();

    /// <summary>
    /// With both ends equal, a random draw has one possible result that a test can name.
    /// </summary>
    static Range Exactly(float value) => new(value, value);

    [Fact]
    public void Ranges_draw_below_their_maximum_and_curves_are_walked_to_their_end()
    {
        using var game = TestGame.Open();
        // Fifty draws miss one of two equally likely values with a chance of 1 in 2^49, so the set
        // of distinct results is as good as certain.
        int[] Drawn(IntRange range) => [.. Enumerable.Range(0, 50).Select(_ => 0 + range).Distinct().Order()];
        // The maximum is left out, but a range whose ends are equal still gives that value.
        Assert.Equal([1, 2], Drawn(new(1, 3)));
        Assert.Equal([3], Drawn(new(3, 3)));
        // 3 lies a quarter of the way from 2 to 6, and a quarter of the way is 3 again. The 9 and
        // the Lerp by 2 lie outside and are held at the ends, 1 and 6.
        Assert.Equal((0.25f, 1f, 6f, 3f), (new Range(2, 6).GetNormalized(3), new IntRange(2, 6).GetNormalized(9), new Range(2, 6).Lerp(2),
            new IntRange(2, 6).Lerp(0.25f)));
        Assert.Equal(new Vector3(2, 3, 4), Vector3.One + new Range3 { Min = new(1, 2, 3), Max = new(1, 2, 3) });

        var walked = new FloatOptionalRange { UseCurve = true, Curve = new Curve().Add(0, 10).Add(1, 20), CurveStepEachUse = 0.5f };
        // Each conversion to float reads the curve and then moves on by 0.5: at 0, 0.5 and 1 it
        // gives 10, 15 and 20, and after that it stays at the end. Reading the value thus changes
        // it.
        Assert.Equal([10, 15, 20, 20], Enumerable.Range(0, 4).Select(_ => (float)walked));
        (walked.UseRange, walked.RangeValue) = (true, Exactly(7));
        // The range wins although UseCurve is still on, and a missing range converts to 0.
        Assert.Equal((7f, false, 0f), ((float)walked, walked.IsDelay(), (float)(FloatOptionalRange?)null));

        var wait = TimedWaitPool.New(1);
        // Waits are matched as if rounded to hundredths: 1.004 counts as 1.00 and is found again
        // by 1, whereas 1.006 counts as 1.01 and gets another wait.
        TimedWaitPool.Store(wait, 1.004f);
        Assert.NotSame(wait, TimedWaitPool.New(1.006f));
        Assert.Same(wait, TimedWaitPool.New(1));
    }

    [Fact]
    public void Delays_are_independent_and_a_plain_number_holds_only_where_it_is_written()
    {
        using var game = Open(("templates/two.json", """
            { "components": [{ "type": "RepeatAction", "Delay": 2, "NewInterval": { "Value": 5 }, "Duration": 9 }] }
            """));
        var authored = Copy(Assets.Get<SceneObject>("two")).Get<RepeatAction>()!;
        // The plain numbers under "Delay" and "Duration" are read through NewDelay and
        // NewDuration, just as the interval that is written out as an object.
        Assert.Equal((2f, 5f, 9f), ((float)authored.NewDelay, (float)authored.NewInterval, (float)authored.NewDuration));

        EventAction[] actions =
        [
            _bench.Note("once", one => (one.OneTime, one.NewDelay) = (true, 1)), _bench.Note("each", one => one.NewDelay = 1),
            _bench.Note("real", one => (one.NewDelay, one.DelayUseUnscaledTime) = (1, true)), _bench.Note("now", one => one.NewDelay = -1),
        ];
        // Every action is invoked twice before any time passes, to show whether a second call
        // disturbs the delay of the first.
        foreach (var action in actions.Concat(actions)) action.ForceInvoke();
        // A negative delay means at once, without a tick.
        Assert.Equal("now now", _bench.Take());
        // With the game clock at a standstill only the action on unscaled time comes due. The
        // others keep their full second for the run after it.
        Clock.Scale = 0;
        game.Run(1.1f);
        Assert.Equal("real real", _bench.Take());
        Clock.Scale = 1;
        game.Run(1.1f);
        // "once" was invoked twice too, but OneTime lets it through a single time.
        Assert.Equal("once each each", _bench.Take());
    }

    [Fact]
    public void Lists_of_actions_repeat_stop_and_choose()
    {
        using var game = Open();
        List<double> passes = [];
        var repeat = Make<RepeatAction>(one => (one.NewInterval, one.NewDuration, one.Actions) = (0.5f, 2, [_bench.Note("pass")]));
        void Pass(int frames)
        {
            // Notes are taken before each tick, so a pass made by the invocation itself counts as
            // time 0. The 24 ticks cover 3 s, a second more than the duration of the first repeat.
            for (double start = Clock.Time; frames-- > 0; game.Tick(Eighth))
                if (_bench.Take() != "") passes.Add(Math.Round(Clock.Time - start, 3));
        }
        game.Tick(Eighth);
        repeat.ForceInvoke();
        Pass(24);
        // The duration of 2 s ends the repeat before a pass at 2.
        Assert.Equal([0, 0.5, 1, 1.5], passes);

        passes.Clear();
        (repeat.NewDuration, repeat.NewDelayStop) = (0, 0.7f);
        repeat.ForceInvoke();
        repeat.ForceInvoke();
        // Without a duration nothing else would end the repeat. The stop works 0.7 s after it is
        // asked for, so the pass at 0.5 still comes and the one at 1 does not, although the repeat
        // was started twice.
        Make<StopActionAction>(one => one.Actions = [repeat]).ForceInvoke();
        Pass(24);
        Assert.Equal([0, 0.5], passes);
        // An action in its own list would invoke itself without end. It is reported and passed
        // over, and the note behind it is still made.
        repeat.Actions.Insert(0, repeat);
        repeat.ForceInvoke();
        game.ExpectError("Circular reference");
        Assert.Equal("pass", _bench.Take());
        // It has been started again with no duration, so it would go on repeating beside the
        // actions below.
        Destroy(repeat);

        // The chance is drawn once for the whole list: both notes come or neither, never "a"
        // alone. Thirty tries miss one of the two outcomes about once in 537 million runs.
        var either = Make<InvokeActionsAction>(one => (one.Chance, one.Actions) = (0.5f, [_bench.Note("a"), _bench.Note("b")]));
        HashSet<string> outcomes = [];
        for (int i = 0; i < 30; i++)
        {
            either.ForceInvoke();
            outcomes.Add(_bench.Take());
        }
        Assert.Equal(["", "a b"], outcomes.Order());

        var any = Make<InvokeRandomActionAction>(one =>
            (one.PickRandom, one.RemoveAfterUse, one.Actions) = (true, true, [_bench.Note("a"), _bench.Note("b"), _bench.Note("c")]));
        // Each call uses up one action, so three calls give all three notes in some order, and the
        // fourth finds the list empty and logs the error below.
        for (int i = 0; i < 4; i++) any.ForceInvoke();
        Assert.Equal(["a", "b", "c"], _bench.Take().Split(' ').Order());
        game.ExpectError("No actions defined.");

        // FireActions works as a button: the next update fires the list and sets the flag back to
        // false.
        var relay = Make<PropertyChangeAction>(one => (one.FireActions, one.Actions) = (true, [_bench.Note("fired")]));
        game.Run(0.1f);
        Assert.Equal(("fired", false), (_bench.Take(), relay.FireActions));
    }

    [Fact]
    public void Actions_switch_place_and_log()
    {
        using var game = Open(Beep, BeepSpeaker);
        var actor = Make<ActorBrain>();
        var lamp = Make<SpriteRenderer>();
        var collider = lamp.Object.Add<SphereCollider>();
        var concerned = new SceneObject("Concerned");
        // Actions told to act on the triggering object, or given no target of their own, take the
        // object and the actor from this record.
        var record = new EventActionArgs(concerned, actor);
        var speaker = Copy(Assets.Get<SceneObject>("speaker")).Get<Speaker>()!;
        var effects = Make<PostEffects>();
        var alarm = Assets.Get<PostEffectsProfile>("grading/ship_alarm");
        // Five objects of two templates are asked for at these three places. Only two come, each
        // at a place of its own, which leaves 0, 1 and 1 children.
        SceneObject[] places = [new("A"), new("B"), new("C")];
        (EventAction Action, Func<EventAction, bool> Holds)[] table =
        [
            (Make<DeactivateRenderersAction>(one => one.Objects = [lamp, null]), _ => !lamp.SwitchedOn),
            (Make<ActivateRenderersAction>(one => one.Objects = [null, lamp]), _ => lamp.SwitchedOn),
            (Make<DeactivateBehavioursAction>(one => (one.Objects, one.Colliders) = ([lamp], [null, collider])),
                _ => !lamp.SwitchedOn && !collider.SwitchedOn),
            (Make<ActivateBehavioursAction>(one => one.Objects = [collider]), _ => collider.SwitchedOn),
            (Make<DeactivateSceneObjectsAction>(one => (one.ActOnTriggeringObject, one.Objects) = (true, [lamp.Object])),
                _ => !lamp.Object.Active && !actor.Object.Active && !concerned.Active),
            (Make<ActivateSceneObjectsAction>(one => one.Objects = [lamp.Object]), _ => lamp.Object.Active && !concerned.Active),
            (Make<ActivateSceneObjectsAction>(one => one.ActOnTriggeringObject = true), _ => actor.Object.Active && concerned.Active),
            (Make<TeleportAction>(one => one.TargetPosition = Vector3.One), _ => actor.Position == Vector3.One),
            (Make<TeleportAction>(one => (one.Actor, one.Target) = (actor, concerned)), _ => actor.Position == Vector3.Zero),
            (Make<SpawnMultipleObjectsAction>(one =>
                    (one.HowMuch, one.Templates, one.Targets) = (new(5, 5), [new("Duck"), new("Cat")], [.. places])),
                _ => places.Select(place => place.Children.Count).Order().SequenceEqual([0, 1, 1])),
            (Make<SetRandomPositionAction>(one => (one.useY, one.rangeY, one.rangeX) = (true, Exactly(2), Exactly(5))),
                one => one.Position == new Vector3(0, 2, 0)),
            (Make<SetRandomLocalPositionAction>(one => (one.useZ, one.RangeZ) = (true, Exactly(3))), one => one.Position.Z == 3),
            (Make<SetRandomRotationAction>(one => (one.useY, one.rangeY) = (true, Exactly(90))), one => one.Object.Forward.X > 0.99f),
            (Make<SetRandomScaleAction>(one => (one.useUniform, one.RangeUniform) = (true, new(2, 3))),
                one => one.Object.Scale is { X: >= 2 } scale && scale == new Vector3(scale.X)),
            (Make<SoundAction>(one => one.Sounds = [speaker]), _ => speaker.IsPlaying),
            (Make<SwapPostProcessAction>(one => (one.PostEffectsBehaviour, one.ToProfile) = (effects, alarm)), _ =>
                effects.Profile == alarm),
            (Make<DebugAction>(one => (one.Message, one.DebugMessageType) = ("Here", DebugMessageType.Warning)),
                _ => game.Log[^1] is { Level: LogLevel.Warning, Text: "Here : ActorBrain : Concerned" }),
            (Make<LoggerTestAction>(one => one.DebugTekst = "There"), _ => game.Log[^1].Text == "There"),
            (Make<VibrateAction>(), _ => game.Log[^1].Text == "VibrateAction args.Actor.Player is null"),
        ];
        // The rows share the lamp, the actor and the concerned object, and many undo what an
        // earlier one did, so their order matters. Each check follows its own action directly,
        // which also lets the last line of the log stand for that action.
        foreach (var (action, holds) in table)
        {
            action.Invoke(record);
            Assert.True(holds(action), action.GetType().Name);
        }
        // The third row hands over a null beside the real collider. The null is logged, and the
        // real one is switched off all the same.
        game.ExpectError("DeactivateBehavioursAction has a null collider to deactivate in scene: Empty in DeactivateBehavioursAction.");

        var flip = Make<SetRandomFlipAction>(one => one.flipY = true);
        // Fixes the next two draws: 0.2 leaves the object as it is, and 0.8 turns it round so that
        // it faces backwards.
        Dice.Script(0.2, 0.8);
        flip.Test();
        Assert.True(flip.Object.Forward.Z > 0.99f);
        flip.Test();
        Assert.True(flip.Object.Forward.Z < -0.99f);

        // None of them minds a missing record or missing partners.
        foreach (var kind in typeof(EventAction).Assembly.GetTypes().Where(one => !one.IsAbstract && one.IsSubclassOf(typeof(EventAction))))
            ((EventAction)new SceneObject("Bare").Add(kind)).ForceInvoke();
        // What the bare actions complain of: empty lists, a missing preset name and a missing
        // pool. They log it and do not throw, for an exception would end the loop. As that loop
        // finds its types by reflection, a new action joins it without being listed.
        string[] errors =
        [
            "No actions defined.", "No actions defined.", "No actions defined.", "No sound effects present", "No sound effects present",
            "ShakePresetName not set in: Bare", "finds no ParticleSystemPool",
        ];
        foreach (string error in errors) game.ExpectError(error);
    }

    [Fact]
    public void Actions_move_an_animator_and_clear_particles_without_stopping_them()
    {
        // No transition leads to "Broken", so reaching it below shows that the state was played
        // directly, while "Lit" is reached through the trigger. The particles live for 5 s, longer
        // than the test runs, so none of them vanishes by age.
        using var game = Open(("motion/lamp.json", """
            { "parameters": { "Flash": "trigger" }, "states": { "Dark": "still", "Lit": "still", "Broken": "still" },
              "transitions": [["Dark", "Lit", "Flash"]], "clips": { "still": { "y": 0 } } }
            """), ("templates/lamp.json", """
            { "components": [{ "type": "Animator", "controller": "lamp" },
              { "type": "ParticleEffect", "sprite": "ship/ship_star", "rate": 50, "loop": true, "life": [5, 5] }] }
            """));
        var lamp = Copy(Assets.Get<SceneObject>("lamp"));
        var (animator, sparks) = (lamp.Get<Animator>()!, lamp.Get<ParticleEffect>()!);
        game.Run(0.2f);
        Assert.Equal(("Dark", true), (animator.StateName, sparks.Count > 0));

        Make<TriggerAnimatorAction>(one => (one.Animator, one.TriggerPlay) = (animator, "Flash")).ForceInvoke();
        game.Tick();
        Assert.Equal("Lit", animator.StateName);
        Make<AnimatorStateAction>(one => (one.Animator, one.AnimatorBlockToPlay) = (animator, "Broken")).ForceInvoke();
        game.Tick();
        Assert.Equal("Broken", animator.StateName);

        Make<ParticlesClearAction>(one => one.ParticleSystem = sparks).ForceInvoke();
        // No tick lies between the action and this count, so the particles are gone at once. The
        // run after it shows that new ones still come.
        Assert.Equal(0, sparks.Count);
        game.Run(0.2f);
        Assert.True(sparks.Count > 0);
    }

    [Fact]
    public void A_sound_handler_hears_its_event_and_leaves_the_playing_to_its_subclass()
    {
        using var game = Open(Beep, BeepSpeaker);
        var actor = Make<ActorBrain>();
        var speaker = Copy(Assets.Get<SceneObject>("speaker")).Get<Speaker>()!;
        var handler = speaker.Object.Add<CountingSound>(one => (one.Event, one.ListenToAllActors) = (ActorEvents.HandFull, true));
        game.Tick();
        actor.SendEvent(ActorEvents.PickUpTry);
        actor.SendEvent(ActorEvents.HandFull);
        // Only HandFull is counted, since the handler was not set to listen for PickUpTry. The
        // speaker stays silent because hearing the event does not itself play anything.
        Assert.Equal((1, false), (handler.Heard, speaker.IsPlaying));
    }

    [Fact]
    public void Pooled_effects_come_back_and_the_stock_grows_with_use()
    {
        using var game = Open();
        var template = Assets.Get<SceneObject>("ship/bursts/stars").Get<PoolableParticleSystem>()!;
        var pool = Make<ParticleSystemPool>(one => one.Entries = [new() { Name = "stars", Template = template, Count = 3 }]);
        // A pool without entries switches its object off.
        Assert.False(Make<ParticleSystemPool>().Object.Active);
        // No tick has passed since the pool was made, so it has no stock yet and answers with null
        // and an error. The short run below lets it set itself up.
        Assert.Null(pool.GetObjectForType("stars", onlyPooled: false));
        game.ExpectError("before the pool was set up");
        game.Run(0.05f);

        var entry = pool.GetEntry("stars")!;
        // The marker lies one unit above the actor, which tells an effect placed at the marker
        // from one placed at the actor's own position.
        var actor = Make<ActorBrain>(one => one.PositionMarker = new("Head") { Position = Vector3.UnitY });
        var burst = Make<PoolableParticleBurstAction>(one => (one.PoolName, one.EffectTarget) = ("stars", EffectTarget.Actor));
        // One burst more than the stock of 3. The fourth effect is made on the spot and bears the
        // suffix "_not_pooled".
        for (int i = 0; i < 4; i++) burst.Invoke(new(null, actor));
        var playing = Find.All<PoolableParticleSystem>();
        Assert.Equal(["stars", "stars", "stars", "stars_not_pooled"], playing.Select(one => one.Object.ObjectName).Order());
        Assert.All(playing, one => Assert.Equal(Vector3.UnitY, one.Position));
        // With onlyPooled an empty stock gives null, and no further effect is made.
        Assert.Null(pool.GetObjectForType("stars", onlyPooled: true));
        game.Run(2);
        pool.PoolObject("stars", playing[0]);
        // The extra effect has joined the stock, which now holds 4 instead of 3, and none of them
        // is left active in the scene.
        Assert.Equal((4, 4, 0), (entry.Pooled.Count, entry.RuntimeCount, Find.All<PoolableParticleSystem>().Count));

        // Peek leaves the destroyed effect on top of the stock, so the next request meets it
        // first, logs it and goes on to the one below.
        Destroy(entry.Pooled.Peek().Object);
        game.Tick();
        var effect = pool.GetObjectForType("stars", onlyPooled: true)!.ParticleSystem!;
        game.ExpectError("popped a null or destroyed element from the pool. Trying Next.");
        Make<ParticleBurstAction>(one => one.ParticleSystems = [effect]).ForceInvoke();
        game.Run(0.05f);
        Assert.True(effect.Count > 0);
        Make<ParticlesStopAction>(one => (one.ParticleSystem, one.Clear) = (effect, true)).ForceInvoke();
        game.Run(0.05f);
        // Stopping with Clear leaves the effect without particles, and its object is then switched
        // off.
        Assert.False(effect.Object.Active);
    }

    sealed class CountingSound : SoundOnHubEvent<ActorBrain, ActorEventsArgs, ActorEvents>
    {
        public int Heard { get; private set; }

        protected override void OnEvent(ActorBrain? actor, ActorEventsArgs args)
        {
            // The base is called as well, so the test would notice if it played the sound by
            // itself.
            base.OnEvent(actor, args);
            Heard++;
        }
    }
}
