/*
 * Pins down where WordWrapper breaks a text and when the older text controls make use of it. The
 * first two tests call the wrapper itself; the others open a scene with a box, a label and one
 * older control, set the control's text and read what comes out. Line ends become | before a
 * comparison, so the expected texts hold on every platform.
 */
using Ostrel.Legacy;
using static Ostrel.Legacy.WordWrapper.EWrapAlgorithm;

namespace MurrelKovrel.Tests.Legacy;

public class WrappingTests
{
    const string Pieces = "一二三`四五`六七八九`十";

    /// <summary>
    /// Dynamic evens the lines out: at width 6 it prefers "aaa" and "bb cc" to a full "aaa bb" with
    /// a lone "cc". Greedy counts the space after each word, so "aaa bb " is 7 wide and breaks, and
    /// a first word that is too wide leaves an empty line before it. A value outside the enum gives
    /// an empty text.
    /// </summary>
    [Theory]
    [InlineData("aaa bb cccc dd", 6, Dynamic, "aaa bb |cccc |dd")]
    [InlineData("aaa bb cccc dd", 6, Greedy, "aaa |bb |cccc |dd ")]
    [InlineData("aaa bb cc ddddd", 6, Dynamic, "aaa |bb cc |ddddd")]
    [InlineData("aaaaaaaa bb", 7, Dynamic, "aaaaaaaa |bb")]
    [InlineData("aaaaaaaa bb", 7, Greedy, "|aaaaaaaa |bb ")]
    [InlineData("aa bb", 3, Dynamic, "aabb")]
    [InlineData("undivided", 3, Dynamic, "undivided")]
    [InlineData("aaa bb cccc dd", 6, (WordWrapper.EWrapAlgorithm)2, "")]
    public void Lines_break_at_delimiters(string text, int width, WordWrapper.EWrapAlgorithm algorithm, string expected) =>
        Assert.Equal(expected, new WordWrapper().WrapText(text, width, algorithm).ReplaceLineEndings("|"));

    [Fact]
    public void Latin_letters_may_count_a_third() => Assert.Equal("abcdefg一二三四|五六七",
        new WordWrapper { RecalculateLatinCharacters = true, WordSeparator = "" }.WrapText("abcdefg`一二三四`五六七", 4, '`', Dynamic)
            .ReplaceLineEndings("|"));

    /// <summary>
    /// Both the control's permission and the language setting are needed. If either is missing, the
    /// text comes through whole, with its backticks.
    /// </summary>
    [Theory]
    [InlineData("OldLabel", true, true, "一二三|四五|六七八九|十")]
    [InlineData("OldButton", true, true, "一二三|四五|六七八九|十")]
    [InlineData("OldRichLabel", true, true, "一二三|四五|六七八九|十")]
    [InlineData("OldLabel", false, true, Pieces)]
    [InlineData("OldLabel", true, false, Pieces)]
    public void Older_controls_wrap_only_when_allowed_and_the_settings_ask(string type, bool allowed, bool settings, string expected)
    {
        using var game = OpenWith(type);
        var text = Find.First<OldText>()!;
        text.CustomWordWrapAllowed = allowed;
        if (settings) Bench.Start("Language=ZH");
        text.Text = Pieces;
        text.Localize();
        Assert.Equal(expected, Find.First<Label>()!.Text.ReplaceLineEndings("|"));
    }

    [Fact]
    public void A_rich_label_leaves_tags_alone_also_one_that_is_not_closed()
    {
        using var game = OpenWith("OldRichLabel");
        Bench.Start("Language=ZH");
        // The backtick between the bold letters goes, while the one after the unclosed "<a" stays,
        // as all from there on counts as a tag.
        Find.First<OldText>()!.Text = "<b>一`二</b>三<a`b";
        Assert.Equal("<b>一二</b>三<a`b", Find.First<OldText>()!.Text);
    }

    [Fact]
    public void The_forced_cut_makes_lines_that_fit_and_ends_when_nothing_fits()
    {
        // A hundred letters without a delimiter can be divided only by the forced cut. The joined
        // lines must give the word back, and none may be wider than the box of 128. At width 3 not
        // even one letter fits, and the word stays whole.
        using var game = OpenWith("OldRichLabel");
        var (rich, label, word) = (Find.First<OldRichLabel>()!, Find.First<Label>()!, new string('m', 100));
        (rich.ForceWordwrap, rich.Text) = (true, word);
        Assert.Equal(word, string.Concat(label.Lines));
        Assert.InRange(label.PreferredWidth, 50, 128);
        (rich.Width, rich.Text) = (3, word);
        Assert.Equal(word, label.Text);
    }

    /// <summary>
    /// With two dollar signs only {{type}} is filled in, and the single braces remain JSON.
    /// </summary>
    static TestGame OpenWith(string type) => Bench.Open($$"""
        { "components": [{ "type": "Box", "size": [128, 200] }, { "type": "Label", "size": 32 }, { "type": "{{type}}" }] }
        """);
}
