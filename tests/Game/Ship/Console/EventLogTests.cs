/*
 * Checks how the day's messages are kept, shown again and put into words, along with the rule that
 * one planet is current at a time. Content goes in through the static event manager, tagged with a
 * phase, and is read back from the last page of the report panel. The page is looked up afresh on
 * each access, so the same assertions work before and after a save is loaded. The wording and
 * sprite tests need no page and question the content data directly.
 */
using MurrelKovrel.Tests.Survival;
using Ostrel.Core;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Ship;

public class EventLogTests
{
    const ETolvaneEventPhase Report = ETolvaneEventPhase.REPORT, Action = ETolvaneEventPhase.ACTION;

    static ReportPanelController Pages => Console.Part<ReportPanelController>();

    /// <summary>Below its heading.</summary>
    static List<EventContent> Page => Pages.Pages[^1].Holder.GetAllBelow<EventContent>(inactive: true)[1..];
    /// <summary>
    /// Two texts with placeholders: the first picks a word by the second number, the second prints
    /// the first number. Both carry NAME, so each line has to be filled with its own name.
    /// </summary>
    static LocalizedText Words(string term) => new(term);
    static TestGame Begin() =>
        Console.Begin(("texts/English/log.json", """{ "log/one": "NAME is {[1|out/in/up]}. ", "log/two": "{[0]} of NAME" }"""));

    [Fact]
    public void A_page_shows_the_report_again_but_not_what_was_asked_afterwards()
    {
        // Five pieces are added, but the page of the running day counts three: the two report
        // lines and the one joined later. The action text and the choice are held back.
        using var game = Begin();
        TolvaneEventManager.DisplayTextContent(Report, new(EEventContentType.TEXT, "plain"), false);
        TolvaneEventManager.DisplayTextIconContent(Report, ETextIconContentType.SUBTRACTION, 2, Shelter.Item<IItem>("water"), false);
        TolvaneEventManager.DisplayTextContent(Action, new(EEventContentType.TEXT, "later"), false);
        TolvaneEventManager.DisplayChoiceContent();
        TolvaneEventManager.DisplayTextContent(Report, new(EEventContentType.TEXT, "joined by day"), false);
        TolvaneEventManager.SetDaysChoiceForStarlog(3);
        Assert.Equal(3, Page.Count);

        // Sprites are saved by name, with empty places written as "null". The two journal pictures
        // cannot be found on loading, so both errors are announced as expected.
        Assert.Contains("\"ChoiceSprites\":[\"null\",\"null\",\"item_food_journal\",\"item_water_journal\"]", Shelter.SaveAndContinue());
        game.ExpectError("Cannot find sprite item_food_journal in asset bundle");
        game.ExpectError("Cannot find sprite item_water_journal in asset bundle");
        Assert.Equal("plain", ((TextContent)Page[0]).CurrentText);
        Assert.Equal((ETextIconContentType.SUBTRACTION, 2f, "item_water"),
            Page[1] is TextIconContent line ? (line.Type, line.Amount, line.Item!.Guid) : default);
        Assert.Equal("joined by day", ((TextContent)Page[2]).CurrentText);
        Assert.Equal(3, Page.Count);

        Console.EndDay();
        Console.Part<DayInfoController>().OnDayBackwardButtonPressed();
        // Once the day is over, its page shows the same three pieces and the two held back, with
        // the choice summary last.
        Assert.Equal(5, Page.Count);
        var choice = Assert.IsType<ChoiceSummaryEventContent>(Page[4]);
        Assert.Equal(4, choice.Choices.Count);
    }

    [Fact]
    public void Lines_fill_each_other_and_speak_of_their_numbers()
    {
        using var game = Begin();
        var content = new EventContentData(EEventContentType.TEXT, Words("log/one"), "NAME", Words("item_water/name"))
        {
            LocalVariablesInts = [5, 2]
        };
        content.AddTextLine(Words("log/two"), "NAME", Words("item_rope/name"));
        // The numbers are 5 and 2. Index 1 holds 2, which picks the third of out/in/up, and index
        // 0 prints 5. NAME becomes water in the first line and rope in the second.
        Assert.Equal($"{Words("item_water/name").Text} is up. 5 of {Words("item_rope/name").Text}", content.GetTranslatedText());
        // Filling in the values must leave the stored text alone, or the next use would show old
        // numbers.
        Assert.Equal("[0]", Texts.Get("log/two")[1..4]);
    }

    [Fact]
    public void Pictures_of_a_choice_stand_behind_the_empty_places()
    {
        using var game = Begin();
        var (a, b) = (TolvaneEventManager.YesIcon, TolvaneEventManager.NoIcon);
        // The order among the pictures is kept: a, empty, b, empty becomes empty, empty, a, b.
        Assert.Equal([null, null, a, b], new EventContentData(EEventContentType.CHOICE, [a, null, b, null]).ChoiceSprites);
    }

    [Fact]
    public void Only_one_planet_at_a_time()
    {
        using var game =
            Console.Begin(("assets/sky.json",
                """{ "near": { "type": "PlanetDeck", "_guid": "near" }, "far": { "type": "PlanetDeck", "_guid": "far" } }"""));
        var (near, far) = (Assets.Get<PlanetDeck>("sky/near"), Assets.Get<PlanetDeck>("sky/far"));
        var travel = Shelter.The<ExpeditionData>("system_expedition").RuntimeData;
        near.SetActive(true);
        // A second planet neither replaces the current one nor clears it when switched off. Only
        // the planet that holds the place can give it up.
        far.SetActive(true);
        Assert.Same(near, travel.CurrentPlanetDeck);
        far.SetActive(false);
        Assert.Same(near, travel.CurrentPlanetDeck);
        near.SetActive(false);
        Assert.True(travel.CurrentPlanetDeck == null);
    }
}
