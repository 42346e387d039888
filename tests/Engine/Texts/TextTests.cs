/*
 * Checks how texts are looked up, filled with parameters and shown again when the language or a
 * provider changes. Each test opens a game with the same English and German files and then works
 * through Texts, which the providers, the events and the Localise components of that game share.
 * Answers stands in for a provider and notes what it was asked, which shows the order of the
 * questions.
 */
namespace Murrel.Tests;

public sealed class TextTests
{
    /// <summary>
    /// German leaves some texts empty and English has a malformed one, so each kind of gap can be
    /// asked for by its key.
    /// </summary>
    static readonly (string, string)[] Files =
    [
        ("texts/English/test.json", """
            { "Test/day": "Day {0}", "Test/soup": "soup", "Test/none": "", "Test/broken": "{0 {1",
              "Test/member": "{[A]} {[1|x/y]} {[EXPEDITION_Z]} {0}" }
            """),
        ("texts/German/language.json", """{ "name": "German", "code": "de" }"""),
        ("texts/German/test.json",
            """{ "Test/day": "Tag {0}", "Test/soup": "Suppe", "Test/none": "", "Test/broken": "", "Test/member": "" }"""),
    ];

    /// <summary>
    /// Returning null passes the question on to the next provider.
    /// </summary>
    sealed class Answers(string name, string? answer) : ITextParameters
    {
        public List<string> Asked { get; } = [];

        public string? GetParameterValue(string parameter)
        {
            Asked.Add(parameter);
            return parameter == name ? answer : null;
        }
    }

    [Fact]
    public void Parameters_are_answered_by_the_first_provider_that_can_and_stay_as_written_otherwise()
    {
        using var game = TestGame.Open(files: Files);
        Answers a = new("A", "{[1|x/y]}"), late = new("A", "late"), option = new("1|x/y", "y");
        Texts.Add(a);
        Texts.Add(late);
        Texts.Add(option);
        // The answer of the first provider looks like a parameter itself and stays as it is,
        // although another provider could answer it. Get leaves {0} alone, and Format fills it.
        Assert.Equal("{[1|x/y]} y {[EXPEDITION_Z]} {0}", Texts.Get("Test/member"));
        Assert.Equal("{[1|x/y]} y {[EXPEDITION_Z]} 3", Texts.Format("Test/member", 3));
        // The first provider had already answered A. Once it is removed, the question reaches this
        // one.
        Assert.DoesNotContain("A", late.Asked);
        Texts.Remove(a);
        Assert.Equal("late y {[EXPEDITION_Z]} {0}", Texts.Get("Test/member"));
    }

    [Fact]
    public void Missing_and_empty_translations_are_empty_and_malformed_ones_are_shown_as_they_stand()
    {
        using var game = TestGame.Open(files: Files);
        Assert.Equal([false, true, true, true],
            new[] { "Test/soup", "Test/none", "Test/nosuch", null }.Select(t => new LocalizedText(t).IsEmpty));
        Assert.Equal("Day 12.5", new LocalizedText("Test/day").Format(12.5));
        Assert.Equal("{0 {1", Texts.Format("Test/broken", 1));
        Assert.Equal("{0 {1", Texts.Format("Test/broken", 1));
        // The malformed text is logged as an error, which has to be expected here or the game
        // fails the test when it is disposed.
        game.ExpectError("Test/broken");
        // At most seven digits count, so 1.2345678 is rounded to 1.234568, and ten million is
        // written with an exponent.
        Assert.Equal(["0.1", "1.234568", "1E+07", "-3"], new[] { 0.1f, 1.2345678f, 1e7f, -3 }.Select(Texts.Number));
    }

    [Fact]
    public void A_switch_of_the_language_changes_every_shown_text_at_once()
    {
        using var game = TestGame.Open(files: Files);
        var canvas = Page.Canvas();
        Localise shown = Make("Test/soup"), plain = Make(""), hidden = Make("Test/soup");
        plain.Object.Get<Label>()!.Text = "Anton";
        hidden.Object.Active = false;
        int told = 0, raised = 0;
        Texts.AllLocalized += () => told++;
        plain.Localized.Add(() => raised++);

        Assert.True(Texts.Switch("German", "de"));

        // The empty term leaves "Anton" alone, though its Localized is still raised. The hidden
        // text keeps the old language until its object is active again.
        Assert.Equal(["Suppe", "Anton", "soup"], new[] { shown, plain, hidden }.Select(Text));
        Assert.Equal((1, 1), (told, raised));
        hidden.Object.Active = true;
        Assert.Equal("Suppe", Text(hidden));
        Assert.False(Texts.Switch("Klingon"));
        // The failed switch leaves German in place, and codes are compared with their case, so
        // "DE" finds nothing.
        Assert.Equal(("German", "German", null), (Texts.Language.Name, Texts.LanguageName("de"), Texts.LanguageName("DE")));

        Localise Make(string term)
        {
            var o = Page.At(canvas, "Text", 0, 0, 100, 100);
            o.Add<Label>();
            return o.Add<Localise>(l => l.Term = term);
        }

        static string Text(Localise l) => l.Object.Get<Label>()!.Text;
    }

    [Fact]
    public void A_refresh_asked_for_during_a_refresh_runs_once_more_after_it()
    {
        using var game = TestGame.Open(files: Files);
        var o = Page.At(Page.Canvas(), "Text", 0, 0, 100, 100);
        o.Add<Label>();
        var localise = o.Add<Localise>(l => l.Term = "Test/member");
        var provider = new Answers("A", "Anton");
        int shown = 0, told = 0;
        // Adding a provider asks for a refresh in the middle of one. The second pass adds the same
        // provider again, which must not lead to a third.
        localise.Localized.Add(() => { shown++; Texts.Add(provider); });
        Texts.AllLocalized += () => told++;

        Texts.Refresh();

        // Both passes raise Localized, but AllLocalized is told once, after the last. Show raises
        // nothing when the text has not changed.
        Assert.Equal((2, 1), (shown, told));
        Assert.StartsWith("Anton", o.Get<Label>()!.Text);
        localise.Show();
        Assert.Equal(2, shown);
    }

    [Theory]
    [InlineData("de", "German")]
    [InlineData("fr", "English")]
    public void The_game_begins_in_the_language_of_the_device_if_it_can(string device, string expected)
    {
        // Danish comes first in the list and its code also begins with "d", so neither its place
        // nor a shared letter may decide. French is not there and falls back to English.
        using var game = TestGame.Open(files: [("texts/Danish/language.json", """{ "name": "Danish", "code": "da" }"""), .. Files],
            prepare: _ => App.Language = device);
        Assert.Equal(expected, Texts.Language.Name);
    }

    [Fact]
    public void A_localised_text_is_saved_with_its_flags_and_a_plain_term_in_content_files()
    {
        const string saved = """{"mTerm":"Test/soup","mRTL_IgnoreArabicFix":true,"mRTL_MaxLineLength":7,"mRTL_ConvertNumbers":"""
            + """false,"m_DontLocalizeParameters":true}""";
        using var game = TestGame.Open(files: Files);
        var text = Records.Read<LocalizedText>(saved);
        Assert.Equal("soup", text.Text);
        // Writing has to give back the same characters, with fields in the same order. A default
        // value is written with an empty term, not null.
        Assert.Equal(saved, Records.Write(text));
        Assert.Equal("""{"mTerm":"","mRTL_IgnoreArabicFix":false,"mRTL_MaxLineLength":0,"mRTL_ConvertNumbers":"""
            + """false,"m_DontLocalizeParameters":false}""", Records.Write(default(LocalizedText)));
    }
}
