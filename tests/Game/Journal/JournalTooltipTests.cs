/*
 * Checks the words of the journal's tooltips against the state of a run. At goes the way of a
 * player: it moves the pointer over an object, lets the game run until the tag is up and reads the
 * tooltip panel. Filled takes the short way and hands a TooltipContent straight to its handler,
 * which suits the many cases about the crew's states. Both end in Read, which joins the laid-out
 * lines with " / ", so the expected strings show where lines part.
 */
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Month;
using static MurrelKovrel.Tests.Days.BookTests;

namespace MurrelKovrel.Tests.Days;

public class JournalTooltipTests
{
    [Fact]
    public void Tabs_cards_heads_and_supplies_say_what_they_are_and_why_they_cannot_be_used()
    {
        // The kettle is in stock and the toolbox is not, so the two cards show a tag with a bare
        // name and one with a reason below it.
        using var run = OnTheDayOf("evt_drip", "item_water 2.5, item_kettle 1, mom status_injured");
        run.Book.TurnTo<ActionPageController>();
        Assert.Equal("Kettle", At(run, Book.Cards.ChoiceCards[2].Object));
        Assert.Equal("Toolbox / We have none to spare.", At(run, Book.Cards.ChoiceCards[3].Object));

        // A card without words has no tag, rather than that of another one.
        Book.Cards.ChoiceCards[2].Object.Get<ActionChoiceTooltipContent>()!.SetTermContent(default, default);
        Assert.Equal("", At(run, Book.Cards.ChoiceCards[2].Object));

        run.Book.TurnTo(Book.Rations);
        Assert.Equal("Water: / Bottles: 2.5", At(run, Book.Rations.Object.Child("Water/Stock")!));
        var head = Book.PlaceOf("mom").HeadButton.Object;
        string morning = At(run, head);
        Assert.StartsWith("Livia Trivet / ", morning);
        // The new status leaves the tag as it was: not every status has words of its own here.
        run.Given("mom status_soulmate");
        Assert.Equal(morning, At(run, head));

        var outings = Book.TabOf(Book.Planning).Object;
        Assert.Equal("Outings", At(run, outings));
        // The tab goes through three answers: open, then "Not today." on the day after planning,
        // then "Somebody is out." once the son has left.
        run.PlanTrip();
        run.EndDay();
        Assert.Equal("Not today.", At(run, outings));
        run.Book.TurnTo(Book.Rations);
        Assert.NotEqual(morning, At(run, head));
        run.Send("son");
        run.EndDay();
        Assert.Equal("Somebody is out.", At(run, outings));
    }

    /// <summary>Four options fill the row, so the last of them makes room.</summary>
    [Theory]
    [InlineData("evt_spill_dark", "item_water 2", "item_lantern item_radio none", "We have nothing of the kind. / We do without.",
        "evt_spill_dark/spilt")]
    [InlineData("evt_spill_dark", "item_water 2, item_radio 1", "item_lantern item_radio", "", "evt_spill_dark/radio")]
    [InlineData("evt_manual_umbrella", "item_water 2", "act_mend_kettle act_mend_umbrella act_mend_gong none",
        "There is nothing to be done. / We leave it.", "manages/idle")]
    public void When_nothing_of_what_is_asked_for_can_be_picked_one_more_card_says_so_and_settles_it(string question, string given,
        string cards, string tag, string told)
    {
        // In the first and third case nothing on offer can be picked, so a card "none" closes the
        // row. In the second a radio is in stock, the row keeps its two cards and the last one is
        // an ordinary choice.
        using var run = OnTheDayOf(question, given);
        run.Book.TurnTo<ActionPageController>();
        // The order on screen is that of the siblings, which need not be the order of the
        // ChoiceCards list.
        ChoiceCardController[] row = [.. Book.Cards.ChoiceCards.Where(card => card.Enabled).OrderBy(card => card.Object.SiblingIndex)];
        Assert.Equal(cards, string.Join(' ', row.Select(Journal.On)));
        if (tag.Length > 0) Assert.Equal(tag, At(run, row[^1].Object));
        // Settling the question takes a click on the last card and the end of the day. The report
        // then has to hold the text that belongs to that choice.
        run.Book.Click(row[^1].Object.Get<Toggle>()!);
        Assert.Same(row[^1], Book.Cards.GetPlayerChoice());
        run.EndDay();
        Assert.Contains(told, run.Report);
    }

    /// <summary>What is said of a need names the last day for a ration. While somebody is away there is none.</summary>
    [Theory]
    [InlineData("mom need_thirst 0.25", "Thirsty", "Has to drink by tomorrow.")]
    [InlineData("mom need_thirst 0.125", "Thirsty", "Has to drink today.")]
    [InlineData("mom need_hunger 0.25", "Hungry", "Has to eat by day 4.")]
    [InlineData("mom need_hunger 0.0625", "Hungry", "Has to eat today.")]
    [InlineData("mom status_hungry, mom need_hunger 0.5", "Hungry", "Has to eat by day 8.")]
    [InlineData("mom status_posted, mom need_hunger 0.0625", "On duty", "Has to eat after coming back.")]
    [InlineData("mom need_spirits 0.25", "Gloomy", "Falls silent unless something cheers: the sock puppet, or whatever the book says would.")]
    [InlineData("mom status_silent", "Silent", "Can go out, but not be picked on a card. The sock puppet helps.")]
    [InlineData("mom status_injured", "Injured", "Stays in. The first-aid tin helps. It also heals by itself, mostly within weeks.")]
    [InlineData("mom status_glowing", "Glowing", "Carries nothing.")]
    public void A_state_says_what_comes_of_it_and_what_helps(string state, string name, string rule)
    {
        using var run = SurvivalRun.New("item_water 2");
        run.Given(state);
        // The first two entries are the name and the state. The rule may be broken over several
        // lines, so the rest is joined with blanks before its ending is compared.
        string[] tag = Filled<KovrelCharacterTooltipContentHandler>(HeadOf("mom")).Split(" / ");
        Assert.Equal(["Livia Trivet", name], tag[..2]);
        Assert.EndsWith(rule, string.Join(' ', tag), StringComparison.Ordinal);
        // Dad has no state to report, so his second line is the one about his role.
        Assert.Equal("Osbert Trivet / keeps the book", Filled<KovrelCharacterTooltipContentHandler>(HeadOf("dad")));
    }

    [Theory]
    [InlineData("item_water", "status_thirsty, mom need_thirst 0.375", "Has to drink by day 3.")]
    [InlineData("item_food", "status_hungry, mom need_hunger 0.3125", "Has to eat by day 5.")]
    public void Somebody_fed_on_the_day_that_the_tag_names_lives_and_nobody_outlives_it_unfed(string ration, string state, string rule)
    {
        // Both halves start alike and differ in a single ration on the named day, which shows that
        // the day is neither too early nor too late. A day costs 0.125 of thirst or 0.0625 of
        // hunger: 0.375 / 0.125 = 3 and 0.3125 / 0.0625 = 5, counted from day 1.
        foreach (bool isFed in new[] { true, false })
        {
            using var run = SurvivalRun.New("item_water 4, item_food 4");
            // Full needs for the whole family keep other shortages from changing mom's tag or
            // ending the run early. Her own state is set afterwards, so that it overrides these
            // values.
            foreach (var other in Sight.Family) run.Given($"{other.ID} need_thirst 1, {other.ID} need_hunger 1, {other.ID} need_spirits 1");
            run.Given("mom " + state);
            // Reads the digit before the full stop, so a rule must end in a day below 10.
            int last = rule[^2] - '0';
            // The wording changes as the day comes nearer: "by day 5" up to day 3, "by tomorrow"
            // on day 4, and "today" on day 5, after the loop.
            for (; run.Day < last; run.EndDay())
                Assert.EndsWith(run.Day == last - 1 ? "by tomorrow." : rule, TagOf("mom"), StringComparison.Ordinal);
            Assert.EndsWith("today.", TagOf("mom"), StringComparison.Ordinal);
            if (isFed) run.Ration(ration, "mom");
            run.EndDay();
            run.Expect(isFed ? "mom not status_dead" : "mom status_dead");
        }
    }

    [Fact]
    public void Whoever_leaves_tonight_need_not_eat_before()
    {
        using var run = SurvivalRun.New("item_water 4, item_food 4");
        // Planning on day 2 makes day 3 the day for sending, which is when Send can be used.
        run.EndDay();
        run.PlanTrip();
        run.EndDay();
        // With 0.0625 left this evening would be the last one for a meal. Sending her changes the
        // tag at once, and she survives the night without having eaten.
        run.Given("mom need_hunger 0.0625");
        Assert.EndsWith("Has to eat today.", TagOf("mom"), StringComparison.Ordinal);
        run.Send("mom");
        Assert.EndsWith("Has to eat after coming back.", TagOf("mom"), StringComparison.Ordinal);
        run.EndDay();
        run.Expect("mom not status_dead");
    }

    [Fact]
    public void The_dead_are_called_so_once_and_an_item_has_its_own_name()
    {
        using var run = SurvivalRun.New("son status_sick, son status_dead");
        var son = HeadOf("son");
        // Filling the same handler repeatedly must not pile up lines, and the sickness that came
        // before death must not show either. The day ends after the second fill, so the third one
        // sees the next morning.
        for (int fill = 0; fill < 3; fill++)
        {
            Assert.Equal($"Anton Trivet / {Texts.Get("status_dead/name")}", Filled<KovrelCharacterTooltipContentHandler>(son));
            if (fill == 1) run.EndDay();
        }

        foreach (var (item, name) in new[] { ("item_rope", "Rope"), ("item_food", "Soup") })
        {
            // The item is a serialized field, so it is set by name while the component is being
            // added.
            var about = new SceneObject("Thing").Add<ItemTooltipContent>(content =>
                DataFields.Of(content.GetType()).Named("_item")!.Set(content, Assets.Get<IItem>("items/" + item)));
            Assert.Equal(name, Filled<KovrelItemTooltipContentHandler>(about));
        }
    }

    /// <summary>
    /// Turns line ends into blanks, so that a sentence can be compared however it wraps.
    /// </summary>
    static string TagOf(string member) => Filled<KovrelCharacterTooltipContentHandler>(HeadOf(member)).Replace(" / ", " ");

    static TooltipContent HeadOf(string member) => Book.PlaceOf(member).HeadButton.Object.Get<TooltipContent>()!;

    /// <summary>
    /// The 0.7 seconds leave time for the tag to appear, or for the last one to go. Where there is
    /// nothing to say the result is an empty string.
    /// </summary>
    static string At(SurvivalRun run, SceneObject thing)
    {
        run.Game.Hands.MoveTo(thing);
        run.Game.Run(seconds: 0.7f);
        return Read(Find.First<KovrelTooltipsUIManager>()!.Object);
    }

    /// <summary>
    /// The handler may be inactive as no pointer is over anything, so it is looked for among
    /// inactive objects and switched on. The layout has to be brought up to date before reading,
    /// because Lines depends on how the text wraps.
    /// </summary>
    static string Filled<T>(TooltipContent content) where T : TooltipContentHandler
    {
        var filler = Find.First<KovrelTooltipsUIManager>()!.Object.GetBelow<T>(inactive: true)!;
        filler.Object.Active = true;
        filler.HandleContent(content);
        Canvas.LayoutNow();
        return Read(filler.Object);
    }

    /// <summary>
    /// Non-breaking spaces become plain ones, which lets the expected strings be typed normally.
    /// </summary>
    static string Read(SceneObject panel) => string.Join(" / ", panel.GetAllBelow<Label>().SelectMany(label => label.Lines)).Replace('\u00a0', ' ');
}
