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
        Assert.Equal("""{B:{"Value":"two"},A:{"Value":"one"},SAVE_VERSION:{"Version":3}}""", notes.CollectData());

        var bare = Assets.Get<SaveEvent>("test/bare");
        Assert.Equal("}", bare.CollectData());
        bare.SetLoadedData("}");
        bare.SendData();
    }

    [Theory]
    [InlineData("""{A:{"t":"\"}{"},B:{"x":{"y":1}}}""", "A", """{"t":"\"}{"}""", "B", """{"x":{"y":1}}""")]
    [InlineData("""{A:{"t":"\\"},B:{}}""", "A", """{"t":"\\"}""", "B", "{}")]
    [InlineData("{}")]
    public void Records_are_told_apart_whatever_their_texts_hold(string text, params string[] records) =>
        Assert.Equal(records, JSONUtilities.SplitJSON(text).SelectMany(r => new[] { r.Key, r.Value }));

    [Theory]
    [InlineData("{A:{},A:{}}")]
    [InlineData("{A:{}")]
    [InlineData("""{A:{"t":"} }""")]
    [InlineData("{A:{}}}")]
    [InlineData("{A:{}B:{}}")]
    [InlineData("AbCdEfGhIjKlMnOp")]
    [InlineData("")]
    public void A_text_that_is_no_save_file_to_its_end_is_refused(string text) =>
        Assert.Throws<FormatException>(() => JSONUtilities.SplitJSON(text));

    [Fact]
    public void Whoever_registers_after_the_file_was_read_is_restored_until_the_channel_is_reset()
    {
        using var game = Open(Plain);
        var channel = Assets.Get<SaveEvent>("test/notes");
        int versionSeen = 0;
        var early = new Note("early") { Restoring = () => versionSeen = channel.SaveVersion };
        channel.RegisterListener(early);
        Assert.Equal(4, channel.SaveVersion);
        channel.SetLoadedData("""{early:{"Value":"a"},late:{"Value":"b"},SAVE_VERSION:{"Version":2}}""");
        channel.SendData();
        var late = new Note("late", "authored");
        channel.RegisterListener(late);
        Assert.Equal(("a", 2, "b"), (early.Text, versionSeen, late.Text));

        int told = 0;
        channel.GameReset += () => told = late.Resets;
        channel.ResetGame();
        Assert.Equal("authored", late.Text);
        Assert.Equal(2, told);
        channel.UnregisterListener(late);
        late.Text = "changed";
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
        channel.SendData();
        Note torn = new("A", "authored") { Torn = true }, whole = new("B");
        channel.RegisterListener(torn);
        channel.RegisterListener(whole);
        game.ExpectError("A is torn.");
        Assert.Equal(("authored", "new"), (torn.Text, whole.Text));
    }
}
