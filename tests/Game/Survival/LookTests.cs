/*
 * Checks how clicks step through the skins of a vase and the hats of a character, skipping what is
 * locked or does not suit. Open builds a small scene in which both controllers answer with a high
 * tone on success and a low one on refusal. Hear records the sound while an action runs and tells
 * the two apart by pitch, so the tests check the answer the player would hear as well as the
 * resulting look. The vase is clicked with the simulated mouse, the hat through its method.
 */
namespace MurrelKovrel.Tests.Survival;

/// <summary>Things and people in the shelter change their looks when they are clicked.</summary>
public class LookTests
{
    /// <summary>
    /// Plain has no condition, red is locked by a variable that stays false, and blue needs its own
    /// variable and both additional requirements. Among the hats, the empty entry 0 means
    /// bareheaded, 1 is for the mother only, and 2 is for the father and gives him a status while
    /// worn.
    /// </summary>
    const string Assets = """
        { "list": { "type": "SkinDataList", "_guid": "list", "_skinData": [
            { "SkinId": "test/plain" }, { "SkinId": "test/red", "IsUnlockedVariable": "test/no" },
            { "SkinId": "test/blue", "IsUnlockedVariable": "test/yes", "AdditionalRequirements": ["test/yes", "test/rich"] }] },
          "plain": { "type": "SkinId", "_guid": "plain" }, "red": { "type": "SkinId", "_guid": "red" },
            "blue": { "type": "SkinId", "_guid": "blue" },
          "no": { "type": "GlobalBoolVariable", "_guid": "no", "_isStatic": true },
          "yes": { "type": "GlobalBoolVariable", "_guid": "yes", "_isStatic": true, "_initialValue": true },
          "rich": { "type": "GlobalBoolVariable", "_guid": "rich", "_isStatic": true, "_initialValue": true },
          "skin": { "type": "GlobalIntVariable", "_guid": "skin", "_isStatic": true },
          "hats": { "type": "HatDataList", "_guid": "hats", "_hatData": [
            {}, { "IsUnlockedVariable": "test/yes", "AllowedCharacters": ["crew/mom"] },
            { "IsUnlockedVariable": "test/yes", "AllowedCharacters": ["crew/dad"], "IsWornStatus": "crew/status_glowing" }] },
          "hat": { "type": "GlobalIntVariable", "_guid": "hat", "_isStatic": true },
          "changed": { "type": "GlobalBoolVariable", "_guid": "changed", "_isStatic": true },
          "mad": { "type": "Achievement", "_guid": "mad" },
          "well": { "type": "SoundSlot", "_guid": "well", "_defaultSoundEventName": "event:/well" },
          "badly": { "type": "SoundSlot", "_guid": "badly", "_defaultSoundEventName": "event:/badly" } }
        """;

    /// <summary>
    /// The argument is spliced into the JSON of the SkinController behind its last property, so
    /// unless empty it has to begin with a comma.
    /// </summary>
    static TestGame Open(string more = "")
    {
        // With two dollar signs only doubled braces are filled in, so the single ones stay part of
        // the JSON.
        static string Tone(int pitch) =>
            $$"""{ "bus": "bus:/Master/SFX", "play": [{ "length": 0.1, "layers": [{ "source": "sine", "pitch": {{pitch}} }] }] }""";
        var game = TestGame.Open("Room", [
            ("assets/test.json", Assets), ("sounds/test.json", $$"""{ "event:/well": {{Tone(800)}}, "event:/badly": {{Tone(200)}} }"""),
            ("scenes/Room.json", $$"""
            { "objects": [
              { "name": "Input", "components": [{ "type": "Murrel.InputManager" }, { "type": "GameManager" }, { "type": "SkinManager" }] },
              { "name": "Camera", "tag": "MainCamera", "position": [0, 0, -10],
                "components": [{ "type": "Camera", "orthographic": true }] },
              { "name": "Vase", "components": [
                  { "type": "ClickShape", "form": "Circle", "radius": 1 },
                  { "type": "SkinController", "_currentSkinIndex": "test/skin", "_dataList": "test/list", "_successSoundSlot": "test/well",
                    "_declineSoundSlot": "test/badly" {{more}} }],
                "children": [
                  { "name": "plain", "components": [{ "type": "Skin", "_id": "test/plain" }] },
                    { "name": "red", "components": [{ "type": "Skin", "_id": "test/red" }] },
                  { "name": "blue", "active": false, "components": [{ "type": "Skin", "_id": "test/blue" }] }] },
              { "name": "Dad", "components": [{ "type": "CharacterSlot", "_useForcedCharacter": true, "_forcedCharacter": "crew/dad",
                    "_endOfDayListenerList": "run/end_of_day" },
                  { "type": "HatController", "_currentHatIndex": "test/hat", "_hatList": "test/hats",
                    "_wasHatChangedSuccessfully": "test/changed", "_madHatterAchievement": "test/mad",
                    "_successSoundSlot": "test/well", "_declineSoundSlot": "test/badly" }] } ] }
            """)]);
        foreach (string slot in (string[])["well", "badly"]) Get<SoundSlot>(slot).ResetData();
        game.Run(1);
        return game;
    }

    /// <summary>
    /// The full name is needed because the constant Assets hides the class of that name here.
    /// </summary>
    static T Get<T>(string name) where T : EngineObject => Murrel.Assets.Get<T>("test/" + name);

    /// <summary>Where it stands in the picture.</summary>
    static Vector2 Vase =>
        new(Camera.Main!.ToPicture(Find.Named("Vase")!.Position).X, Camera.Main.ToPicture(Find.Named("Vase")!.Position).Y);

    /// <summary>
    /// Lists every active child, so two looks shown at once would fail a comparison as well.
    /// </summary>
    static string Shown => string.Join(' ', Find.Named("Vase")!.Children.Where(skin => skin.Active).Select(skin => skin.ObjectName));

    /// <summary>Clicks and tells which sound answers, by its swings in a tenth of a second.</summary>
    static string Click(TestGame game, MouseButton button = MouseButton.Right) => Hear(game, () => game.Hands.Click(Vase, button));

    static string Hear(TestGame game, Action action)
    {
        // Listening has to begin before the action, or the start of the tone could be missed.
        var heard = game.Listen();
        action();
        // Half a second lets the tone of 0.1 seconds end, so it does not run into the next
        // recording.
        game.Run(0.5f);
        // The samples of both channels alternate, so every second one belongs to the left.
        var left = heard.Heard.Where((_, i) => i % 2 == 0).ToArray();
        // Each rise from below zero counts as one swing. At 800 a second for 0.1 seconds that
        // makes about 80, at 200 about 20, and silence gives none, so the limits 10 and 40 lie
        // well between.
        return left.Zip(left.Skip(1)).Count(pair => pair.First < 0 && pair.Second >= 0) switch
        {
            < 10 => "",
            < 40 => " badly",
            _ => " well"
        };
    }

    [Fact]
    public void Each_click_goes_on_to_the_next_look_that_is_unlocked()
    {
        using var game = Open();
        // The scene file leaves red active too, so by now the controller has hidden all but the
        // skin at index 0.
        Assert.Equal("plain", Shown);
        // From plain at 0 the step passes over the locked red at 1 and lands on blue at 2; the
        // next click wraps round to 0.
        Assert.Equal(" well", Click(game));
        Assert.Equal("blue", Shown);
        Assert.Equal(" well", Click(game));
        // Without this requirement blue is locked as well. Nothing but the current look remains,
        // so the click is refused and plain stays.
        Get<GlobalBoolVariable>("rich").Value = false;
        Assert.Equal(" badly", Click(game));
        Assert.Equal("plain", Shown);
    }

    [Theory]
    [InlineData("", "plain", "blue")]
    [InlineData(", \"_useLeftClick\": true", "blue", "blue")]
    public void The_left_button_needs_two_quick_clicks_unless_one_is_enough(string more, string afterOne, string afterTwo)
    {
        using var game = Open(more);
        game.Hands.Click(Vase);
        Assert.Equal(afterOne, Shown);
        // One for the click and one for the pair, where a single one counts.
        game.Hands.Click(Vase);
        // With _useLeftClick the second click moves on twice, from blue to plain and on to blue
        // again, so both rows end alike.
        Assert.Equal(afterTwo, Shown);
    }

    [Fact]
    public void An_event_can_decide_for_the_player_and_let_go_again()
    {
        using var game = Open();
        var list = Get<SkinDataList>("list");
        // Forcing works although red is locked, and from then on clicks are refused.
        SkinManager.Instance!.ForceSkinUse(list, Get<SkinId>("red"));
        Assert.Equal(" badly", Click(game));
        Assert.Equal("red", Shown);
        // Null releases nothing; the list itself has to be named. After that, the click goes on
        // from red at 1 to blue at 2.
        SkinManager.Instance.AllowChangingSkins(null);
        Assert.Equal(" badly", Click(game));
        SkinManager.Instance.AllowChangingSkins(list);
        Assert.Equal(" well", Click(game));
        Assert.Equal("blue", Shown);
    }

    [Fact]
    public void A_hat_is_put_on_by_whom_it_suits_and_taken_off_behind_the_last()
    {
        using var game = Open();
        var (dad, hats) = (Shelter.Member("dad").RuntimeData, Find.First<HatController>()!);
        // From 0 the step passes over the mother's hat and puts on hat 2. That also adds the
        // status, sets the changed variable and earns the achievement.
        Assert.Equal(" well", Hear(game, hats.HatClicked));
        Assert.Equal((2, true, true, true), (Get<GlobalIntVariable>("hat").Value, dad.HasStatus("status_glowing"),
            Get<GlobalBoolVariable>("changed").Value, Get<Achievement>("mad").IsAchieved));
        // Behind the last hat comes entry 0 again, and taking the hat off removes its status.
        Assert.Equal(" well", Hear(game, hats.HatClicked));
        Assert.Equal((0, false), (Get<GlobalIntVariable>("hat").Value, dad.HasStatus("status_glowing")));
        // Both hats hang on this variable, so with nothing left to put on the click is refused.
        Get<GlobalBoolVariable>("yes").Value = false;
        Assert.Equal(" badly", Hear(game, hats.HatClicked));
    }
}
