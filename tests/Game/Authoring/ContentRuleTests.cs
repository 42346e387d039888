/*
 * Checks what the content check refuses and, in one case, what it must accept. Most rules are rows
 * of a theory: each names a file, a passage in it, what replaces the passage, and words that the
 * message has to hold. The method builds the whole text of the changed file and hands it to
 * FaultyContent.IsRefused with those words. The last test gives a list of such changes to the same
 * helper, and the first asks FaultyContent.Told for an empty answer. Nothing is played here; the
 * content is just checked.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Core;

/// <summary>
/// The rows quote the real content, with its spaces and line breaks, so an edit to a quoted passage
/// has to be made here too. Some messages carry a line, such as "evt_drip.json:12" and
/// "sale.json:4", and change as soon as lines are added above that place. Others hold numbers from
/// the content: "needs 10 pieces" but "has 9" follows from taking one piece out of a text. A
/// reworded message in the check also has to be carried into its row.
/// </summary>
public class ContentRuleTests
{
    /// <summary>
    /// The text node led to the end and now leads to a new node, which calls the same function
    /// again. That is accepted, while a flow that runs in a ring among the nodes of one graph is
    /// refused, as the row for evt_drip.json shows. The old passage closes its node with a brace
    /// and the new one adds a comma, so that the added node follows in the same list.
    /// </summary>
    [Fact]
    public void A_function_may_call_itself() =>
        Assert.Equal("", FaultyContent.Told(Survival.Shelter.Changed(("graphs/functions/sits_up.json",
            "\"_text\": \"fn_sits_up/inspector\", \"to\": \"end\" }",
            "\"_text\": \"fn_sits_up/inspector\", \"to\": \"again\" },"
            + "{ \"id\": \"again\", \"type\": \"ExecuteFunctionNode\", \"_nodeFunction\": \"functions/sits_up\", \"to\": \"end\" }"))));

    /// <summary>One thing made wrong, and what is said about it.</summary>
    [Theory]
    // Scenes.
    [InlineData("templates/startup/game.json", "\"_scavangeSceneName\": \"scavenge_house_1\"",
        "\"_scavangeSceneName\": \"scavenge_house_9\"",
        "There is no scene \"scavenge_house_9\".")]
    [InlineData("templates/startup/game.json", "\"_menuSceneName\": \"MainMenu\"", "\"_menuSceneName\": \"Opening\"",
        "The pictures of the menu go with a scene called \"MainMenu\".")]
    [InlineData("templates/startup/game.json", "\"_menuSceneName\"", "\"_survivalSceneName\": \"Loading\", \"_menuSceneName\"",
        "The pictures of the shelter go with a scene called \"Survival\".")]
    [InlineData("scenes/Scavenge_start.json", "", "{}", "would be shown before it is ready")]
    [InlineData("scenes/houses/Cottage.json", "", "{}",
        "The name of a house holds \"scavenge\", \"tutorial\" or \"challenge\" in small letters.")]
    [InlineData("scenes/tutorial_page.json", "", "{}", "Only houses, in content/scenes/houses/, may hold")]
    // Endings.
    [InlineData("assets/ending.json", "{ \"_line\": \"end_line/others\", \"_cause\": \"end_reason/others\", \"_left\": \"end_reason/alive\" },",
        "", "The run could end with \"end_line/others\", and nobody could say why.")]
    [InlineData("graphs/endings/end_coach.json", ", \"_cause\": \"end_reason/coach\"", "", "could not say what has ended it.")]
    // Roads out.
    [InlineData("graphs/events/coat/open.json", "\"month/var_sides\"", "\"month/var_roads\"",
        "This opens a road out of which the book knows nothing.")]
    [InlineData("assets/roads.json", ",\n          { \"_reached\": \"roads/relief 5\", \"_stands\": [{ \"_text\": \"roads/relief van\" }] }", "",
        "The road comes to step 5, and roads/out has texts for 4.")]
    [InlineData("assets/roads.json", "{ \"_text\": \"roads/relief van\" }", "", "Step 5 of goal_relief needs a \"_reached\"")]
    [InlineData("assets/roads.json", "{ \"_if\": \"Next\", \"_text\": \"roads/complaint next\" }, { \"_text\"",
        "{ \"_if\": \"Next\", \"_text\"", "Step 3 of goal_noise needs a \"_reached\"")]
    [InlineData("assets/roads.json", "{ \"_text\": \"roads/coach counts drawn\" }", "", "goal_coach needs a text without \"_if\" in its \"_announced\"")]
    [InlineData("assets/roads.json", ", { \"_text\": \"roads/coach seats\" }", "",
        "goal_coach needs a text without \"_if\" in its \"_lacking\"")]
    [InlineData("assets/roads.json", "{ \"_if\": \"Waits\"", "{ \"_if\": \"Sleeps\"", "The book asks here for \"Sleeps\"")]
    [InlineData("assets/roads.json", "\"_way\": \"Relief\"", "\"_way\": \"Balloon\"", "The book asks here for \"Balloon open\"")]
    // Numbers in texts.
    [InlineData("assets/events/coach.json", "\"_output\": \"Taken\"", "\"_output\": \"Free\"",
        "events/coach/seats has no whole number \"Free\" among its outputs.")]
    [InlineData("assets/events/coach.json", "\"_parameter\": \"SEATS\"", "\"_parameter\": \"PLACES\"",
        "]}, which nothing fills.")]
    [InlineData("texts/English/roads.json", "the coach has {[SEATS|", "the coach has {[SEAT|",
        "which nothing fills. Did you mean \"SEATS\"?")]
    [InlineData("texts/English/roads.json", "seven of/all of/", "all of/", "needs 10 pieces with \"/\" between them, but has 9.")]
    [InlineData("assets/events/coach.json", "\"_largest\": 9, ", "", "NumberInTexts needs \"_largest\".")]
    // The page of a question.
    [InlineData("texts/English/tins.json", "We have passed her parcel through.",
        "What had come down for next door went through the hole first.",
        "Up to 9 lines stand above \"with?\", and its cards leave 8")]
    [InlineData("graphs/events/everyday/evt_drip.json", "\"_text\": \"evt_drip/drip_again\", \"to\": \"with?\"",
        "\"_text\": \"evt_drip/drip_again\", \"to\": \"again?\"", "evt_drip.json:12: The flow goes in a ring")]
    // Saves.
    [InlineData("assets/channels.json", "\"_dataTag\": \"GlobalGameData\"", "\"_dataTag\": \"Run\"", "The file \"Run\" already belongs to")]
    [InlineData("assets/channels.json", "\"_dataTag\": \"GlobalGameData\"", "\"_dataTag\": \"../global\"",
        "\"../global\" is no name for a file.")]
    [InlineData("assets/channels.json", "\"_dataTag\": \"GlobalGameData\"",
        "\"_objectsReferenceList\": \"run/run_registry\", \"_dataTag\": \"GlobalGameData\"", "uses this list too")]
    [InlineData("assets/channels.json", "\"_saveVersion\": 4", "\"_saveVersion\": 3", "What is saved of a run is version 4.")]
    [InlineData("templates/startup/storage.json", "\"channels/global\", ", "", "No StorageDataManager has this channel")]
    [InlineData("templates/stats.json", "\"name\": \"Stats\"", "\"name\": \"Stats: all\"",
        "\"MB_StatsManager_Stats: all\" names it in save files")]
    // Packs.
    [InlineData("assets/packs.json", "\"_name\": \"menu\"", "\"_name\": \"common\"", "\"common\" is already in the pack \"Common\"")]
    [InlineData("assets/packs.json", "[{ \"_name\": \"scavenge\", \"RelativePath\": \"/bundles\" }]", "[]",
        "The pack \"Scavenge\" needs a bundle")]
    [InlineData("assets/packs.json", "\"_name\": \"menu\", \"RelativePath\": \"/bundles\"",
        "\"_name\": \"menu\", \"RelativePath\": \"bundles\"", "The path to a bundle begins with \"/\".")]
    [InlineData("assets/packs.json", "\"_name\": \"menu\"", "\"_name\": \"manu\"", "There is no file \"manu\" in content/bundles.")]
    [InlineData("assets/packs.json", "\"_name\": \"menu\"", "\"_name\": \"menu\", \"Variants\": [\"high\"]",
        "Among the variants is no \"low\"")]
    // Splash and posters.
    [InlineData("scenes/Opening.json", "\"_backgroundMusic\"", "\"_allowClickAway\": false, \"_backgroundMusic\"",
        "Nothing ends this splash")]
    [InlineData("assets/loading.json", "\"_posters\": [\"loading/provisions\"", "\"_posters\": [\"loading/seated\"",
        "loading/seated is no LoadingScreen")]
    [InlineData("assets/loading.json", "\"_posterImage\": \"common/tins\", ", "", "loading/provisions has no picture.")]
    [InlineData("assets/loading.json", "\"_posterImage\": \"loading/sheets/chair\"", "\"_posterImage\": \"common/tins\"",
        "loading/seated would be shown before its picture is loaded")]
    [InlineData("templates/loading/sheet.json", "{ \"type\": \"Localise\" }] },\n    { \"name\": \"Rule\"",
        "{ \"type\": \"Localise\", \"term\": \"Menu/dad\" }] },\n    { \"name\": \"Rule\"",
        "The label has the term \"Menu/dad\" of its own")]
    // The menu and the pause.
    [InlineData("templates/menu/settings.json", "[\"en\"", "[\"en\", \"fr\"", "there must be as many of each")]
    [InlineData("templates/menu/settings.json", "[\"en\"", "[\"fr\"", "The enabled languages are ")]
    [InlineData("program.json", "\"name\": \"Simple\"", "\"name\": \"Plain\"", "are Fast, Plain, Good")]
    [InlineData("templates/menu/room.json", ", \"profile\": \"grading/menu_now\"", "", "no PostEffects with a profile")]
    [InlineData("templates/menu/settings.json", "\"grading/shelter\",", "", "grading/shelter is missing from a gamma list")]
    [InlineData("templates/menu/tube.json", "\"#tutorial\", \"#records\"", "\"#tutorial\"", "shows a screen that is not in _screens")]
    [InlineData("scenes/MainMenu.json", "[\"#launcher.ExitGame\"]", "[]", "\"Leave\" leads nowhere")]
    [InlineData("templates/menu/tube.json", "\"name\": \"Key 1\", \"id\": \"key_1\", \"set\": {",
        "\"name\": \"Key 1\", \"id\": \"key_1\", \"set\": { \"Button.clicked\": [[\"#screens.ShowScreen\", \"#first\"]],",
        "none may change the screen")]
    [InlineData("templates/menu/controls.json", "\"#mouse\", \"#pad\"]", "\"#mouse\"]", "there must be as many of each")]
    [InlineData("templates/menu/controls.json", "\"KEYBOARD_MOUSE\", \"KEYBOARD\", \"MOUSE_ONLY\"",
        "\"GAMEPAD\", \"GAMEPAD\", \"GAMEPAD\"", "the panel needs another mode")]
    [InlineData("templates/menu/controls.json", "\"#row._actionId\": 14", "\"#row._actionId\": 2", "binds nothing to action 2")]
    [InlineData("scenes/MainMenu.json", "{ \"template\": \"menu/room\"",
        "{ \"template\": \"pause/menu\" }, { \"template\": \"menu/room\"", "second PauseMenuControl")]
    [InlineData("templates/pause/house.json", "\"SetMenuState\", \"GameState\": \"GamePlay\"", "\"CanvasGroup\"", "cannot be paused")]
    [InlineData("motion/pause/menu.json", "SetTimeScaleToZero", "PlaySound", "calls SetTimeScaleToZero")]
    [InlineData("motion/menu/flier_goose.json", "NotifyAnimationEnded", "PlaySound", "calls NotifyAnimationEnded")]
    [InlineData("scenes/MainMenu.json", "\"_scavengeSetup\": \"house/setups/scavenge\", ", "", "_scavengeSetup")]
    // Sound.
    [InlineData("templates/startup/game.json", "\"bus:/Master/Animation\"", "\"bus:/Master/Cartoon\"",
        "There is no bus \"bus:/Master/Cartoon\".")]
    [InlineData("scenes/MainMenu.json", "{ \"type\": \"SetMenuState\"",
        "{ \"type\": \"OnClickSoundSlotSetter\" }, { \"type\": \"SetMenuState\"", "Without a _soundPlayer nothing is set")]
    // Counters.
    [InlineData("assets/records.json", "\"TestsMade\", ", "", "\"TestsMade\" is missing and would never be counted.")]
    [InlineData("assets/records.json", "\"TestsMade\", ", "\"TestsMade\", \"TestsMade\", ", "\"TestsMade\" is declared twice.")]
    [InlineData("assets/flags.json", "{\n", "{ \"moon\": { \"type\": \"PlanetDeck\", \"_guid\": \"moon\" },\n",
        "\"moon_dst_discovered\" is missing")]
    // The shelter with keys or a gamepad, and texts for whatever is played with.
    [InlineData("templates/shelter/furniture.json", "{ \"type\": \"TextTooltipContent\", \"_textTerm\": \"Shelter/stove\" },", "",
        "The selection would stop here, and nothing says where it is")]
    [InlineData("templates/shelter/chair.json", "\"template\": \"shelter/spot\"", "\"name\": \"Cushion\"", "Only the mouse can read this tooltip")]
    [InlineData("texts/English/shelter.json", "The fan. ", "Click the fan. ", "\"Click\" is said to everybody")]
    // What the journal remembers, and looks.
    [InlineData("templates/journal/cards.json", "[\"#first\", ", "[", "A row has 4 cards, and this one has 3.")]
    [InlineData("assets/journal.json", "{ \"_type\": \"SPRITE\", \"_displayer\": \"journal/entries/picture\" },", "",
        "Contents of the kind SPRITE have no widget.")]
    [InlineData("templates/journal/rations/helping.json", "\"changed\"", "\"edited\"", "has to call OnValueChange of its RationingToggle.")]
    [InlineData("templates/journal/entries/yes_no.json", ", \"#widget.OnAnswered\"", "", "or \"next\" stays locked.")]
    [InlineData("templates/journal/book.json", "\"#action#page\", \"#sending#page\"]", "\"#action#page\"]",
        "No tab leads to the page \"Sending\".")]
    [InlineData("templates/journal/pages/rations.json", "\"#mom#place\", ", "", "mom has no column on the page \"Rations\".")]
    [InlineData("templates/journal/doodles.json", ", \"Image.sprite\": \"doodles/ball\"", "", "vid_doodle_ball has no picture")]
    [InlineData("assets/journal.json", "\"doodles/vid_doodle_ball\",", "\"doodles/vid_doodle_alone\",",
        "vid_doodle_ball has no share of the page in journal/doodle_heights")]
    [InlineData("graphs/functions/journal/outlook.json", "\"Output\"", "\"Line\"", "has no text \"Output\" among its outputs.")]
    [InlineData("graphs/events/coat/evt_coat.json", "\"_choice2\"", "\"_choice4\"", "Choice 4 follows a gap.")]
    [InlineData("texts/pen.json", "M1 16L1 0Q4 11 7 10T10 0", "M1 16L1", "The path of \"h\" cannot be read.")]
    [InlineData("texts/English/journal.json", "Day {0}", "Day", "has no {0}, where the number of the day stands.")]
    [InlineData("texts/English/journal.json", "\"history/separator\": \": \"", "\"history/separator\": \"\"",
        "Between a day and what happened stands something")]
    [InlineData("assets/skins.json", ", \"IsUnlockedVariable\": \"events/hatch/var_cat_stays\"", "",
        "Behind the first place a look needs an \"IsUnlockedVariable\".")]
    [InlineData("assets/skins.json", "\"_guid\": \"var_chair_skin\"", "\"_initialValue\": 2, \"_guid\": \"var_chair_skin\"",
        "var_chair_skin begins with 2, and skins_chair has 2 looks")]
    [InlineData("assets/trips.json", " \"_event\": \"events/trips/exp_shop\",", "", "Nobody can go to dst_shop")]
    // Four rules are as many as there is room for.
    [InlineData("assets/challenges/sale.json", "\"ini_sale/keep\"]", "\"ini_sale/keep\", \"chl_sale/description\"]",
        "sale.json:4: ms_sale has 5 rules, and the notes for guests have room for 4.")]
    [InlineData("assets/hats.json", "", "{ \"hats\": { \"type\": \"HatDataList\", \"_guid\": \"hats\", \"_hatData\": [{}, {}] } }",
        "Behind the first place a hat needs")]
    public void The_content_check_refuses(string file, string old, string wrong, string said)
    {
        // An empty old passage gives nothing to search for, so the third value is then the whole
        // file: "scenes/tutorial_page.json" consists of "{}" and nothing else. Otherwise one
        // change has to give exactly one changed file, which Assert.Single makes sure of, and its
        // full text is used. An empty third value with an old passage does not empty the file; it
        // cuts out that passage, as where "TestsMade" is taken from the counters.
        string text = old.Length == 0 ? wrong : Assert.Single(Shelter.Changed((file, old, wrong))).Text;
        // Each row is a test of its own with one changed file, so its message cannot come from the
        // fault of another row. The words are often just a part of the message, such as "calls
        // SetTimeScaleToZero", and should be long enough to point to one rule.
        FaultyContent.IsRefused(said, (file, text));
    }

    [Fact]
    public void Every_card_has_words_for_its_tag() => FaultyContent.IsRefused(
    [
        ("assets/events/coat.json", "\"_selectableTerm\": \"act_coat_soup/can\", ", "", "The card of act_coat_soup says nothing of what it does."),
        ("assets/actions.json", "\"act_listen/can\"", "\"act_listen/cna\"", "There is no English text \"act_listen/cna\"."),
        ("texts/English/actions.json", "Make a friend of it, with a tin of soup.", "", "actions.json:4: This text is empty."),
        ("assets/actions.json", ", \"_notSelectableTerm\": \"act_gong/cannot\"", "", "The card of act_gong does not say why it cannot be picked."),
        ("assets/items.json", "\"_name\": \"item_rope/name\", ", "", "The card of item_rope has no name."),
        ("assets/crew.json", "\"_name\": \"son/name\", ", "", "The card of son has no name."),
    ]);
}
