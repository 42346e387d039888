/*
 * Checks a save channel in memory, without a file: how it gathers the records of its listeners,
 * and how it hands loaded text back to them. A load takes two steps, SetLoadedData and then
 * SendData, while CollectData yields the text that would be saved. The notes registered here are
 * found by their IDs. Loaded records outlive SendData, so a later listener still gets its own
 * until ResetGame drops them.
 */
namespace MurrelKovrel.Tests.Core;

public class SaveChannelTests
{
    static TestGame Open(string channels) => TestGame.Open(files: [("assets/test.json", channels)]);

    const string Plain = """{ "notes": { "type": "SaveEvent", "_dataTag": "notes", "_saveVersion": 3, "_useEncryption": false } }""";

    [Fact]
    public void A_file_holds_the_records_in_order_of_registration_and_its_version_last()
    {
        using var game = Open("""
            { "notes": { "type": "SaveEvent", "_dataTag": "notes", "_saveVersion": 3 },
              "bare": { "type": "SaveEvent", "_dataTag": "bare", "_addSaveFileVersion": false } }
            """);
        var notes = Assets.Get<SaveEvent>("test/notes");
        Note b = new("B"), a = new("A");
        notes.RegisterListener(b);
        notes.RegisterListener(a);
        (b.Text, a.Text) = ("two", "one");
        // B was registered first and therefore comes before A. The IDs stand without quotes, so
        // this is not plain JSON.
        Assert.Equal("""{B:{"Value":"two"},A:{"Value":"one"},SAVE_VERSION:{"Version":3}}""", notes.CollectData());

        var bare = Assets.Get<SaveEvent>("test/bare");
        // With neither a listener nor a version to write, only the closing brace is left, and
        // reading that back must not throw.
        Assert.Equal("}", bare.CollectData());
        bare.SetLoadedData("}");
        bare.SendData();
    }

    [Fact]
    public void Who_cannot_be_saved_keeps_the_last_record_of_this_game()
    {
        using var game = Open(Plain);
        var channel = Assets.Get<SaveEvent>("test/notes");
        Note loaded = new("loaded"), saved = new("saved"), fresh = new("fresh"), sound = new("sound");
        foreach (var note in (Note[])[loaded, saved, fresh, sound]) channel.RegisterListener(note);
        channel.SetLoadedData("""{loaded:{"Value":"1"}}""");
        // One note has a record from the load, one gets its first from the save below, and fresh
        // has none, so fresh is the one left out.
        channel.SendData();
        (loaded.Text, fresh.Text, saved.Text) = (Note.Unwritable, Note.Unwritable, "2");
        Assert.Equal("""{loaded:{"Value":"1"},saved:{"Value":"2"},sound:{"Value":""},SAVE_VERSION:{"Version":3}}""", channel.CollectData());
        saved.Text = Note.Unwritable;
        Assert.Contains("""saved:{"Value":"2"}""", channel.CollectData());

        // A reset forgets the remembered records. That is why saved, which kept "2" a moment ago,
        // is now missing altogether, while the others write their reset texts.
        channel.ResetGame();
        (saved.Text, sound.Text) = (Note.Unwritable, "3");
        Assert.Equal("""{loaded:{"Value":""},fresh:{"Value":""},sound:{"Value":"3"},SAVE_VERSION:{"Version":3}}""", channel.CollectData());
        // One error for each failed attempt, in the order of registration: two from the first
        // collecting, three from the second, one from the third.
        foreach (string id in (string[])["loaded", "fresh", "loaded", "saved", "fresh", "saved"]) game.ExpectError(id + " cannot be written.");
    }

    /// <summary>
    /// Braces inside a text do not count, nor does an escaped quote end it. In the second row the
    /// backslash itself is escaped, so the quote after it does end the text. An empty pair of
    /// braces is valid and holds no records.
    /// </summary>
    [Theory]
    [InlineData("""{A:{"t":"\"}{"},B:{"x":{"y":1}}}""", "A", """{"t":"\"}{"}""", "B", """{"x":{"y":1}}""")]
    [InlineData("""{A:{"t":"\\"},B:{}}""", "A", """{"t":"\\"}""", "B", "{}")]
    [InlineData("{}")]
    public void Records_are_told_apart_whatever_their_texts_hold(string text, params string[] records) =>
        Assert.Equal(records, JSONUtilities.SplitJSON(text).SelectMany(r => new[] { r.Key, r.Value }));

    /// <summary>
    /// An empty text is refused, unlike an empty pair of braces, and so is ordinary JSON with its
    /// ID in quotes.
    /// </summary>
    [Theory]
    [InlineData("""{A:{"t":"} }""")]
    [InlineData("""{"A":{"B":{}}}""")]
    [InlineData("AbCdEfGhIjKlMnOp")]
    [InlineData("")]
    public void A_text_without_a_whole_record_is_refused(string text) =>
        Assert.Throws<FormatException>(() => JSONUtilities.SplitJSON(text));

    [Fact]
    public void Whoever_registers_after_the_file_was_read_is_restored_until_the_channel_is_reset()
    {
        using var game = Open(Plain);
        var channel = Assets.Get<SaveEvent>("test/notes");
        int versionSeen = 0;
        var early = new Note("early") { Restoring = () => versionSeen = channel.SaveVersion };
        channel.RegisterListener(early);
        // Before a load the channel answers one more than the version it writes, which is 3.
        Assert.Equal(4, channel.SaveVersion);
        channel.SetLoadedData("""{early:{"Value":"a"},late:{"Value":"b"},SAVE_VERSION:{"Version":2}}""");
        channel.SendData();
        var late = new Note("late", "authored");
        channel.RegisterListener(late);
        // The version stands last in the text, yet early already saw 2 while it was being
        // restored, so the version is taken over before any record is handed out.
        Assert.Equal(("a", 2, "b"), (early.Text, versionSeen, late.Text));

        int told = 0;
        // The count is read inside the event and not after ResetGame, so the 2 also ties down when
        // the event is raised.
        channel.GameReset += () => told = late.Resets;
        channel.ResetGame();
        Assert.Equal("authored", late.Text);
        Assert.Equal(2, told);
        channel.UnregisterListener(late);
        late.Text = "changed";
        // The reset has dropped the loaded "b", so registering again gives the authored text and
        // neither "b" nor "changed".
        channel.RegisterListener(late);
        Assert.Equal("authored", late.Text);
    }

    [Fact]
    public void The_second_object_of_an_id_is_reset_and_stays_outside()
    {
        using var game = Open(Plain);
        var channel = Assets.Get<SaveEvent>("test/notes");
        Note first = new("A"), second = new("A", "authored");
        channel.RegisterListener(first);
        (first.Text, second.Text) = ("first", "second");
        // The first owner of an ID keeps it. The newcomer is reset and never collected, as
        // otherwise two records would share one ID.
        channel.RegisterListener(second);
        game.ExpectError("There is an object with this ID: A");
        Assert.Equal("authored", second.Text);
        Assert.Contains("first", channel.CollectData());
    }

    [Fact]
    public void A_damaged_record_of_somebody_who_registers_late_costs_only_that_record()
    {
        using var game = Open(Plain);
        var channel = Assets.Get<SaveEvent>("test/notes");
        channel.SetLoadedData("""{A:{"Value":"new"},B:{"Value":"new"}}""");
        // Nobody is registered yet, so both records wait in the channel.
        channel.SendData();
        Note torn = new("A", "authored") { Torn = true }, whole = new("B");
        channel.RegisterListener(torn);
        channel.RegisterListener(whole);
        game.ExpectError("A is torn.");
        // The torn note had already taken "new" before it threw. Its authored text shows that the
        // channel resets it after the failure.
        Assert.Equal(("authored", "new"), (torn.Text, whole.Text));
    }
}
