/*
 * Puts six kinds of question to the crew in a played game and follows each answer into the log.
 * Questions holds the graphs and Answers the cards expected from them, joined by the question's
 * name. A question set with Tomorrow comes up on the next day, a card is clicked and confirmed
 * with Enter, and ending the day prints the result. Cards and Emphasised read the open windows, so
 * they depend on the screen or the log being open.
 */
using static MurrelKovrel.Tests.Ship.Becalmed;
using static MurrelKovrel.Tests.Ship.Lifeboat;

namespace MurrelKovrel.Tests.Ship;

/// <summary>Every kind of question, from its graph through the teleprinter to the cards, and back.</summary>
public class QuestionTests
{
    /// <summary>
    /// Fills slots 1 and 3 and leaves a gap between them, so the second card from the left has to
    /// lead the way of "Attribute 3".
    /// </summary>
    const string Attributes = "\"_attribute1\": \"crew/attr_str\", \"_attribute3\": \"crew/attr_int\"";
    const string Items = "\"_item1\": \"ship/items/ship_kettle\", \"_item2\": \"ship/items/ship_globe\"";
    const string Members = "\"_character1\": \"ship/crew/ship_son\", \"_character2\": \"ship/crew/ship_mom\"";

    /// <summary>
    /// Each entry gives a name, the node that asks, the node that reads the answer, and the ways
    /// out of the latter. The names of these ways come back in Answers.
    /// </summary>
    static readonly (string, string)[] Questions =
    [
        YesOrNo,
        Question("talent", $"\"type\": \"DisplayChooseAttributeNode\", \"_character\": \"ship/crew/ship_dad\", {Attributes}",
            $"\"type\": \"GetAttributeResultNode\", {Attributes}", "Attribute 1", "Attribute 2", "Attribute 3", "Attribute 4"),
        Question("fee", """
            "type": "DisplayChooseResourceNode", "_useResource": true, "_resource1": { "Resource": "ship/stores/ship_power", "Amount": 2 },
            "_resource2": { "Resource": "ship/stores/ship_mineral", "Amount": 3 }
            """, "\"type\": \"GetResourceResultNode\"", "Resource 1", "Resource 2", "Resource 3", "No Choice"),
        Question("tool", $"\"type\": \"QmDisplayChooseItemNode\", {Items}",
            $"\"type\": \"QmGetItemResultOptionNode\", \"_useItem1\": false, \"_useItem2\": false, {Items}",
            "Item 1", "Item 2", "Item 3", "Item 4", "No Choice"),
        Question("who", $"\"type\": \"DisplayChooseCharacterNodeV2\", \"_callToActionTerm\": \"Console/enter\", {Members}",
            $"\"type\": \"QmGetCharacterResultNode\", {Members}", "Character 1", "Character 2", "Character 3", "Character 4", "No Choice"),
        Question("deed", "\"type\": \"DisplayChooseSpriteNode\", \"_choice1\": \"ship/calm/wave\", \"_choice2\": \"ship/calm/pour\"",
            "\"type\": \"GetSpriteResultNode\"", "Choice 1", "Choice 2", "Choice 3", "Choice 4", "No Choice"),
    ];

    /// <summary>
    /// For each card from the left: the way of the graph, the picture that the log emphasises, and the tooltip's first line.
    /// </summary>
    static readonly (string Question, (string Way, string Picture, string Tooltip)[] Cards)[] Answers =
    [
        ("whether", [("Yes", "ship_yes", "Yes"), ("No", "ship_no", "No")]),
        ("talent", [("Attribute 1", "attr_str", "The captain: Strength ("), ("Attribute 3", "attr_int", "The captain: Wits (")]),
        ("fee", [("Resource 1", "ship_power", "Atoms, loose: <color=green>2/2</color>"), ("Resource 2", "ship_mineral", "Moon gravel: "),
            ("No Choice", "ship_none", "None of these")]),
        ("tool", [("Item 1", "ship_kettle", "Kettle"), ("Item 2", "ship_globe", "Globe"), ("No Choice", "ship_none", "None of these")]),
        ("who", [("Character 1", "ship_portrait_son", "<b>Anton "), ("Character 2", "ship_portrait_mom", "<b>Livia ")]),
        ("deed", [("Choice 2", "ship_soup", "Soup"), ("Choice 1", "ship_sock", "Sock")]),
    ];

    /// <summary>
    /// Disabled cards are left out, so an index here is a place among those in use and not a slot
    /// of the graph.
    /// </summary>
    static List<ChoiceCardController> Cards => [.. Part<EventView>().Cards.ChoiceCards.Where(card => card.Enabled)];

    /// <summary>
    /// A picture counts as emphasised only at full opacity; the choices not taken have to be
    /// fainter.
    /// </summary>
    static string[] Emphasised => [.. OpenWindow!.Object.GetBelow<ChoiceSummaryEventContent>()!.Choices
        .Where(picture => picture.Object.Active && picture.Alpha == 1).Select(picture => picture.Sprite!.ObjectName)];

    [Fact]
    public void Each_card_leads_its_way_and_is_emphasised_on_the_old_page()
    {
        using var boat = Begin(Questions);
        Item<IItem>("kettle").Add();
        Item<IItem>("globe").Add();
        Stock("soup", 2);
        Store.SetResource(Resource("power"), 9);
        Store.SetResource(Resource("mineral"), 9);
        // Makes one day of each card, 14 in all, with the place counted from 0 within its
        // question.
        var days = Answers.SelectMany(kind => kind.Cards.Select((card, place) => (kind.Question, Place: place, Card: card))).ToArray();
        Tomorrow(days[0].Question);
        boat.PassDay();

        foreach (var (day, (question, place, (way, picture, tooltip))) in days.Index())
        {
            Feed();
            // The next question has to be planned before this day ends. On the last day there is
            // none to plan.
            if (day + 1 < days.Length) Tomorrow(days[day + 1].Question);
            boat.Click("Close", "Screen");
            // Only "who" has a call to action, which adds a second line to its text.
            Assert.Equal(question == "who" ? ["who?", "Enter"] : [question + "?"], Words(Thing("Content")));
            Assert.StartsWith(tooltip, boat.PointAt(Cards[place].ObjectName)[0], StringComparison.OrdinalIgnoreCase);

            // Another card first: a pick can be changed, and a second click does not withdraw it.
            boat.Click(Cards[(place + 1) % Cards.Count].Object);
            boat.Click(Cards[place].Object);
            boat.Click(Cards[place].Object);
            boat.Click("Enter");
            boat.EndDay();

            // The new day's page tells the result without the question. The question stands one
            // page back, together with the pictures.
            Assert.Contains(way, Words(OpenWindow!.Object));
            Assert.DoesNotContain(Words(OpenWindow.Object), words => words.EndsWith('?'));
            boat.Click("Back");
            Assert.Contains(question + "?", Words(OpenWindow.Object));
            Assert.StartsWith(picture, Assert.Single(Emphasised), StringComparison.Ordinal);
        }
        // Paying happens once for each resource card: 9 - 2 = 7 power and 9 - 3 = 6 mineral.
        // Changing the pick, clicking it twice and choosing nothing must cost nothing.
        Assert.Equal((7, 6),
            (Store.GetGameResourceById("ship_power")!.CurrentAmount, Store.GetGameResourceById("ship_mineral")!.CurrentAmount));
        // An answer must not leave the item or the member it used locked.
        Assert.True(Item<IItem>("kettle").IsLockable() && Crew.TrueForAll(member => member.CanLock()));
    }

    [Fact]
    public void A_card_that_cannot_be_picked_says_why_and_a_row_of_them_is_no_choice()
    {
        using var boat = Begin(Questions);
        // One unit against a price of 2, so the tooltip says 1/2 in red.
        Store.SetResource(Resource("power"), 1);
        Tomorrow("fee");
        boat.PassDay();
        boat.Click("Close", "Screen");
        Assert.Equal(["Atoms, loose: <color=red>1/2</color>"], boat.PointAt(Cards[0].ObjectName));
        boat.Click(Cards[0].Object);
        boat.Click("Close");
        // The click on the unaffordable card must not count as an answer, even when the window is
        // closed.
        Assert.False(Day.DailyEventResolved);

        Tomorrow("who");
        boat.Answer();
        boat.EndDay();
        // Members 1 and 2 are the mother and the son, the only two that "who" offers, so no card
        // is left to pick.
        Afflict(1, "onexpedition");
        Afflict(2, "onexpedition");
        boat.Click("Close", "Screen");
        Assert.StartsWith("<color=red>", boat.PointAt(Cards[0].ObjectName)[2], StringComparison.Ordinal);
        boat.Click("Enter");
        // With nothing to pick, Enter alone settles the question, and the graph then takes the way
        // "No Choice".
        Assert.True(Day.DailyEventResolved);
        Crew.ForEach(member => member.RuntimeData.CurrentStatuses.Clear());
        boat.EndDay();
        Assert.Contains("No Choice", Words(OpenWindow!.Object));
        boat.Click("Back");
        Assert.Empty(Emphasised);
    }
}
