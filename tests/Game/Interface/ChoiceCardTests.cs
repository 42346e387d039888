/*
 * Exercises the row of four choice cards in a small scene with a crew, an accept button and a few
 * action conditions. Open builds the scene, Ask turns a short phrase into the matching setter
 * call, and Cards reads the row back as text, so that a case fits in one line. The later tests
 * pick cards through SetCurrentChoice and check the locks on the shared crew, item and resource
 * assets, where a reservation is visible to others.
 */
using MurrelKovrel.Tests.Graphs;
using static MurrelKovrel.Tests.Survival.Shelter;

namespace MurrelKovrel.Tests.Interface;

public class ChoiceCardTests
{
    const string Desk = $$"""
        { "objects": [
            { "name": "Desk", "components": [
                {{Stage.Journal}},
                { "type": "CharacterManager", "_characterList": "run/crew", "_characterStatusList": "run/statuses" },
                { "type": "Box" }, { "type": "Button", "id": "accept" } ] },
            { "template": "journal/cards", "set": { "ChoiceCardsController._acceptButton": "#accept" } } ] }
        """;

    /// <summary>
    /// Action finds these conditions as "asked/" plus their key. "wood" needs the rope and "soup"
    /// one unit of food, so picking them reserves stock.
    /// </summary>
    static readonly (string, string)[] Files =
    [
        ("scenes/Desk.json", Desk),
        ("assets/asked.json", """
            { "a": { "type": "FunctionActionCondition", "_guid": "a" }, "b": { "type": "FunctionActionCondition", "_guid": "b" },
              "wood": { "type": "ItemActionCondition", "_guid": "wood", "_items": ["items/item_rope"] },
              "soup": { "type": "ConsumableActionCondition", "_guid": "soup", "_consumables": ["items/item_food"], "_amount": 1 } }
            """),
    ];

    static TestGame Open()
    {
        var game = TestGame.Open(files: Files);
        Join("dad mom son daughter");
        Scenes.Load("Desk");
        game.Tick();
        game.Tick();
        return game;
    }

    static ChoiceCardsController Row => Find.First<ChoiceCardsController>()!;
    static Button Accept => Find.First<Button>()!;
    static SurvivalData Day => The<SurvivalData>("day");
    static CharacterAttribute Attribute(string id) => Assets.Get<CharacterAttribute>("crew/attr_" + id);
    static BaseActionCondition Action(string id) => Assets.Get<BaseActionCondition>("asked/" + id);
    static GameResource Some(string resource, int amount) => new(The<Resource>("resource_" + resource), amount);

    /// <summary>The cards from first to last: what they hold, "-" for none.</summary>
    static string Cards => string.Join(' ', Row.ChoiceCards.Select(card => !card.Enabled ? "-" : card.GetChoiceType() switch
    {
        EPlayerChoice.ITEM => card.Item!.Guid["item_".Length..],
        EPlayerChoice.CHARACTER => card.Character!.Guid,
        EPlayerChoice.ATTRIBUTE => card.GetAttributeValue().Guid,
        EPlayerChoice.SPRITE => card.ActionCondition!.Guid,
        EPlayerChoice.RESOURCE => card.GameResource!.Resource.Guid["resource_".Length..],
        var plain => plain.ToString(),
    }));

    /// <summary>
    /// Options gather at the end of the row in their order; actions lie the other way round, and resources have their own places.
    /// </summary>
    public static TheoryData<string, string> Placements => new()
    {
        { "yes/no", "- - YES NO" },
        { "members 1 2 4", "- dad mom daughter" },
        { "attributes 1 3", "- - attr_str attr_int" },
        { "items 1 3", "- - water rope" },
        { "items 1 3 or none", "- water rope NO_CHOICE" },
        { "items 2 4 or none", "- - food kettle" },
        { "actions 1 2", "- - b a" },
        { "actions 2 4", "- - wood b" },
        { "resource 2", "- mineral - -" },
        { "resource 2 or none", "- mineral - NO_CHOICE" },
    };

    /// <summary>
    /// Each phrase follows a yes/no question whose cards must not linger: "members 1 2 4" has to
    /// end as "- dad mom daughter", with YES and NO gone from the last two places.
    /// </summary>
    [Theory]
    [MemberData(nameof(Placements))]
    public void Every_question_has_its_places_whatever_was_asked_before(string question, string cards)
    {
        using var game = Open();
        Row.SetYesNoCards(null, null);
        Ask(question);
        Assert.Equal(cards, Cards);
        Assert.Equal((false, false), (Accept.Interactable, Row.AcceptChoice()));
    }

    /// <summary>
    /// The first word of the phrase picks the setter, its digits say which options are filled, and
    /// a closing "or none" adds the card for no choice. Options without their digit go in as null,
    /// so "items 2 4 or none" passes null, food, null, kettle and true.
    /// </summary>
    static void Ask(string question)
    {
        bool At(int place) => question.Contains(place.ToString(System.Globalization.CultureInfo.InvariantCulture));
        T? Is<T>(int place, T option) where T : class => At(place) ? option : null;
        bool orNone = question.EndsWith("or none", StringComparison.Ordinal);
        switch (question.Split(' ')[0])
        {
            case "yes/no": Row.SetYesNoCards(null, null); break;
            case "members":
                Row.SetCharacterCards(Is(1, Member("dad")), Is(2, Member("mom")), Is(3, Member("son")), Is(4, Member("daughter"))); break;
            case "attributes":
                // The first argument is the one whose attributes are asked for and no option
                // itself, so "attributes" without digits still counts as a question without
                // options.
                Row.SetCharacterCards(Member("dad"), Is(1, Attribute("str")), Is(2, Attribute("agl")), Is(3, Attribute("int")), null);
                break;
            case "items":
                Row.SetItemCards(Is(1, Item<IItem>("water")), Is(2, Item<IItem>("food")), Is(3, Item<IItem>("rope")),
                    Is(4, Item<IItem>("kettle")), orNone); break;
            case "actions": Row.SetSpriteCards(Is(1, Action("a")), Is(2, Action("b")), null, Is(4, Action("wood"))); break;
            // The third option is built without arguments instead of being null. It has to count
            // as empty too, since "resource 2" leaves the third card off.
            case "resource": Row.SetResourceCards(false, null, Is(2, Some("mineral", 1)), new(), orNone); break;
        }
    }

    [Theory]
    [InlineData("members", "You're not setting any character in Choose Character type event. Fallbacks to no character event")]
    [InlineData("attributes", "You're not setting any character in Choose Character type event. Fallbacks to no character event")]
    [InlineData("items or none", "You're not setting any item in Choose Item type event. Fallbacks to no choice event")]
    [InlineData("actions", "You're not setting any sprite choice in Choose Sprite type event. Fallbacks to no choice event")]
    [InlineData("resource or none", "You're not setting any resource in Choose Resource type event. Fallbacks to no choice event")]
    public void A_question_without_options_can_be_accepted_at_once(string question, string warning)
    {
        using var game = Open();
        Ask(question);
        Assert.Equal(("- - - -", warning), (Cards, game.Log.Last(entry => entry.Level == LogLevel.Warning).Text));
        // With nothing to pick, the row must not hold up the day: accepting works without a pick
        // and resolves the daily event.
        Assert.Equal((true, true, true), (Accept.Interactable, Row.AcceptChoice(), Day.DailyEventResolved));
    }

    [Fact]
    public void The_picked_card_leaves_the_row_and_comes_back_with_the_next_pick()
    {
        using var game = Open();
        var (p, q, s) = (Member("dad"), Member("mom"), Member("son"));
        // The null closes up and leaves no gap, so mom stands at index 2 and son at index 3.
        Row.SetCharacterCards(p, q, null, s);
        Assert.Equal("- dad mom son", Cards);
        var cards = Row.ChoiceCards;

        Row.SetCurrentChoice(cards[2]);
        Assert.Equal((true, false, true), (q.RuntimeData.Locked, cards[2].Visible, Accept.Interactable));
        Row.SetCurrentChoice(cards[3]);
        // Changing the pick has to undo the first one completely: mom is unlocked and her card
        // returns as son's goes.
        Assert.Equal((false, true, true, false), (q.RuntimeData.Locked, s.RuntimeData.Locked, cards[2].Visible, cards[3].Visible));
        Assert.Equal((true, true), (Row.AcceptChoice(), Day.DailyEventResolved));

        Row.SetCurrentChoice(null);
        // The pick can be dropped even after it was accepted. Son is unlocked, and the next accept
        // is refused.
        Assert.Equal((false, true, null, false), (s.RuntimeData.Locked, cards[3].Visible, Row.GetPlayerChoice(), Row.AcceptChoice()));
    }

    /// <summary>What a card reserves, and which ways of losing the pick give it back.</summary>
    [Theory]
    [InlineData("members 1", "withdrawn", true)]
    [InlineData("members 1", "day over", true)]
    [InlineData("members 1", "row emptied", true)]
    [InlineData("items 1", "day over", true)]
    [InlineData("actions 4", "day over", true)]
    [InlineData("resource", "withdrawn", true)]
    [InlineData("resource", "day over", false)]
    [InlineData("resource", "row emptied", false)]
    public void A_reservation_is_given_back_once(string question, string end, bool given)
    {
        using var game = Open();
        Item<IItem>("water").Add();
        Item<IItem>("rope").Add();
        var store = The<PlayerResources>("playerResource_store");
        // One unit is exactly what the card asks for, so a single reservation empties the store
        // and IsFree can tell whether it is still held.
        store.SetResource(The<Resource>("resource_power"), 1);
        bool IsFree() => question.Split(' ')[0] switch
        {
            "members" => Member("dad").CanLock(),
            "items" => Item<IItem>("water").IsLockable(),
            "actions" => Item<IItem>("rope").IsLockable(),
            _ => store.CanLock(Some("power", 1)),
        };
        // Reserves everything in somebody else's name, so that a second release by the card would
        // show as free again.
        void Take()
        {
            Member("dad").Lock();
            Item<IItem>("water").Lock();
            Item<IItem>("rope").Lock();
            store.Lock(Some("power", 1));
        }
        // An older question has left somebody on the card.
        Row.SetCharacterCards(null, null, null, Member("mom"));
        if (question == "resource") Row.SetResourceCards(true, null, null, Some("power", 1), false);
        else Ask(question);
        var card = Row.ChoiceCards.First(one => one.Enabled);
        // UnlockChoice is not told which row is meant, so the row has to be registered as the
        // current one before the "day over" ending.
        MurrelEventManager.SetCurrentChoiceCardsController(Row);
        // Mom is left over from the older question and isn't picked now. Her lock is another's and
        // must outlive both endings.
        Member("mom").Lock();

        Row.SetCurrentChoice(card);
        Assert.False(IsFree());
        End();
        // Resources come back only when the pick is withdrawn; members and items are also freed by
        // the other endings.
        Assert.Equal(given, IsFree());

        Take();
        End();
        Assert.False(IsFree());
        Assert.False(Member("mom").CanLock());

        void End()
        {
            if (end == "withdrawn") Row.SetCurrentChoice(null);
            else if (end == "day over") MurrelEventManager.UnlockChoice();
            else Row.SetAllCardsDisabled();
        }
    }

    /// <summary>
    /// Somebody else may have taken the last of it since the cards were laid out. Their part is not given back with the pick.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_card_gives_back_only_what_it_got(bool asAction)
    {
        using var game = Open();
        var soup = Item<ConsumableRemedium>("food");
        // Somebody else plans 1 of these 1.5 units below, which leaves 0.5, less than the unit the
        // soup action needs. After picking and withdrawing, the plan must stand at 1 again; giving
        // back more than the card got would push it lower.
        soup.RuntimeData.Amount = 1.5f;
        if (asAction) Row.SetSpriteCards(Action("soup"), null, null, null);
        else Ask("items 2");
        soup.Lock(1);
        Row.SetCurrentChoice(Row.ChoiceCards[3]);
        Row.SetCurrentChoice(null);
        Assert.Equal(1, soup.RuntimeData.PlannedConsumption);
    }

    [Fact]
    public void Only_who_and_what_is_free_can_be_picked()
    {
        using var game = Open();
        Member("mom").Lock();
        Member("son").RuntimeData.AddStatus(Status("onexpedition"));
        Ask("members 1 2 3");
        Row.RefreshCardsController();
        // The first card is empty, so these are dad, mom and son: mom is locked and son has the
        // expedition status.
        Assert.Equal([true, false, false], Row.ChoiceCards.Skip(1).Select(card => card.Interactable));

        var store = The<PlayerResources>("playerResource_store");
        store.SetResource(The<Resource>("resource_power"), 5);
        Row.SetResourceCards(true, Some("power", 2), Some("power", 5), Some("power", 6), true);
        // This reserves 2 of the 5 units and leaves 3. A change of pick frees those 2 again, so
        // the option for 5 is within reach, while the one for 6 would need 4 more and is barred.
        Row.SetCurrentChoice(Row.ChoiceCards[0]);
        Row.RefreshCardsController();
        // Going over from 2 to 5 takes 3 more.
        Assert.Equal([true, false, true], Row.ChoiceCards.Skip(1).Select(card => card.Interactable));
    }
}
