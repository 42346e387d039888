/*
 * Tests the contents of a journal page apart from the journal's controls: how a text fills its
 * parameters, what survives saving and continuing, and in which order a page is read. Each test
 * opens a game with a few small assets and texts of its own, builds contents with Text and Group,
 * and files them on Page. SaveAndContinue then replaces the state with the restored one, after
 * which Page has to be asked again for its contents. Errors are claimed with ExpectError once the
 * step that reports them is over.
 */
using Ostrel.Tolvane;
using static MurrelKovrel.Tests.Survival.Shelter;

namespace MurrelKovrel.Tests.Events;

public class JournalContentTests
{
    /// <summary>
    /// The numbers in brackets count from zero: {[1]} is the second number, and {[TERM_1]} the
    /// second term. A form such as {[0|yes/no]} uses the value of a number to choose among the
    /// options.
    /// </summary>
    static readonly (string, string)[] Files =
    [
        ("assets/test.json", """
            { "page": { "type": "JournalContentsList", "_guid": "page", "_saveEvent": "channels/run" },
              "cat": { "type": "TextJournalGroupId", "_guid": "group_test" }, "dog": { "type": "TextJournalGroupId",
                "_guid": "group_other" },
              "knock": { "type": "FunctionActionCondition", "_guid": "act_test" } }
            """),
        ("texts/English/test.json", """
            { "test/who": "{[CHARACTER_NAME]}: {[ITEM_NAME]}", "test/number": "{[1]}", "test/option": "{[0|yes/no]}", "test/far": "{[2]}",
              "test/options": "{[1|a/b]}",
              "test/away": "{[EXPEDITION_CHARACTER_FULL_NAME]} took {[EXPEDITION_CHARACTER_SEX|her/his]} hat",
                "test/sex": "{[EXPEDITION_CHARACTER_SEX|her]}",
              "test/term": "{[TERM_1]}", "test/terms": "{[TERM_2]}", "test/one": "one", "test/two": "two" }
            """),
    ];

    static TestGame Open()
    {
        return TestGame.Open(files: Files);
    }

    /// <summary>
    /// Looked up at each use, so that it also serves after a restore.
    /// </summary>
    static JournalContentsList Page => Assets.Get<JournalContentsList>("test/page");
    static TextJournalGroupId Group(string name) => Assets.Get<TextJournalGroupId>("test/" + name);
    /// <summary>
    /// Puts "test/" before the term, which therefore has to be a key of the text file above.
    /// </summary>
    static TextJournalContent Text(string term, int priority = 0, TextJournalGroupId? group = null) =>
        new(new LocalizedText("test/" + term), priority) { GroupId = group };

    /// <summary>A text, and what it reads with dad, a rope and the numbers 1 and 7; an error where a parameter has no value.</summary>
    [Theory]
    [InlineData("who", "{dad}: {rope}", null)]
    [InlineData("number", "7", null)]
    [InlineData("option", "no", null)]
    [InlineData("far", null, "This term test/far is trying to set int variable 2 which was not provided in node")]
    [InlineData("options", null, "This term test/options is trying to set option 7 which was not provided in node")]
    [InlineData("away", "{mom} took her hat", null)]
    [InlineData("sex", null, null)]
    [InlineData("term", "two", null)]
    [InlineData("terms", null, "This term test/terms is trying to set term 2 which was not provided in node")]
    public void Parameters_speak_of_what_the_text_was_given(string term, string? reads, string? error)
    {
        using var game = Open();
        var text = Text(term);
        text.Characters = [Member("dad"), Member("mom")];
        text.Items = [Item<IItem>("rope")];
        // Number 0 has the value 1, so {[0|yes/no]} reads "no". Number 1 has the value 7, for
        // which {[1|a/b]} has no option, and {[2]} goes beyond the list.
        text.LocalVariablesInts = [1, 7];
        text.ExpeditionCharacter = Member("mom");
        text.Terms = [new("test/one"), new("test/two")];
        // Reading the text fills in the parameters and reports what is missing, so it has to come
        // before ExpectError.
        string found = text.Text;
        if (error is not null) game.ExpectError(error);
        // A parameter that cannot be filled stays in the text with its bracket. The term "sex"
        // gives one option where "away" gives two, and it stays unfilled without an expected
        // error.
        if (reads is null) Assert.Contains("[", found);
        else
            Assert.Equal(reads.Replace("{dad}", Member("dad").StaticData.Name.Text).Replace("{mom}", Member("mom").StaticData.FullName)
                .Replace("{rope}", Item<IItem>("rope").BaseStaticData.Name.Text), found);
        // Nothing of it is left for the texts of others.
        Assert.Contains("[", Texts.Get("test/who"));
        Assert.Contains("[", Texts.Get("test/number"));
    }

    /// <summary>
    /// A list that was never set is reported in other words than one that is too short, as in the
    /// test above.
    /// </summary>
    [Theory]
    [InlineData("number", "int variable 1 but Variables connection is not connected in node.")]
    [InlineData("term", "term 1 but Terms connection is not connected in node")]
    public void A_text_without_lists_says_what_is_not_connected(string term, string error)
    {
        using var game = Open();
        var text = Text(term);
        // Only the traveller is set; the lists of numbers and terms are left as they were created.
        text.ExpeditionCharacter = Member("mom");
        Assert.Contains("[", text.Text);
        game.ExpectError($"This term test/{term} is trying to set {error}");
    }

    [Fact]
    public void Everything_on_a_page_comes_back_after_continue()
    {
        using var game = Open();
        var who = Text("who", 3, Group("cat"));
        (who.Characters, who.Items, who.LocalVariablesInts) = ([Member("mom"), null, Member("dad")], [Item<IItem>("rope")], [4]);
        // Nine contents of different kinds. Quotes and braces in the plain text would show if
        // saving did not escape them, and the empty slots show what becomes of nulls.
        foreach (JournalContent content in new JournalContent[]
        {
            who, new TextJournalContent("As it stands: {\"a\", 'b'}", -2),
            new TextIconJournalContent(Item<IItem>("food").BaseStaticData.IconTerm, 3, ETextIconContentType.ADDITION, 0),
            new SpriteJournalContent(Member("dad").StaticData.Icons.JournalIcon, ESpriteAlign.CENTER, 1),
            new YesNoChoiceJournalContent(), new ItemChoiceJournalContent([null, Item<IItem>("food"), null, Item<IItem>("rope")]),
            new CharacterChoiceJournalContent([Member("dad"), null, null, null], new("test/one")),
            new SpriteChoiceJournalContent([Assets.Get<BaseActionCondition>("test/knock"), null, null, null]),
            new GoalJournalContent(new Goal(), false, true, 0) { CheckmarkIndex = 2 },
        }) Page.AddJournalContent(content);

        // Nobody looks at the page, and the run is saved again.
        string saved = SaveAndContinue();
        // Saving the restored state has to give the same string, so a value lost or changed on the
        // way would show even if no line below asks for it.
        Assert.Equal(saved, SaveAndContinue());

        var restored = Page.GetSortedJournalContents();
        Assert.Equal(9, restored.Count);
        var text = (TextJournalContent)restored[0];
        Assert.Equal(("test/who", Group("cat"), 3, 0, ETolvaneEventPhase.NONE),
            (text.Term.Term, text.GroupId, text.DisplayPriority, text.DisplayOrder, text.EventPhase));
        // The empty place between the two is dropped, and their order is kept.
        Assert.Equal([Member("mom"), Member("dad")], text.Characters!);
        Assert.Contains(restored, one => one is TextJournalContent { Text: "As it stands: {\"a\", 'b'}" });
        Assert.Equal([Item<IItem>("food"), Item<IItem>("rope")], restored.OfType<ItemChoiceJournalContent>().Single().Items);
        Assert.Equal((true, 2), restored.OfType<GoalJournalContent>().Select(goal => (goal.IsAchieved, goal.CheckmarkIndex)).Single());

        // The picture is looked for only now, and its atlas is not loaded.
        Assert.Null(restored.OfType<SpriteJournalContent>().Single().Sprite);
        game.ExpectError("Cannot find sprite dad_journal in asset bundle");
        Page.AddJournalContent(Text("one"));
        // The count of filings starts again at 0 after a restore, although nine contents are
        // already on the page. Orders can therefore repeat, which the last test builds on.
        Assert.Equal(0, Page.GetSortedJournalContents().OfType<TextJournalContent>()
            .Single(one => one.Term.Term == "test/one").DisplayOrder);
    }

    [Fact]
    public void What_speaks_of_something_the_game_no_longer_has_is_left_out()
    {
        using var game = Open();
        // These texts get the orders 0, 1 and 2, and "two" gets 3.
        foreach (string item in new[] { "food", "rope", "food" })
        {
            var text = Text("who");
            text.Items = [Item<IItem>(item)];
            Page.AddJournalContent(text);
        }
        Page.AddJournalContent(Text("two"));
        // The saved string is altered before it is loaded, so that the rope and the term "two" no
        // longer exist. The backslash is part of the search because the list is saved as escaped
        // text; without it nothing would be replaced.
        SaveAndContinue(saved => saved.Replace("item_rope\\\"]", "item_harp\\\"]").Replace("test/two", "test/three"));
        // The two texts about food remain with their old orders, and the gap at 1 is not closed.
        Assert.Equal([0, 2], Page.GetSortedJournalContents().Select(one => one.DisplayOrder));
        game.ExpectError("There is no item_harp in dictionary");
    }

    /// <summary>Contents in the order of their filing as "name priority group", and how they are read. "1*" is a picture.</summary>
    [Theory]
    [InlineData("K 5, L 10, M 5", "L K M")]
    [InlineData("X 1 cat, Z 5, q 0, Y 9 cat", "Y X Z q")]
    [InlineData("P* 10, Q* 8, T 5, U 4", "T P* Q* U")]
    [InlineData("P* 1, Q* 2", "Q* P*")]
    [InlineData("A 0 cat, B 0 dog, C 0 cat, D 0", "A C B D")]
    public void A_page_is_read_by_priority_then_filing_with_groups_in_one_block(string filed, string read)
    {
        // In the second case Y has 9 and X has 1, both in "cat": the block stands where its
        // highest priority puts it, so X comes before Z with 5. In the third, the text T goes
        // ahead of both pictures despite its lower priority; pictures alone, as in the fourth, go
        // by priority.
        using var game = Open();
        // The texts share one term, so the name of each is kept beside the object.
        var names = new Dictionary<JournalContent, string>();
        foreach (string[] words in filed.Split(", ").Select(one => one.Split(' ')))
        {
            int priority = int.Parse(words[1], System.Globalization.CultureInfo.InvariantCulture);
            // A third word names the group. Pictures need no sprite here, since only their order
            // is looked at.
            JournalContent content = words[0].EndsWith('*')
                ? new SpriteJournalContent(null, ESpriteAlign.LEFT, priority)
                : Text("one", priority, words.Length > 2 ? Group(words[2]) : null);
            names[content] = words[0];
            Page.AddJournalContent(content);
        }
        Assert.Equal(read, string.Join(' ', Page.GetSortedJournalContents().Select(one => names[one])));
    }

    /// <summary>After a restore the numbers begin anew.</summary>
    [Fact]
    public void A_group_stays_together_when_numbers_repeat()
    {
        using var game = Open();
        var contents = new List<TextJournalContent>();
        foreach (string? group in new[] { "cat", null, "dog", "cat", "dog", null })
        {
            var text = Text("one", 0, group is null ? null : Group(group));
            Page.AddJournalContent(text);
            // Filing assigns the order, so it has to be overwritten afterwards.
            text.DisplayOrder = 0;
            contents.Add(text);
        }
        // With all orders and priorities equal, a group stands where its first member was filed: 0
        // brings 3 along, 1 stands alone, 2 brings 4, and 5 comes last.
        Assert.Equal([0, 3, 1, 2, 4, 5], Page.GetSortedJournalContents().Select(one => contents.IndexOf((TextJournalContent)one)));
    }
}
