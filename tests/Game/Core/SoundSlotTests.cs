/*
 * Checks that sound players take their event from a shared SoundSlot at the moment of the click,
 * and that the slot's choice goes through saving, loading and reset. Start builds a small room
 * with a button, a toggle and a gong that use one slot, and two tones an octave apart. Click works
 * a control and counts the swings of the recorded sound, so the number tells which tone was played
 * and zero means silence.
 */
namespace MurrelKovrel.Tests.Core;

public sealed class SoundSlotTests : IDisposable
{
    /// <summary>
    /// Belongs to the test object, and xUnit makes a new one for each test. Two games opened in one
    /// test share the folder, which lets the second load what the first has saved.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("murrel-slots-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    TestGame Start()
    {
        // The length of 0.1 seconds turns pitch into a countable number: 220 gives about 22 swings
        // and 440 about 44.
        static string Tone(string pitch) =>
            $$"""{ "bus": "bus:/Master/UIMenu", "play": [{ "length": 0.1, "layers": [{ "source": "sine", "pitch": {{pitch}} }] }] }""";
        var game = TestGame.Open("Room", dataFolder: _folder, files:
        [
            ("sounds/test.json", $$"""{ "event:/a": {{Tone("220")}}, "event:/b": {{Tone("440")}} }"""),
            ("assets/test.json", """
                { "run": { "type": "SaveEvent", "_dataTag": "test", "_useEncryption": false },
                  "slot": { "type": "SoundSlot", "_guid": "slot", "_saveEvent": "test/run", "_defaultSoundEventName": "event:/a" },
                  "twin": { "type": "SoundSlot", "_guid": "slot" } }
                """),
            ("scenes/Room.json", """
                { "objects": [
                  { "name": "Store", "components": [{ "type": "StorageDataManager", "SaveEventList": ["test/run"] }] },
                  { "name": "Game", "components": [{ "type": "GameManager" }] },
                  { "name": "Hand", "components": [{ "type": "HandCursor" }] },
                  { "name": "Camera", "tag": "MainCamera", "position": [0, 0, -10],
                    "components": [{ "type": "Camera", "orthographic": true }] },
                  { "name": "Gong", "position": [-5, 0, 0], "components": [{ "type": "ClickShape", "form": "Circle", "radius": 1 },
                    { "type": "OnSpriteClickedSoundPlayer", "_soundSlot": "test/slot" }] },
                  { "name": "Canvas", "components": [{ "type": "Canvas", "layer": "scene" }], "children": [
                    { "name": "Button", "components": [
                      { "type": "Box", "size": [400, 200] }, { "type": "Image" },
                      { "type": "Button", "clicked": ["#sound.PlaySound"] },
                      { "type": "OnUIClickedSoundPlayer", "id": "sound", "_soundSlot": "test/slot" }] },
                    { "name": "Toggle", "components": [
                      { "type": "Box", "size": [400, 200], "at": [0, 300] }, { "type": "Image" },
                      { "type": "Toggle", "id": "toggle", "changed": ["#toggled.PlaySound"] },
                      { "type": "OnUIToggleClickedSoundPlayer", "id": "toggled", "_toggle": "#toggle", "_soundSlot": "test/slot" }] }] }] }
                """),
        ]);
        // Saving and loading in the tests go through this storage, so it is set up before the game
        // is handed out.
        StorageDataManager.TheInstance!.Initialize(new(-1), null);
        return game;
    }

    static Vector2 Picture(SceneObject thing)
    {
        var place = Camera.Main!.ToPicture(thing.Position);
        return new(place.X, place.Y);
    }

    /// <summary>Clicks a control as the player does, and tells how often the sound swings in the tenth of a second behind it.</summary>
    static int Click(TestGame game, string control)
    {
        var target = Find.Named(control)!;
        // A control with a Box already has its position in the picture; a thing in the scene must
        // first be carried there by the camera.
        var place = target.Get<Box>() == null ? Picture(target) : new(target.Position.X, target.Position.Y);
        game.Hands.MoveTo(place.X, place.Y);
        // Lets the game notice the pointer at its new place before the button goes down.
        game.Tick();
        // Recording begins before the press, so the start of the sound isn't lost.
        var heard = game.Listen();
        game.Hands.Hold();
        game.Tick();
        game.Hands.Release();
        game.Run(0.2f);
        // Keeps every second sample, one channel of an interleaved pair. Neighbours from two
        // channels would spoil the count.
        var samples = heard.Heard.Where((_, i) => i % 2 == 0).ToArray();
        // Counts steps from below zero to zero or above, which a plain tone makes once in a
        // period.
        return samples.Zip(samples.Skip(1)).Count(pair => pair.First < 0 && pair.Second >= 0);
    }

    [Fact]
    public void A_click_plays_what_the_slot_holds_now_and_the_slot_is_saved()
    {
        // Kept outside both games, so the sounds after loading can be compared with those heard
        // before saving.
        int first, changed;
        using (var game = Start())
        {
            first = Click(game, "Button");
            Assets.Get<SoundSlot>("test/slot").SoundEventName = "event:/b";
            changed = Click(game, "Button");
            StorageDataManager.TheInstance!.Save("test", null, null);
        }
        Assert.InRange(first, 20, 24);
        Assert.InRange(changed, 41, 46);

        using (var game = Start())
        {
            StorageDataManager.TheInstance!.Load("test", null);
            // A new game starts with the slot's default, event:/a. Hearing the higher tone again
            // shows that event:/b came from the save, and the reset below brings the default back.
            Assert.Equal(changed, Click(game, "Button"));
            Assets.Get<SaveEvent>("test/run").ResetGame();
            Assert.Equal(first, Click(game, "Button"));
        }
    }

    [Fact]
    public void A_toggle_sounds_only_when_it_goes_on()
    {
        using var game = Start();
        Assert.True(Click(game, "Toggle") > 0);
        // The second click switches the toggle off, which must be silent.
        Assert.Equal(0, Click(game, "Toggle"));
    }

    [Fact]
    public void A_thing_in_the_scene_sounds_unless_the_interface_lies_over_it()
    {
        using var game = Start();
        Assert.True(Click(game, "Gong") > 0);
        // Lies over the whole view and takes the click. The direct call further down still sounds,
        // so the silence comes from the covered click and not from a broken player.
        new SceneObject("Lid", Find.Named("Canvas")).Add<Image>().Box.Size = new(3000, 3000);
        Assert.Equal(0, Click(game, "Gong"));
        var heard = game.Listen();
        Find.First<OnSpriteClickedSoundPlayer>()!.InvokePlaySound();
        game.Run(0.1f);
        Assert.True(heard.Peak() > 0);
    }

    [Fact]
    public void Slots_are_equal_by_guid()
    {
        using var game = Start();
        var slot = Assets.Get<SoundSlot>("test/slot");
        // Shares only the GUID with the slot; it has neither a save event nor a default sound.
        // Equality and hash code must therefore rest on the GUID.
        var same = Assets.Get<SoundSlot>("test/twin");
        Assert.True(slot.Equals(same));
        Assert.Equal(slot.GetHashCode(), same.GetHashCode());
        // The text equals the slot's GUID, yet an object of another type is never equal.
        Assert.False(slot.Equals("slot"));
    }
}
