/*
 * Takes one program through the menu, the house, the shelter and the challenges and earns the
 * achievements on the way. The four parts share the run and the set of what has been earned, and
 * they have to stay in this order, since each check covers all that came before. Earned compares
 * that set with the game and with its saved data after a step, and LookAtTheCard compares it with
 * the badges in the menu. An achievement that comes too early therefore fails at the step that
 * brought it.
 */
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Rooms;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Challenges;

/// <summary>One player earns all achievements, each by the shortest way that the game has, and none by the way.</summary>
public sealed class EarningTests : IDisposable
{
    const string House = "scavenge_house_1";

    readonly HouseRun _run = new() { Frame = 1 / 16.0 };
    /// <summary>
    /// Kept sorted, because it is compared as a sequence with lists that are put through Order.
    /// </summary>
    readonly SortedSet<string> _expected = [];

    static IReadOnlyList<Achievement> All => Assets.Get<AchievementList>("achievements/list").Achievements;

    [Fact]
    public void Each_achievement_is_earned_written_at_once_and_sewn_on_the_card()
    {
        InTheMenu();
        InTheHouse();
        InTheShelter();
        InChallenges();
        // One from the menu, 11 from the house, 7 from the shelter and 5 from the challenges. A
        // new achievement needs a step of its own and a higher number here.
        Assert.Equal(24, _expected.Count);
    }

    public void Dispose() => _run.Dispose();

    /// <summary>These have come since the last call, and no others: in the game and in the file.</summary>
    void Earned(params string[] words)
    {
        // Called without words it adds nothing, and so checks that the last step has earned
        // nothing.
        _expected.UnionWith(words.Select(word => "achievement_" + word));
        Assert.Equal(_expected, All.Where(one => one.IsAchieved).Select(one => one.Guid).Order());
        var file = JSONUtilities.SplitJSON(File.ReadAllText(Path.Combine(_run.Game.DataFolder, "GlobalGameData")));
        Assert.Equal(_expected, All.Select(one => one.Guid)
            .Where(guid => file[guid].Contains("true", StringComparison.Ordinal)).Order());
    }

    void LookAtTheCard()
    {
        if (Scenes.Active!.Name != "MainMenu") _run.Days.ToMenu();
        _run.Game.Hands.Click(MenuVisit.Thing("Records"));
        // A badge counts as sewn on only when its icon is fully opaque.
        Assert.Equal(_expected, MenuVisit.Screen.GetAllBelow<KovrelAchievementTooltipContent>()
            .Where(badge => badge.Object.Child("Icon")!.Get<Image>()!.Alpha == 1).Select(badge => badge.Achievement!.Guid).Order());
    }

    void InTheMenu()
    {
        _run.Game.Hands.Click(Murrel.Screen.Size / 2);
        Earned();
        // The scripted throws settle what the fliers would otherwise draw by chance. Once one is
        // in the air, the dice are seeded again for the rest of the run.
        Dice.Looks.Script(12, 2, 0);
        Find.First<FlyingVisualsManager>()!.EnableFliers();
        _run.Wait(2.5);
        Dice.Looks.Seed(1);
        // The flier moves, so the click goes to where the camera shows it at this moment.
        _run.Game.Hands.Click(Camera.Main!.ToPicture(Find.First<FlyingObjectGrab>()!.Position).AsVector2());
        Earned("doormat");
        LookAtTheCard();
    }

    void InTheHouse()
    {
        Shop("easy", ECharacter.DAD, reachesHatch: false, () => { });
        Earned("outside");

        // Every counter is left one short.
        Shop("easy", ECharacter.DAD, reachesHatch: true, () =>
        {
            var stats = StatsManager.Instance!;
            stats.AddGlobalData(CounterNames.ScavengedSoups, GameFlow.SOUPS_TO_COLLECT - 1);
            stats.AddGlobalData(CounterNames.ScavengedWater, GameFlow.SCAVENGED_WATER_FOR_ACHIEVEMENT - 1);
            // Collisions may have been counted already, so only the rest is added: with a goal of
            // 10 and 3 counted it would be 6, which makes 9.
            stats.AddGlobalData(CounterNames.ScavengeCollision,
                GameFlow.COLLISIONS_TO_MAKE - 1 - stats.GetGlobalData(CounterNames.ScavengeCollision));
            for (int i = 1; i < GameFlow.ITEMS_TO_SCAVENGE; i++) stats.AddGlobalDataToList(CounterSetNames.ScavengedItemsIDs, $"thing {i}");
        });
        Earned("inside", "easy");

        Shop("hard", ECharacter.DAD, reachesHatch: true, () =>
        {
            RunIntoTheTelevision();
            // Checked while the run still goes on, since this one comes with the fall itself. The
            // collision also completes the counter left one short above, but "furniture" is
            // expected only at the end.
            Earned("breakage");
        });
        Earned("hard", "furniture");

        // One soup, one water and one more thing fill the three counters that were left one short.
        Shop("normal", ECharacter.MOM, reachesHatch: true, () => _run.Deliver("food", "water", "kettle"));
        Earned("normal", "livia", "soup", "water", "things");
        LookAtTheCard();
    }

    void Shop(string difficulty, ECharacter runner, bool reachesHatch, Action meanwhile)
    {
        _run.Launch(House, runner, difficulty, houseOnly: true, prepare: session => session.SetScavengeData(0, 12));
        _run.WaitForSiren();
        meanwhile();
        if (reachesHatch) _run.PutAtHatch();
        else _run.PutAt("kettle");
        _run.WaitForEnd();
        _run.WaitForShelter();
    }

    void RunIntoTheTelevision()
    {
        var set = Find.Named("Television")!;
        // Sets the runner 1.6 in front of or behind the set along its own axis, facing it, so that
        // walking straight on must hit it.
        _run.Put(set.ToWorld(new(0, 0, -1.6f)), set.Position);
        _run.Game.Hands.Hold(Key.W);
        _run.Wait(1.5);
        _run.Game.Hands.Release(Key.W);
        // The cabinet's up now points along the set's forward, so it has tipped by a quarter turn.
        // Upright, the product would be 0.
        Assert.Equal(1, Vector3.Dot(set.Child("Cabinet")!.Up, set.Forward), 0.01f);
    }

    void InTheShelter()
    {
        var days = _run.Days;
        days.Launch("item_radio 1, item_water 9, item_food 9");
        _run.Game.Hands.Click(Room.PointAt(Room.Seat("mom")), MouseButton.Right);
        Earned("hat");

        days.Tomorrow("evt_cat_stays");
        days.EndDay();
        // The first EndDay brings the cat's event, the second ends the day on which it is shown.
        days.EndDay();
        Earned("cat");

        ListenToTheRadio();
        // Listening this early must earn nothing; the same three plays count once the day has been
        // set to 7.
        Earned();
        days.Tomorrow("evt_quiet_day");
        days.EndDay();
        days.Given("day 7");
        ListenToTheRadio();
        Earned("radio");

        days.Launch("");
        days.Given("day 28");
        days.EndDay();
        Earned("plates");

        foreach (string ending in (string[])["inspector", "relief", "coach"])
        {
            days.Launch("var_passengers 4, var_piece true");
            SchedulerManager.Instance!.Schedule((ReportEvent)PlanState.Asset("rep_" + ending)!, 0, true);
            days.EndDay();
            days.Expect("won");
            Earned(ending);
        }
        LookAtTheCard();
    }

    void ListenToTheRadio()
    {
        var radio = Room.Thing("item_radio");
        for (int click = 0; click < 3; click++)
        {
            _run.Game.Hands.Click(Room.PointAt(radio));
            // Each play has to finish before the next click, so that three whole plays are heard.
            _run.Until(radio.Get<MiracleAchievementSetter>()!.IsLastPlayFinished, frame: 0.25);
        }
    }

    void InChallenges()
    {
        foreach (var (challenge, badge) in (ReadOnlySpan<(string, string)>)[("moving", "errand"), ("fuse", "dark")])
        {
            _run.Win(challenge);
            Earned(badge);
        }
        foreach (var (i, challenge) in Authored.ShelterChallenges.Index())
        {
            _run.Win(challenge);
            // Only the first shelter challenge earns something, whichever leads the carousel. The
            // later ones must add nothing.
            Earned(i == 0 ? ["lodger"] : []);
        }

        _run.Days.LaunchDrill();
        _run.Days.PlayOn(_ => { });
        _run.Days.EndDay();
        Earned("decorated");
        // "drill" is expected only after the return to the menu, so it must not be asked for
        // together with "decorated".
        _run.Days.ToMenu();
        Earned("drill");
        LookAtTheCard();
    }
}
