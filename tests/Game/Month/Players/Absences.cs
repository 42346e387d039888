using System.Text.RegularExpressions;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

/// <summary>
/// What is not in the shelter on one morning: things and supplies of the family by their GUIDs, its members by name. A page may not
/// speak of a thing that was there neither on the day before nor is today, nor of somebody who has not been there.
/// </summary>
/// <param name="Away">Those who are out or on duty.</param>
/// <param name="Gone">Those who are dead or overdue, or have never come down.</param>
sealed record Absences(IReadOnlyCollection<string> Things, IReadOnlyCollection<string> Away, IReadOnlyCollection<string> Gone)
{
    /// <summary>Those of the things that a traveller has along.</summary>
    public IReadOnlyCollection<string> Along { get; init; } = [];

    /// <summary>
    /// There is one of each thing at most, so "a gong" is any, and "the gong" is ours. Soup and water are ours unless the page says that
    /// there are none.
    /// </summary>
    static readonly Dictionary<string, Regex> Words = new()
    {
        ["item_water"] = Any("water|bottles?"),
        ["item_food"] = Any("soups?"),
        ["item_medkit"] = Ours("first-aid tin"),
        ["item_sock"] = Ours("sock puppet"),
        ["item_suitcase"] = Ours("suitcase"),
        ["item_radio"] = Ours("radio|our set"),
        ["item_crowbar"] = Ours("crowbar"),
        ["item_lantern"] = Ours("lantern"),
        ["item_umbrella"] = Ours("umbrella"),
        ["item_globe"] = Ours("globe"),
        ["item_gong"] = Ours("gong"),
        ["item_toolbox"] = Ours("toolbox"),
        ["item_rope"] = Ours("rope"),
        ["item_kettle"] = Ours("kettle"),
        ["item_binoculars"] = Ours("binoculars"),
        ["item_jigsaw"] = Ours("jigsaw"),
        ["item_cookbook"] = Ours("cookbook"),
        ["item_alarmclock"] = Ours("alarm clock"),
        ["item_flare"] = Ours("flare"),
    };

    /// <summary>These mean something that is not ours, or that we lack.</summary>
    static readonly string[] OfOthers =
    [
        // Somebody lacks it, asks for it or hopes for it.
        "goal_mom", "haul/no water", "sts_thirsty", "sts_thirsty_lasts", "sts_hungry_lasts", "exp_shop/leaves",
        "evt_relief_4/none yet", "rep_call/waits", "evt_tins_1/too few", "evt_dug/hole", "evt_requests/slip", "evt_requests/slip_again",
        "evt_requests/slip_again 2", "evt_requests/slip_again 3", "evt_on_hatch/asks", "evt_complaint_3/away",
        "evt_till/hours", "sale_evening/day 4", "manages_mend/botched", "exp_baths/helps", "evt_tins_3/ways", "evt_census/door",
        "evt_coat/pocket", "evt_coat/pocket 2", "evt_coat/pocket 3",
        "evt_guest_aunt/asks", "evt_guest_band/asks", "evt_guest_colonel/asks", "evt_guest_critic/asks", "evt_guest_cure/asks",
        "evt_guest_outing/asks", "evt_guest_traveller/asks", "evt_guest_twins/asks",
        // It would open a way out.
        "roads/not at hand 1", "roads/not at hand 2", "roads/not at hand 3",
        // It is there, and not here.
        "dst_shop", "dst_allotments", "dst_depot", "dst_baths", "dst_clocks", "dst_pumps", "dst_school", "dst_pictures",
        // It belongs to the man who asks or sells.
        "evt_umbrella/thanked", "evt_cart_mother/kept", "evt_cart_school/kept", "evt_cart_wedding/kept",
        // It is the rain in the pipe.
        "evt_pipe/pipe", "evt_pipe/kettle", "evt_pipe/bath", "evt_pipe/sang",
        // It has been used up on the way home.
        "trip/flare",
    ];

    /// <summary>These tell of somebody's absence or death, or of what they did elsewhere. An event stands for all its texts.</summary>
    static readonly string[] OfThoseWhoAreGone =
    [
        "haul", "sts_dead", "sts_missing", "rep_coat_receipt", "goal_mom", "cfg_manages", "manages_evening",
        "evt_coach_4/pledge", "evt_coach_4/seen", "fn_sits_up",
    ];

    public static Absences Now
    {
        get
        {
            var lacking = Assets.In<IItem>("items").Where(item => item is ConsumableRemedium supply
                ? supply.RuntimeData.Amount <= 0
                : !item.BaseRuntimeData.IsAvailable);
            Character[] alive = [.. Sight.Family], home = [.. Sight.AtHome];
            var gone = Assets.In<Character>("crew").Except(alive);
            return new([.. lacking.Select(item => item.Guid)], Names(alive.Except(home)), Names(gone))
            {
                Along = [.. Assets.All<Item>().Where(item => item.RuntimeData.IsOnExpedition).Select(item => item.Guid)],
            };
        }
    }

    /// <summary>
    /// A sentence for each entry that names something or somebody that is not there, and for each thing that the family is given while a
    /// traveller has it along. Once it has been used up, or lost with the traveller, it may come anew.
    /// </summary>
    /// <param name="before">On the morning before, for a page that tells of that day; else the same as now.</param>
    public static IEnumerable<string> Named(IReadOnlyCollection<Entry> page, Absences before, Absences now)
    {
        if (!now.Gone.Except(before.Gone).Any())
            foreach (string thing in before.Along)
                if (page.Any(entry => entry.Name == $"+1 {thing}") && !page.Any(entry => entry.Name == $"-1 {thing}"))
                    yield return $"We are given {thing}, which a traveller has along.";
        foreach (var entry in page)
        {
            string[] names = [entry.Name, entry.Name.Split('/')[0]];
            if (!names.Intersect(OfOthers).Any())
                foreach (string thing in now.Things.Intersect(before.Things).Where(Words.ContainsKey))
                    if (Words[thing].IsMatch(entry.Wording) && !page.Any(one => IsAmountOf(thing, one)))
                        yield return $"{entry.Name} speaks of {thing}, which is not there: \"{entry.Wording}\"";
            if (!names.Intersect(OfThoseWhoAreGone).Any())
                foreach (string name in now.Gone.Concat(now.Away.Intersect(before.Away)))
                    if (Regex.IsMatch(entry.Wording, $@"\b{name}\b"))
                        yield return $"{entry.Name} has {name} here, who is not there: \"{entry.Wording}\"";
        }
    }

    /// <summary>"+1 item_water": it has come on the evening that the page tells of, and may have gone again.</summary>
    static bool IsAmountOf(string thing, Entry entry) => entry.Name.EndsWith($" {thing}", StringComparison.Ordinal);

    static string[] Names(IEnumerable<Character> people) => [.. people.Select(one => one.StaticData.Name.Text)];

    static Regex Any(string words) => new($@"(?<!\bno (full )?|\bfor a )\b({words})\b", RegexOptions.IgnoreCase);
    static Regex Ours(string words) => new($@"(?<!\b(an?|another|no|his|pair of) )\b({words})\b", RegexOptions.IgnoreCase);
}
