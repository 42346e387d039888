/*
 * Checks that a slip in the JSON of an asset file gives one fault with the right line and
 * sentence. Each case is written with single quotes and a "@" at the place of the fault. The test
 * works out the expected line from that mark, turns the text into real JSON quotes, lays it over
 * assets/crew.json and lets the engine check its content.
 */
namespace Murrel.Tests;

public sealed class SyntaxSlipTests
{
    /// <summary>The slip stands in a file of assets; the line of the fault is marked by "@", which is taken out.</summary>
    [Theory]
    [InlineData("{ 'a': {\n  'type': 'Person'@\n\n  '_mood': 'CALM' } }", "A comma is missing at the end of this line.")]
    [InlineData("{ 'a': { 'type': 'Person' }@ // The first\n  'b': { 'type': 'Person' } }", "A comma is missing at the end of this line.")]
    [InlineData("{ 'a': {@ 'type': 'Person' '_mood': 'CALM' } }", "A comma is missing before '_mood'.")]
    [InlineData("{ 'a': {@ 'type': 'Person,\n  '_mood': 'CALM' } }", "The text that begins here has no closing quote.")]
    [InlineData("{ 'a': {\n  '_name': 'He says 'no'.',@\n  'type': 'Person' } }", "Write \\' for a quote inside a text.")]
    [InlineData("{ 'a': {\n  '_name': \u201cAnton\u201d,@\n  'type': 'Person' } }", "Use straight quotes.")]
    [InlineData("{ 'a': {\n  \u201e_name\u201c: 'Anton',@\n  'type': 'Person' } }", "Use straight quotes.")]
    [InlineData("{ 'a': {\n  'type': Person@ } }", "A text has to stand in quotes: 'Person'.")]
    [InlineData("{ 'a': {\n  type: 'Person'@ } }", "The name of a value has to stand in quotes, with a colon behind it.")]
    [InlineData("{ 'a': {\n  'type' 'Person'@ } }", "A colon and a value are missing behind 'type'.")]
    [InlineData("{ 'a': {\n  'type':@\n } }", "A value is missing for 'type'.")]
    [InlineData("{ 'a': {\n  '_age': 07@ } }", "07 is no number. Write it like 12, -0.5 or 1e3.")]
    [InlineData("{ 'a': {\n  '_age': 7,,@ } }", "There is a comma too many.")]
    [InlineData("{ 'a': {\n  '_name': 'C:\\data'@ } }", "Write \\\\ for a backslash inside a text.")]
    [InlineData("{ 'a': { '_friends': [\n  'crew/b' }@ }", "']' has to close the list that begins in line 1, not '}'.")]
    [InlineData("{\n  'a': {@ 'type': 'Person'\n}", "The map that begins here is never closed with '}'.", 1)]
    [InlineData("{ 'a': { 'type': 'Person' } }\n}@", "The file ends before this: a bracket too many was closed, or one too few was opened.")]
    [InlineData("@", "The file is empty. It has to begin with '{'.")]
    [InlineData("{ 'a': {\n  # Anton@\n  'type': 'Person' } }", "The name of a value has to stand in quotes, with a colon behind it.")]
    public void A_slip_of_form_is_told_where_it_was_made(string text, string sentence, int line = 0)
    {
        if (line == 0) line = text[..text.IndexOf('@')].Count(letter => letter == '\n') + 1;
        string written = text.Replace("@", "").Replace('\'', '"');
        using var engine = new Engine(new() { Headless = true, Overlay = new Dictionary<string, string> { ["assets/crew.json"] = written } });
        // Single also fails if the parser stumbles on after the slip and reports a second fault.
        var fault = Assert.Single(engine.CheckContent().Faults);
        // The sentence gets the same change of quotes as the text, so 'type' is expected as
        // "type".
        Assert.Equal(new("content/assets/crew.json", line, sentence.Replace('\'', '"')), fault);
    }
}
