/*
 * Works the page of key bindings as a player would, and tests how the maps beneath it are loaded
 * and stored. Most tests go through Settings to Controls and compare the text on the page, the
 * maps that are on and the movement that a held key gives. The later ones write settings or store
 * entries directly and then load them. The helpers read player 0 and shared assets, so they need
 * an open menu.
 */
using MurrelKovrel.Tests.Interface;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.Tolvane.Menu;
using static MurrelKovrel.Tests.Menus.MenuVisit;

namespace MurrelKovrel.Tests.Menus;

public class ControlsTests
{
    static GameSettings Record => Assets.Get<SettingsSO>("settings/record").runtimeData;

    /// <summary>
    /// Reads the axis after one frame with the key down, then lets a second frame pass with it up,
    /// so that the next call does not find the key still held.
    /// </summary>
    static float Forward(TestGame game, Key key)
    {
        game.Hands.Hold(key);
        game.Tick();
        float forward = Input.Player(0).Axis("Vertical");
        game.Hands.Release(key);
        game.Tick();
        return forward;
    }

    /// <summary>
    /// Gives category and layout of each keyboard map that is on, as "7/0 7/1". Layout 0 walks
    /// forward with W and layout 1 with Z.
    /// </summary>
    static string MapsOn => string.Join(' ', Input.Player(0).Maps
        .Where(map => map.On && map.UserAssignable && map.Controller is Keyboard).Select(map => $"{map.Category}/{map.Layout}"));

    /// <summary>
    /// A time scale of 0 is what an open pause sets, and the page has to listen and refuse there
    /// too.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void A_taken_key_is_refused_and_a_free_one_replaces_the_old_in_both_layouts(float timeScale)
    {
        using var menu = new MenuVisit();
        // One step on from the first mode is the keyboard alone, whose maps are those of category
        // 7.
        menu.Click("Settings", "Controls", "Next");
        Clock.Scale = timeScale;
        var heard = menu.Game.Listen();
        menu.Click("Forward/Key");
        Assert.Equal("Press a key", Text("Forward/Key"));
        // Space belongs to Grab. The refusal must leave both keys as they were, and W must still
        // walk.
        menu.Press(Key.Space);
        Assert.Equal(("W", "Space", 1), (Text("Forward/Key"), Text("Grab/Key"), Forward(menu.Game, Key.W)));
        Assert.Contains("event:/Interface/Refuse", heard.Started);
        Assert.Equal("Is taken:\nGrab", Text("Forward/Refusal"));

        menu.Game.Run(0.15f);
        menu.Click("Forward/Key");
        Assert.False(Thing("Forward").Child("Refusal")!.Active);
        menu.Press(Key.I);
        Launcher.ReInitializeInput();
        Assert.Equal(("I", "7/0 7/1"), (Text("Forward/Key"), MapsOn));
        Assert.Equal((1, 0, 0), (Forward(menu.Game, Key.I), Forward(menu.Game, Key.W), Forward(menu.Game, Key.Z)));
    }

    /// <summary>All letters are equally high, and only those of a name that would come too near to the edges are narrower.</summary>
    [Fact]
    public void Every_name_fits_on_its_key()
    {
        // Measured in units of the canvas, which is why the pixels are divided by Canvas.Scale
        // below.
        const float edge = 16;
        using var menu = new MenuVisit();
        menu.Click("Settings", "Controls", "Next");
        var key = Thing("Forward").Child("Key")!;
        var label = key.GetBelow<Label>()!;
        var (binding, map) = ControlModes.BindingOf(InputMapConsts.Action.MOVEVERTICAL, Pole.Positive, EMapCategory.KEYBOARD)!.Value;
        // Taken from the label as the page first shows it, and the measure for all names that
        // follow.
        float height = label.TextPixels.Height;
        // The binding serves as a pattern: with the key exchanged and ElementName empty, the map
        // fills in the name that a player would see.
        foreach (string name in Enum.GetValues<Key>().Where(one => one != Key.None)
            .Select(one => map.Replace(binding.Id, binding with { Key = one, ElementName = "" })!.ElementName).Append("Press a key"))
        {
            label.Text = name;
            menu.Game.Tick();
            var (letters, whole) = (label.TextPixels, key.Get<Box>()!.Pixels);
            float room = MathF.Min(letters.X - whole.X, whole.Right - letters.Right) / Canvas.Scale;
            Assert.True(room > edge - 0.1f, $"\"{name}\" runs over the edge of its key.");
            Assert.Equal(height, letters.Height, 0.1f);
            // A name is narrowed exactly when it is wider than the key less both edges, that is
            // less 32; any other keeps the scale 1.
            Assert.Equal(label.WidthOf(name) <= key.Get<Box>()!.Width - 2 * edge, label.Object.LocalScale.X == 1);
        }
    }

    [Fact]
    public void A_press_too_many_on_a_key_binds_nothing_and_Enter_can_still_be_chosen()
    {
        using var menu = new MenuVisit();
        menu.Click("Settings", "Controls", "Next");
        HandCursor.Present!.EnterGamepadMode();
        Thing("Forward").Child("Key")!.Get<Control>()!.Select();
        menu.Game.Run(0.8f);
        // The first press starts the listening and the other fourteen follow too fast to count as
        // an answer. After a rest of 0.8 seconds the same key is accepted.
        for (int press = 0; press < 15; press++) menu.Game.Tap(Key.Enter);
        Assert.Equal((true, "Press a key"), (Input.IsListening, Text("Forward/Key")));
        menu.Game.Run(0.8f);
        menu.Game.Tap(Key.Enter);
        Assert.Equal((false, "Enter"), (Input.IsListening, Text("Forward/Key")));
    }

    [Fact]
    public void The_key_of_the_developers_menu_is_refused_and_opens_nothing()
    {
        using var menu = new MenuVisit();
        menu.Click("Settings", "Controls", "Forward/Key");
        var heard = menu.Game.Listen();
        menu.Press(Key.F12);
        // Leaves time for a change of scene to begin, so that CurrentlyLoading would show it if
        // F12 had got through to the developers' menu.
        menu.Game.Run(0.3f);
        Assert.Contains("event:/Interface/Refuse", heard.Started);
        Assert.False(GameManager.Instance!.LoadingManager.CurrentlyLoading);
        Assert.Equal(("Controls", "W"), (MenuVisit.Screen.ObjectName, Text("Forward/Key")));
        Assert.Equal("Opens\nanother menu", Text("Forward/Refusal"));
    }

    [Fact]
    public void Escape_a_click_elsewhere_and_closing_the_panel_end_the_listening_without_a_change()
    {
        using var menu = new MenuVisit();
        menu.Click("Settings", "Controls");
        // Ends on the Controls page again, because the text is read there and the next turn clicks
        // there.
        void CloseAndOpen()
        {
            Find.First<ScreensController>()!.GoBack();
            menu.Click("Controls");
        }
        // Each way out must leave W in place, which is also what the next turn starts from.
        foreach (var end in new Action[]
        {
            () => menu.Press(Key.Escape), () => menu.Click("Title"),
            CloseAndOpen,
        })
        {
            menu.Click("Forward/Key");
            Assert.True(Input.IsListening);
            end();
            menu.Game.Run(0.15f);
            Assert.Equal((false, "W"), (Input.IsListening, Text("Forward/Key")));
        }
    }

    [Fact]
    public void The_arrows_pass_over_the_gamepad_and_the_choice_outlasts_the_panel()
    {
        using var menu = new MenuVisit();
        // The modes go round: one step back is the mouse alone, and two steps on from there, past
        // the first mode, is the keyboard alone. No pad is plugged in, and its stored maps must
        // stay empty.
        menu.Click("Settings", "Controls", "Previous");
        Assert.Equal("Mouse only", Text("Mode"));
        menu.Click("Next", "Next", "Back");
        Assert.Equal(((int)EPlayerInput.KEYBOARD, "7/0"), (Setting<GlobalIntVariable>("control_mode").Value, MapsOn));
        Assert.Empty(Setting<GlobalStringVariable>("maps_joystick").Value ?? "");
    }

    [Fact]
    public void A_look_at_the_keys_during_a_run_leaves_both_layouts_on()
    {
        using var menu = new MenuVisit();
        menu.Play("Last shopping trip");
        menu.Click("Start");
        menu.Arrive();
        menu.OpenPause();
        menu.Click("Settings", "Controls");
        // Closes the pause straight from the Controls page, without the way back through Settings.
        // The run must then have both layouts on, so W and Z both walk.
        Pause.BackToGame();
        menu.Game.Run(0.5f);
        Assert.Equal(("9/0 9/1", 1, 1), (MapsOn, Forward(menu.Game, Key.W), Forward(menu.Game, Key.Z)));
    }

    /// <summary>
    /// The language picks the layout, and French walks with Z. The gamepad mode without a pad comes
    /// out at the maps of keyboard and mouse. Torn storage costs one warning, even with two torn
    /// maps in it, and the default keys take its place.
    /// </summary>
    [Theory]
    [InlineData("en", EPlayerInput.KEYBOARD, "", "7/0", 0)]
    [InlineData("fr", EPlayerInput.KEYBOARD, "", "7/1", 0)]
    [InlineData("en", EPlayerInput.GAMEPAD, "", "9/0", 0)]
    [InlineData("en", EPlayerInput.KEYBOARD_MOUSE, "{ torn", "9/0", 1)]
    [InlineData("en", EPlayerInput.KEYBOARD_MOUSE, """{"MapSaveData":["torn","torn"]}""", "9/0", 1)]
    public void Loading_always_leaves_a_way_to_move(string language, EPlayerInput mode, string stored, string on, int warnings)
    {
        using var menu = new MenuVisit();
        (App.Language, Setting<GlobalIntVariable>("control_mode").Value) = (language, (int)mode);
        if (mode != EPlayerInput.GAMEPAD) Setting<GlobalIntVariable>("desk_mode").Value = (int)mode;
        Setting<GlobalStringVariable>("maps_keyboard").Value = stored;
        // Lines logged while the menu was opening are left out of the count of warnings.
        int before = menu.Game.Log.Count;
        Find.First<SettingsManager>()!.LoadControlMaps();
        menu.Game.Tick();
        Assert.Equal((on, warnings), (MapsOn, menu.Game.Log.Skip(before).Count(line => line.Level == LogLevel.Warning)));
        Assert.Equal(1, Forward(menu.Game, language == "fr" ? Key.Z : Key.W));
    }

    [Fact]
    public void The_store_replaces_its_entries_and_gives_a_new_action_its_default_key()
    {
        using var menu = new MenuVisit();
        const string Map = "|controllerMapType=KeyboardMap|categoryId=7|layoutId=1|hardwareIdentifier=Keyboard";
        var player = Input.Player(0);
        var map = player.Map(ControllerKind.Keyboard, 0, 7, 1)!;
        // The list is copied first, because Remove changes the bindings that are being gone
        // through.
        foreach (var binding in map.Bindings.Where(one => one.Action is 3 or 4).ToList()) map.Remove(binding.Id);
        Input.Store!.SaveAll();
        int entries = Record.StringKeyValueStore.Count;
        // A second save must write over the entries of the first and not add to them.
        Input.Store.SaveAll();
        Assert.Equal(entries, Record.StringKeyValueStore.Count);
        Assert.True(Record.HasKey("Input|playerName=Player0|dataType=ControllerMap" + Map));

        // The saved map lacks actions 3 and 4. As 3 is listed as known, its absence is the
        // player's choice and stays; 4 is not listed, so it counts as new and gets its default
        // key. The "x" is no number and is passed over.
        Record.SetString("Input|playerName=Player0|dataType=ControllerMap_KnownActionIds" + Map, "3,14,x");
        // Brings 3 and 4 back before loading, so the missing 3 in the result can only come from
        // the stored map.
        player.LoadDefaults(ControllerKind.Keyboard);
        Input.Store.LoadAll();
        Assert.Equal([14, 14, 4], player.Map(ControllerKind.Keyboard, 0, 7, 1)!.Bindings.Select(binding => binding.Action));
    }

    [Fact]
    public void Pads_whose_identity_has_changed_go_back_to_their_players_by_model()
    {
        using var menu = new MenuVisit();
        menu.Game.Hands.PlugIn();
        menu.Game.Hands.PlugIn();
        menu.Game.Run(0.1f);
        // The stored ids 5 and 6 fit neither pad, and the instanceGuid is empty, so only the model
        // is left to go by. It is compared without regard to case, as "PAD" and "pad" both find
        // one.
        Record.SetString("Input_ControllerAssignments", """
            {"players":[{"id":0,"hasKeyboard":true,"hasMouse":true,"joysticks":[{"instanceGuid":"","hardwareIdentifier":"PAD","id":5}]},
              {"id":9999999,"joysticks":[{"instanceGuid":"","hardwareIdentifier":"pad","id":6}]}]}
            """);
        Input.Store!.LoadAll();
        // Assert.Single also fails if one player has been given both pads.
        Assert.Equal([0, 1], Input.Players.Select(player => Assert.Single(player.Pads).Id));
    }
}
