/*
 * Checks how a crew member's statuses decide which body parts are drawn in a seat, and how hats
 * and other looks are chosen and kept. The smaller tests call Open, which writes a body and a
 * scene with one slot as JSON, and read the active parts from Shown. The others play a whole
 * SurvivalRun and mostly compare sprite names from Room.Drawn. Statuses set by Room.Make reach the
 * picture only with Room.Refresh, so a test that changes them must call it before looking.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Rooms;

public class BodyTests
{
    /// <summary>
    /// Builds the JSON of one part. It ends in a comma so that parts can be joined with +, and data
    /// may be empty or end in a comma too, so the reader has to accept trailing commas. Children
    /// are further Part strings, which end up below this part.
    /// </summary>
    static string Part(string name, string type, string data = "", string children = "") => $$"""
        { "name": "{{name}}", "children": [{{children}}], "components": [
          { "type": "CharacterBodyPartInitializer", "_data": { "_bodyPartType": "bodies/part_{{type}}", {{data}} } }] },
        """;

    /// <summary>
    /// Needs("sick", "hungry") gives "_requiredStatuses": ["crew/status_sick",
    /// "crew/status_hungry"], with a closing comma so that another field can follow.
    /// </summary>
    static string Needs(params string[] statuses) =>
        $"\"_requiredStatuses\": [{string.Join(", ", statuses.Select(status => $"\"crew/status_{status}\""))}],";

    /// <summary>A slot for Osbert, whose body has these parts. It is drawn when he has these statuses.</summary>
    static TestGame Open(string parts, string statuses, string body = "", string slot = "\"_useForcedCharacter\": true,")
    {
        var game = TestGame.Open(files:
        [
            ("templates/shelter/family/dad.json", $$"""
                { "name": "Body", "children": [{{parts}}], "components": [
                  { "type": "CharacterBody", "_character": "crew/dad", "_baseBodyPartType": "bodies/part_base", {{body}}
                    "_blinkingBodyPartType": "bodies/part_eyelids", "_supportedBodyPartTypes": ["bodies/part_hat", "bodies/part_mark"] }] }
                """),
            ("scenes/Seat.json", $$"""
                { "objects": [{ "name": "Seat", "components": [{ "type": "CharacterSlot", "_characterList": "run/crew", {{slot}}
                  "_forcedCharacter": "crew/dad", "_endOfDayListenerList": "run/end_of_day" }] }] }
                """),
        ]);
        // The member joins the crew and gets his statuses before the scene loads, so the slot
        // finds both at its first look.
        Shelter.Crew.AddCharToList(Shelter.Member("dad"));
        // Dropping empty entries makes "" mean no status at all, instead of a lookup of a status
        // without a name.
        Room.Make("dad", statuses.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Scenes.Load("Seat");
        game.Run(0.1f);
        return game;
    }

    /// <summary>Every part whose own flag is on, also below a base body that is off.</summary>
    static string Shown => string.Join(' ', Find.Named("Seat")!.Children.SelectMany(body => body.Children)
        .SelectMany(part => part.Children.Prepend(part)).Where(part => part.Active).Select(part => part.ObjectName));

    /// <summary>
    /// B1 fits by one status plus the modifier, B2 by two statuses. The results fit a weight of 100
    /// for each status, with a tie going to the part listed first: 100 + 100 equals 200 and B1
    /// wins, while 100 + 99 falls short and B2 wins.
    /// </summary>
    [Theory]
    [InlineData(100, "B1 M1")]
    [InlineData(99, "B2 M2")]
    public void The_best_base_body_is_drawn_and_the_dead_get_theirs_in_the_evening(int modifier, string shown)
    {
        using var game = Open(Part("B1", "base", Needs("sick") + $"\"_priorityModifier\": {modifier}", Part("M1", "mark"))
            + Part("B2", "base", Needs("sick", "hungry"), Part("M2", "mark")) + Part("B3", "base", Needs("dead", "glowing")),
            "sick hungry");
        Assert.Equal(shown, Shown);
        Room.Make("dad", "sick", "hungry", "dead");
        // Time alone must not show the death. The picture changes only with the refresh below.
        game.Run(0.2f);
        Assert.Equal(shown, Shown);
        Room.Refresh();
        // B3 also asks for "glowing", which he does not have, and is drawn all the same: being
        // dead is enough here.
        Assert.Equal("B3", Shown);
    }

    /// <summary>
    /// Shown names a base body before its children, in the order of the template. Since it also
    /// lists parts below a base body that is off, "Urgent" alone means that the children of Plain
    /// were switched off themselves.
    /// </summary>
    [Theory]
    [InlineData("", "Plain Any Void")]
    [InlineData("sick", "Plain Sick Void")]
    [InlineData("sick silent", "Plain Sick Low Red Void")]
    [InlineData("gloomy", "Plain Any Low Void")]
    [InlineData("injured", "Urgent")]
    [InlineData("onexpedition", "")]
    public void Of_one_kind_the_best_part_is_drawn_and_of_marks_all_that_fit(string statuses, string shown)
    {
        const string Low = """{ "Alternatives": ["crew/status_gloomy", "crew/status_silent"] }""";
        // Any and Late both fit without a status, and the earlier one wins until Sick fits better.
        // Low needs one of its two alternatives, and Red needs "sick" besides. Void is drawn even
        // when Low is not, because its second group is empty and one fitting group is enough.
        // Better has the lower modifier, -100 against -99, and so loses to Urgent.
        using var game = Open(Part("Plain", "base", "", Part("Any", "hat") + Part("Sick", "hat", Needs("sick")) + Part("Late", "hat")
                + Part("Low", "mark", $"\"_requiredStatusAlternatives\": [{Low}]")
                + Part("Red", "mark", Needs("sick") + $"\"_requiredStatusAlternatives\": [{Low}]")
                + Part("Void", "mark", $"\"_requiredStatusAlternatives\": [{Low}, {{}}]"))
            + Part("Urgent", "base", Needs("injured") + "\"_priorityModifier\": -99")
            + Part("Better", "base", Needs("injured") + "\"_priorityModifier\": -100"),
            statuses, "\"_priorityCharacterStatuses\": [\"crew/status_injured\"],");
        Assert.Equal(shown, Shown);
    }

    [Fact]
    public void Eyes_close_for_a_moment_and_stay_closed_through_a_redraw()
    {
        using var game = Open(Part("Plain", "base", "", Part("Lids", "eyelids")), "");
        game.RunUntil(() => Shown == "Plain Lids", atMost: 62);
        // The refresh falls in the middle of a blink and must not open the eyes. They have to open
        // by themselves within 1.6 seconds.
        Room.Refresh();
        Assert.Equal("Plain Lids", Shown);
        game.RunUntil(() => Shown == "Plain", atMost: 1.6f);
    }

    /// <summary>
    /// One slot is forced to dad, the other is not and has to find him in the crew list. Both must
    /// empty alike.
    /// </summary>
    [Theory]
    [InlineData("\"_useForcedCharacter\": true, \"_characterIndex\": 3,")]
    [InlineData("")]
    public void Who_leaves_the_crew_is_gone_from_the_seat_in_the_evening(string slot)
    {
        using var game = Open(Part("Plain", "base"), "", slot: slot);
        Shelter.Crew.RemoveCharFromList(Shelter.Member("dad"));
        game.Tick();
        // Leaving the list does not clear the seat at once; that waits for the refresh.
        Assert.Equal("Plain", Shown);
        Room.Refresh();
        game.Tick();
        Assert.Equal("", Shown);
    }

    [Fact]
    public void No_two_states_of_a_member_look_the_same()
    {
        using var run = SurvivalRun.New();
        // No status, two combinations, and each status alone. The prefix "status_" is cut off
        // because Room.Make puts it back.
        string[][] states =
        [
            [], ["fever", "thirsty", "hungry"], ["thirsty", "hungry"],
            .. Assets.All<CharacterStatus>().Select(status => new[] { status.Guid["status_".Length..] }),
        ];
        foreach (string member in Room.Family)
        {
            var seen = new Dictionary<string, string>();
            // The state with "missedshelter" alone is tried only for dad and mom.
            foreach (string[] state in states.Where(state => state is not ["missedshelter"] || member is "dad" or "mom"))
            {
                Room.Make(member, state);
                Room.Refresh();
                string look = string.Join(' ', Room.Drawn(Room.Seat(member)));
                Assert.NotEmpty(look);
                // TryAdd fails when an earlier state had the same sprites. The message is built on
                // each pass, but after TryAdd, so seen[look] exists by then.
                Assert.True(seen.TryAdd(look, string.Join(' ', state)),
                    $"{member} looks the same with [{seen[look]}] and [{string.Join(' ', state)}].");
            }
        }
    }

    [Fact]
    public void A_click_plays_the_voice_of_the_living_and_a_right_click_changes_the_hat()
    {
        using var run = SurvivalRun.New("son status_dead");
        var heard = run.Game.Listen();
        run.Game.Hands.Click(Room.PointAt(Room.Seat("mom")));
        run.Game.Hands.Click(Room.PointAt(Room.Seat("son").GetBelow<CharacterBody>()!.Object.Child("Gone")!));
        // Calls the player directly as well, so the son's silence does not depend on whether the
        // click reached him. Mom's voice must be the only one heard.
        Room.Seat("son").Get<OnSpriteClickedSoundPlayer>()!.InvokePlaySound();
        run.Game.Run(0.5f);
        Assert.Equal(["event:/Shelter/Voice/Mom"], heard.Started.Where(sound => sound.Contains("Voice", StringComparison.Ordinal)));

        string[] bare = Room.Drawn(Room.Seat("mom"));
        run.Game.Hands.Click(Room.PointAt(Room.Seat("mom")), MouseButton.Right);
        // Except leaves the sprites that the right click added: exactly one, with "map" in its
        // name.
        Assert.Contains("map", Assert.Single(Room.Drawn(Room.Seat("mom")).Except(bare)), StringComparison.Ordinal);
        Assert.True(Assets.Get<Achievement>("achievements/achievement_hat").IsAchieved);
    }

    [Fact]
    public void A_look_that_the_player_has_chosen_is_in_the_file_at_once()
    {
        using var run = SurvivalRun.New("var_hat_bag true, var_skin_theatre true");
        // The first hat is also an achievement, which is written in any case.
        foreach (string variable in (string[])["mom_hat", "mom_hat", "dad_hat", "lamp_skin", "curtain_skin"])
        {
            var chosen = Assets.Get<GlobalIntVariable>("skins/var_" + variable);
            int before = chosen.Value;
            // For a hat, the first three letters name the member, as "mom" in "mom_hat", so a
            // longer member name would not work here. Other looks are found by the controller that
            // uses this very variable as its index.
            LookChanger changer = variable.EndsWith("_hat", StringComparison.Ordinal)
                ? Room.Seat(variable[..3]).GetBelow<HatClickDetector>()!
                : Find.All<SkinController>().Single(piece => piece.CurrentSkinIndex == chosen);
            changer.ChangeLook();
            // A single tick is all the time the game gets to write the new value to the file.
            run.Game.Tick();
            Assert.NotEqual(before, chosen.Value);
            Assert.Contains($"{chosen.Guid}:{{\"Value\":{chosen.Value}}}", File.ReadAllText(Path.Combine(run.Game.DataFolder, "GlobalGameData")));
        }
    }

    [Fact]
    public void A_run_begins_with_the_chosen_hat_alone_and_an_index_outside_its_list_is_the_first()
    {
        // Dad's index 1 must replace the bag he starts with by the map. The indexes 70 and -3 lie
        // beyond either end of their lists and both become 0, and mom loses her bag as well.
        using var run = SurvivalRun.New("dad status_hat_bag, var_dad_hat 1, mom status_hat_bag, var_mom_hat 70, var_lamp_skin -3");
        run.Expect("dad status_hat_map, dad not status_hat_bag, mom not status_hat_bag, var_mom_hat 0, var_lamp_skin 0");
    }

    [Fact]
    public void A_member_without_a_body_gets_only_the_last_one_of_the_list()
    {
        using var game = TestGame.Open(files:
        [
            .. Shelter.Changed(("assets/crew.json", "\"_bodyTemplate\": \"shelter/family/dad\",", "")),
            ("assets/spare.json", """
                { "bodies": { "type": "CharacterBodyTemplateList", "_guid": "bodies", "_characterBodyTemplates": [
                  { "Character": "crew/dad", "BodyTemplate": "shelter/family/son" },
                    { "Character": "crew/dad", "BodyTemplate": "shelter/family/dad" },
                  { "Character": "crew/mom", "BodyTemplate": "shelter/family/mom" }] } }
                """),
            ("scenes/Seat.json", """
                { "objects": [{ "components": [{ "type": "CharacterSlot", "_characterList": "run/crew",
                  "_characterBodyTemplateList": "spare/bodies",
                  "_endOfDayListenerList": "run/end_of_day",
                    "_posForCharacters": [{ "_character": "crew/dad", "_position": [1, 2, 0] }] }] }] }
                """),
        ]);
        Shelter.Crew.AddCharToList(Shelter.Member("dad"));
        Scenes.Load("Seat");
        game.Run(0.1f);
        // Single fails if both entries for dad made a body.
        var body = Assert.Single(Find.All<CharacterBody>());
        Assert.StartsWith("Osbert", body.Object.ObjectName, StringComparison.Ordinal);
        Assert.Equal(new(1, 2, 0), body.Position);
    }
}
