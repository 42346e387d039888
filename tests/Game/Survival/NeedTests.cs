/*
 * Checks how the value of a need becomes a level, which statuses that level brings, and how days
 * wear the value down. A level has a memory: it follows from the value and from the level held
 * before, so the cases name both. The tests work on the runtime data of members, and the way of
 * changing it matters: ChangeNeedValue keeps the status of the level before the lowest one and can
 * be stopped by a status, SetNeedValue does neither, and ChangeNeedValueWithLimit halts before
 * blocked levels. The tests that play whole days guard the balance of the starter content.
 */
using static Ostrel.Tolvane.CharacterNeedParameters.ECharacterNeedStatus;
using Level = Ostrel.Tolvane.CharacterNeedParameters.ECharacterNeedStatus;

namespace MurrelKovrel.Tests.Survival;

public class NeedTests
{
    /// <summary>
    /// Going down and coming back have different thresholds, so a small swing does not flip the
    /// level. NORMAL becomes LOW at 0.25, but LOW becomes NORMAL only at 0.375; HIGH is entered
    /// from below at 0.75 and left at 0.5. Values outside 0 to 1 count as MIN or MAX, and 0.9999995
    /// is near enough to 1 to be MAX.
    /// </summary>
    [Fact]
    public void Levels_rise_and_fall_at_thresholds_of_their_own()
    {
        (Level From, float Value, Level To)[] cases =
        [
            (NORMAL, 0.26f, NORMAL), (NORMAL, 0.25f, LOW), (NORMAL, 0.75f, HIGH), (NORMAL, -0.5f, MIN), (NORMAL, 1.7f, MAX),
            (LOW, 0.37f, LOW), (LOW, 0.375f, NORMAL), (LOW, 0.8f, HIGH), (LOW, 1, MAX), (LOW, 0, MIN),
            (MIN, 0.2f, MIN), (MIN, 0.25f, LOW), (MIN, 0.6f, NORMAL), (MIN, 0.9f, HIGH), (MIN, 0.9999995f, MAX),
            (HIGH, 0.6f, HIGH), (HIGH, 0.5f, NORMAL), (HIGH, 0.1f, LOW),
            (MAX, 0.8f, MAX), (MAX, 0.75f, HIGH), (MAX, 0.3f, NORMAL), (MAX, 0.1f, LOW), (MAX, 0, MIN),
        ];
        using var game = Shelter.Open();
        // The level found takes the place of the expected one in each tuple, so a failure shows
        // the whole case that went wrong.
        Assert.Equal(cases, cases.Select(one => (one.From, one.Value, Reached("need_spirits", one.From, one.Value))));
        Assert.Equal(MIN, Reached("need_thirst", MIN, 0.9f)); // Nobody rises from the dead.

        static Level Reached(string id, Level from, float value)
        {
            // A copy, so that the cases leave dad's own need alone and cannot influence each
            // other.
            var need = Shelter.Member("dad").RuntimeData.GetNeedById(id)!.GetMutableCopy();
            // GetNeedStatus starts from the level set here: 0.6 is NORMAL when coming from MIN,
            // but still HIGH when coming from HIGH.
            need.SetNeedStatus(from);
            need.Value = value;
            return need.GetNeedStatus();
        }
    }

    [Fact]
    public void Authored_values_never_change()
    {
        using var game = Shelter.Open();
        var authored = Shelter.Member("dad").StaticData;
        Assert.Throws<FieldAccessException>(() => authored.Needs[0].Value = 1);
        Assert.Throws<FieldAccessException>(() => authored.Needs[0].LowValueThreshold = 1);
        Assert.Throws<FieldAccessException>(() => authored.Attributes[0].Value = 1);
        // The refusal has to come before the write, so the authored numbers must still be there
        // after the three attempts.
        Assert.Equal((0.625f, 0.25f, 0.75f), (authored.Needs[0].Value, authored.Needs[0].LowValueThreshold, authored.Attributes[0].Value));
    }

    [Fact]
    public void The_status_of_a_level_comes_and_goes_with_it()
    {
        using var game = Shelter.Open();
        var dad = Shelter.Member("dad").RuntimeData;
        Assert.Equal("", After(-0.3f));          // 0.325
        Assert.Equal("gloomy", After(-0.1f));    // 0.225
        Assert.Equal("gloomy", After(0.1f));     // 0.325: still low when rising
        // 0.425, which is past the 0.375 at which LOW ends on the way up.
        Assert.Equal("", After(0.1f));
        Assert.Equal("gloomy", After(-0.4f));
        Assert.Equal("gloomy silent", After(-1)); // the last level keeps the one before it
        // The fall before this stopped at 0 and not at -0.975, so the value is now 0.3. That is
        // enough to leave MIN but not LOW: silent goes and gloomy stays.
        Assert.Equal("gloomy", After(0.3f));

        string After(float change)
        {
            dad.ChangeNeedValue("need_spirits", change);
            // Cuts the common start of the GUIDs, so status_gloomy reads "gloomy"; no status at
            // all gives an empty text.
            return string.Join(' ', dad.CurrentStatuses.Select(status => status.Guid["status_".Length..]));
        }
    }

    [Fact]
    public void A_set_need_keeps_no_status_and_no_status_can_stop_it()
    {
        using var game = Shelter.Open();
        var dad = Shelter.Member("dad").RuntimeData;
        dad.SetNeedValue("need_spirits", 0.1f);
        dad.SetNeedValue("need_spirits", 0);
        // The value went through LOW on its way to MIN, yet gloomy is not kept, as it would be
        // after ChangeNeedValue.
        Assert.Equal([Shelter.Status("silent")], dad.CurrentStatuses);

        dad.AddStatus(Shelter.Status("dead"));
        // Has no effect on somebody with the status "dead", so the need stays at 0; the set below
        // gets through.
        dad.ChangeNeedValue("need_spirits", 0.5f);
        Assert.Equal(0, dad.GetNeedById("need_spirits")!.Value);
        dad.SetNeedValue("need_spirits", 0.5f);
        Assert.Equal(0.5f, dad.GetNeedById("need_spirits")!.Value);
    }

    /// <summary>
    /// A change that would enter a blocked level ends 0.001 before its threshold: LOW starts at
    /// 0.25, so 0.5 - 0.3 gives 0.251 and not 0.2; HIGH gives 0.749 and MAX 0.999. Whoever is
    /// already in a blocked level may move within it, as from 0.2 to 0.1. A blocked level may also
    /// be jumped over: from MIN, 0 + 0.6 lands in NORMAL although LOW is blocked. With nothing
    /// blocked the value just ends at 0.
    /// </summary>
    [Theory]
    [InlineData("LOW", NORMAL, 0.6f, 0.1f, 0.7f)]
    [InlineData("LOW", LOW, 0.2f, -0.1f, 0.1f)]
    [InlineData("LOW", NORMAL, 0.5f, -0.3f, 0.251f)]
    [InlineData("LOW", MIN, 0, 0.6f, 0.6f)]
    [InlineData("LOW MIN", NORMAL, 0.5f, -0.9f, 0.251f)]
    [InlineData("MAX", NORMAL, 0.6f, 0.9f, 0.999f)]
    [InlineData("MAX HIGH", NORMAL, 0.6f, 0.9f, 0.749f)]
    [InlineData("", NORMAL, 0.5f, -0.9f, 0)]
    public void A_limited_change_stops_short_of_what_keeps_a_member_away(string blocked, Level level, float value, float change,
        float expected)
    {
        using var game = Shelter.Open();
        Assert.Equal(expected, Limited(blocked, level, value, change).Value, 0.00001f);
    }

    /// <summary>
    /// Tries eight mixes of blocked levels with values from 0 to 1 and changes from -1 to 1, both
    /// in steps of 0.05. The loops count in whole numbers, so that no rounding error builds up.
    /// </summary>
    [Fact]
    public void A_limited_change_never_enters_a_blocked_level()
    {
        using var game = Shelter.Open();
        foreach (string blocked in (string[])["MIN", "LOW", "HIGH", "MAX", "MIN LOW", "HIGH MAX", "LOW HIGH", "MIN LOW HIGH MAX"])
            foreach (var level in Enum.GetValues<Level>())
                for (int value = 0; value <= 20; value++)
                {
                    // Only what a level can hold.
                    if (Limited("", level, value / 20f, 0).GetNeedStatus() != level) continue;
                    for (int change = -20; change <= 20; change++)
                    {
                        var after = Limited(blocked, level, value / 20f, change / 20f).GetNeedStatus();
                        // Staying in the level held at the start is allowed even if it is blocked;
                        // what must not happen is entering a blocked one.
                        Assert.True(after == level || !blocked.Split(' ').Contains(after.ToString()),
                            $"{blocked} blocked: {level} at {value / 20f} changed by {change / 20f} became {after}");
                    }
                }
    }

    /// <summary>
    /// Brings dad's spirits to the given value and level, blocks the named levels, applies the
    /// change and returns the live need, which the next call changes again.
    /// </summary>
    static CharacterNeedParameters Limited(string blocked, Level level, float value, float change)
    {
        var (dad, away) = (Shelter.Member("dad"), Shelter.Status("missing"));
        // Undoes the call before, whose value would otherwise be the starting point of this one.
        dad.Reset();
        var need = dad.RuntimeData.GetNeedById("need_spirits")!;
        need.Value = value;
        need.SetNeedStatus(level);
        // A level that is not named gets null, which also takes away the statuses the starter
        // content puts there, such as gloomy and silent. What blocks is the status "missing".
        need.MinValueStatus = blocked.Contains("MIN") ? away : null;
        need.LowValueStatus = blocked.Contains("LOW") ? away : null;
        need.HighValueStatus = blocked.Contains("HIGH") ? away : null;
        need.MaxValueStatus = blocked.Contains("MAX") ? away : null;
        dad.RuntimeData.ChangeNeedValueWithLimit("need_spirits", change);
        return need;
    }

    [Fact]
    public void What_a_ration_gives_too_much_is_gone_before_the_day_takes_its_share()
    {
        using var game = Shelter.Open();
        var dad = Shelter.Member("dad").RuntimeData;
        var thirst = dad.GetNeedById("need_thirst")!;
        (thirst.Value, thirst.DailyValueChange) = (0.9f, -0.2f);
        // 0.9 + 0.3 is cut to 1 at once, so the evening leaves 0.8. Cutting after the daily change
        // would leave 1.
        dad.ChangeNeedValue("need_thirst", 0.3f);
        dad.UpdateNeedsWithDailyChanges();
        Assert.Equal(0.8f, thirst.Value, 0.000001f);

        thirst.DailyValueChange = 0.001f; // too little to count
        dad.UpdateNeedsWithDailyChanges();
        Assert.Equal(0.8f, thirst.Value, 0.000001f);
    }

    [Fact]
    public void Without_a_ration_everybody_is_thirsty_after_three_days_and_dead_after_five()
    {
        using var game = Shelter.Open();
        Shelter.Join("dad mom son daughter");
        // Each text gives the thirsty and then the dead after one evening. On the fifth the
        // thirsty are 0 because the dead no longer have that status.
        Assert.Equal(["0 0", "0 0", "4 0", "4 0", "0 4"], Days(5, "status_thirsty", _ => { }));

        // Gives the four their starting values again but keeps them in the game, as the counts of
        // 4 below need.
        Shelter.Crew.ResetInGameCharacters();
        // Hunger alone is slower.
        Assert.Equal(["0 0", "0 0", "0 0", "0 0", "0 0", "4 0", "4 0", "4 0", "4 0", "0 4"],
            Days(10, "status_hungry", one => one.SetNeedValue("need_thirst", 0.7f)));

        // ToList plays the days at once and just once; a lazy sequence would play more days
        // whenever it was read again.
        IEnumerable<string> Days(int days, string status, Action<RuntimeCharacterData> each) => Enumerable.Range(0, days).Select(_ =>
        {
            foreach (var one in Shelter.Crew.CharactersInGame)
            {
                // Comes before the daily change, so thirst starts from 0.7 on each of the ten days
                // and cannot kill before hunger does.
                each(one.RuntimeData);
                one.RuntimeData.UpdateNeedsWithDailyChanges();
            }
            return $"{Shelter.Crew.GetCharactersWithStatus(status).Count} {Shelter.Crew.GetCharactersWithStatus("status_dead").Count}";
        }).ToList();
    }

    /// <summary>In the lifeboat, too.</summary>
    [Fact]
    public void Whoever_eats_on_the_last_day_is_no_longer_hungry_and_has_six_more_days()
    {
        using var game = Shelter.Open();
        float bowl = Shelter.Item<ConsumableRemedium>("food").GetInfluencesForCurrentLevel().Influences.Single().Value;
        var everybody = Assets.All<Character>().ToList();
        // Makes sure that the people of the lifeboat are among those checked; without them the
        // test could pass and say nothing about them.
        Assert.Contains(everybody, one => one.AssetPath.StartsWith("ship/", StringComparison.Ordinal));
        Assert.All(everybody, one =>
        {
            var state = one.RuntimeData;
            // Exactly one day's hunger is left, so without a meal this evening would bring the
            // need to 0.
            state.SetNeedValue("need_hunger", -state.GetNeedById("need_hunger")!.DailyValueChange);
            Assert.True(state.HasStatus("status_hungry"));
            state.ChangeNeedValue("need_hunger", bowl);
            Assert.False(state.HasStatus("status_hungry"));
            int evenings = 0;
            for (; state.IsAlive(); evenings++)
            {
                state.SetNeedValue("need_thirst", 0.7f);
                state.UpdateNeedsWithDailyChanges();
            }
            // The first evening is that of the meal, which they would not have survived without
            // it; six more follow, and the last of them is the one they die on.
            Assert.Equal(1 + 6, evenings);
        });
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void The_status_kept_at_the_lowest_level_goes_when_that_level_is_left(bool continued, bool bySetting)
    {
        using var game = Shelter.Open();
        var mom = Shelter.Member("mom").RuntimeData;
        mom.SetNeedValue("need_spirits", 0.2f);
        mom.ChangeNeedValue("need_spirits", -1);
        // That gloomy is merely kept by the lowest level must be saved too, or it would stay
        // behind when that level is left after loading.
        if (continued) Shelter.SaveAndContinue();
        Assert.Equal([Shelter.Status("gloomy"), Shelter.Status("silent")], mom.CurrentStatuses);

        if (bySetting) mom.SetNeedValue("need_spirits", 0.6f);
        else mom.ChangeNeedValue("need_spirits", 0.6f);
        // Both ways end at 0.6, since the fall stopped at 0. From MIN that is NORMAL, so silent
        // and the kept gloomy must both go.
        Assert.Empty(mom.CurrentStatuses);
    }
}
