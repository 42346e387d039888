/*
 * Tests the way from raw keys, mouse, pads and fingers to the actions of a player. `Open` starts a
 * game with the vocabulary below and one scene object that holds the input manager, a
 * `NotingStore` and any component a test adds. A test then moves `game.Hands`, calls `Tick` or
 * `Run` so that a frame takes the change in, and reads the player's axes and buttons. Maps of the
 * categories `keys` and `both` are off at the start, so a test that needs them switches them on
 * first.
 */
using System.Globalization;

namespace Murrel.Tests;

/// <summary>Writes down what it is asked, and what can be read at that moment.</summary>
public sealed class NotingStore : Component, IInputStore
{
    /// <summary>
    /// Static, as the scene makes the component and it is already called while the game opens. The
    /// list outlives a game, so a test that reads it has to clear it first.
    /// </summary>
    public static List<string> Heard { get; } = [];

    public void SaveAll() => Heard.Add("save all");
    public void SaveController(int player, ControllerKind kind, int controller) => Heard.Add($"save {player} {kind} {controller}");
    public void SaveController(ControllerKind kind, int controller) => Heard.Add($"save {kind} {controller}");
    public void SavePlayer(int player) => Heard.Add($"save {player}");
    public void SaveBehaviour(int player, int behaviour) => Heard.Add($"save behaviour {player} {behaviour}");
    public void LoadAll() => Heard.Add("load all");
    public void LoadController(int player, ControllerKind kind, int controller) => Heard.Add($"load {player} {kind} {controller}");
    public void LoadController(ControllerKind kind, int controller) => Heard.Add($"load {kind} {controller}");
    public void LoadPlayer(int player) => Heard.Add($"load {player}");
    public void LoadBehaviour(int player, int behaviour) => Heard.Add($"load behaviour {player} {behaviour}");
    /// <summary>
    /// The test expects `False True`: the maps are already there while `Input.Ready` is still
    /// false.
    /// </summary>
    public void Initialise() => Heard.Add($"initialise {Input.Ready} {Input.Player(0).Maps.Count > 0}");
    public void Connected(Controller controller) => Note("connected", controller);
    public void Disconnected(Controller controller) => Note("disconnected", controller);
    public void Disconnecting(Controller controller) => Note("disconnecting", controller);

    /// <summary>
    /// Looks for joystick maps at the moment of the call, which is how the test sees that a pad's
    /// maps are still there at `disconnecting` and gone at `disconnected`.
    /// </summary>
    static void Note(string what, Controller controller) =>
        Heard.Add($"{what} {controller.Id} maps {Input.Player(0).MapsOf(ControllerKind.Joystick, controller.Id).Any()}");
}

public sealed class InputTests
{
    /// <summary>
    /// S is bound in three keyboard maps, which the tests on layouts and conflicts build on.
    /// Category 7 has only a keyboard map, 9 also a second layout and the mouse. The scales explain
    /// numbers expected below: `Turn` takes mouse movement times 6 and a stick times 60.
    /// </summary>
    const string Vocabulary = """
        { "categories": { "Default": { "number": 0, "on": true }, "keys": { "number": 7, "assignable": true },
          "both": { "number": 9, "assignable": true } },
          "layouts": ["Default", "azerty"],
          "actions": {
            "Vertical": { "number": 3, "axis": true }, "PickUp": { "number": 4 }, "Pause": { "number": 12 },
              "Turn": { "number": 14, "axis": true },
            "Click": { "number": 19 }, "CursorX": { "number": 31, "axis": true }, "CursorY": { "number": 32, "axis": true } },
          "custom": { "MouseStick": { "AxisHorizontal": 0, "AxisVertical": 2 } },
          "maps": [
            { "controller": "Keyboard", "category": "Default", "bindings": [["Pause", "Escape"]] },
            { "controller": "Keyboard", "category": "keys", "bindings": [["Vertical+", "W"], ["Vertical-", "S"], ["PickUp", "Space"]] },
            { "controller": "Keyboard", "category": "both", "bindings": [["Vertical+", "W"], ["Vertical-", "S"], ["PickUp", "E"]] },
            { "controller": "Keyboard", "category": "both", "layout": "azerty", "bindings": [["Vertical+", "Z"], ["Vertical-", "S"]] },
            { "controller": "Mouse", "category": "both", "bindings": [["Turn", "x", 6], ["PickUp", "left"]] },
            { "controller": "Joystick", "category": "Default", "bindings": [["Turn", "rightX", 60], ["Click", "x"], ["CursorX", "leftX"],
              ["CursorY", "leftY"]] },
            { "controller": "MouseStick", "category": "Default", "bindings": [["Vertical", "AxisVertical"]] } ] }
        """;

    /// <summary>
    /// `more` goes into the component list as it stands, so it has to begin with a comma.
    /// </summary>
    static TestGame Open(string more = "") => TestGame.Open("Room", [
        ("input.json", Vocabulary),
        ("scenes/Room.json",
            $$"""{ "objects": [{ "name": "Input", "components": [{ "type": "InputManager" }, { "type": "NotingStore" }{{more}}] }] }""")]);

    static InputPlayer Player => Input.Player(0);

    [Fact]
    public void Two_layouts_on_one_key_count_once()
    {
        using var game = Open();
        // Turns on both layouts of the category, and S is `Vertical-` in each of them. Their
        // values must not add up to -2.
        Player.SwitchMaps(true, 9);
        game.Hands.Hold(Key.S);
        game.Tick();
        // Action 3 is `Vertical` by its number. An axis pushed to the negative side counts as down
        // too.
        Assert.Equal((-1f, true), (Player.Axis("Vertical"), Player.Down(3)));
        game.Hands.Hold(Key.W);
        game.Tick();
        // W and S cancel out to 0, yet the action stays held, so it isn't down anew.
        Assert.Equal((0f, false, true), (Player.Axis("Vertical"), Player.Down("Vertical"), Player.Held("Vertical")));
        game.Hands.Release(Key.W);
        game.Hands.Release(Key.S);
        game.Tick();
        Assert.Equal((true, false), (Player.Up("Vertical"), Player.Held("Vertical")));
    }

    [Fact]
    public void A_keyboard_layout_leaves_the_mouse_alone()
    {
        using var game = Open();
        Player.SwitchMaps(true, 9);
        Player.SwitchMaps(true, "both", "azerty");
        // Takes away only the keyboard map of that layout, so W does nothing any more. The mouse
        // map of the category stays on, and 5 × 6 = 30 still arrives.
        Player.SwitchMaps(false, "both", "Default");
        game.Hands.Hold(Key.W);
        game.Hands.MoveTo(5, 0);
        game.Tick();
        Assert.Equal((0f, 30f), (Player.Axis("Vertical"), Player.Axis("Turn")));
        game.Hands.Hold(Key.Z);
        game.Tick();
        Assert.Equal((1f, 0f), (Player.Axis("Vertical"), Player.Axis("Turn")));
        // By number and without a layout this reaches the mouse too: Z is still held and the mouse
        // moves by 4, and neither counts.
        Player.SwitchMaps(false, 9);
        game.Hands.MoveTo(9, 0);
        game.Tick();
        Assert.Equal((0f, 0f), (Player.Axis("Vertical"), Player.Axis("Turn")));
    }

    [Fact]
    public void Pressing_an_action_fails_with_the_map_that_is_off()
    {
        using var game = Open();
        // `PickUp` is bound only in maps that are off, so pressing it by name could have no
        // effect. It throws instead and names the categories.
        Assert.Contains("\"keys\", \"both\", which is off",
            Assert.Throws<InvalidOperationException>(() => game.Hands.Press("PickUp")).Message, StringComparison.Ordinal);
        // Down and up within one frame, so all three states are true together for just that frame.
        game.Hands.Press("Pause");
        game.Tick();
        Assert.Equal((true, true, true), (Player.Down("Pause"), Player.Held("Pause"), Player.Up("Pause")));
        game.Tick();
        Assert.Equal((false, false, false), (Player.Down("Pause"), Player.Held("Pause"), Player.Up("Pause")));
    }

    [Fact]
    public void A_held_button_repeats()
    {
        using var game = Open();
        Player.SwitchMaps(true, 7);
        // Repeats must go on in a pause, so they can't count by game time.
        Clock.Scale = 0;
        int presses = 0;
        game.Hands.Hold("PickUp");
        for (int i = 0; i < 39; i++)
        {
            game.Tick();
            if (Player.DownOrRepeats("PickUp")) presses++;
        }
        Assert.Equal(5, presses);
    }

    [Fact]
    public void A_mouse_turns_by_what_it_moved_since_the_step_before()
    {
        using var game = Open(""", { "type": "Turner" }""");
        Player.SwitchMaps(true, 9);
        // 144 frames a second against 60 steps: many frames pass without a step, and their 10
        // pixels must be kept for the next one. In all, 1440 pixels times 6 have to arrive.
        for (int i = 1; i <= 144; i++)
        {
            game.Hands.MoveTo(i * 10, 0);
            game.Tick(1 / 144.0);
        }
        game.Tick(1 / 60.0);
        game.Tick(1 / 60.0);
        Assert.Equal(1440 * 6, Find.First<Turner>()!.Turned, 0.1f);
    }

    [Fact]
    public void What_a_mouse_does_in_a_pause_turns_nobody_afterwards()
    {
        using var game = Open(""", { "type": "Turner" }""");
        Player.SwitchMaps(true, 9);
        Clock.Scale = 0;
        game.Tick();
        // No step runs in the pause, so nothing takes up these 500 pixels. They must be gone when
        // steps run again, not turn up as a jump of 3000.
        game.Hands.MoveTo(500, 0);
        game.Tick();
        Clock.Scale = 1;
        game.Run(seconds: 0.1f);
        Assert.Equal(0, Find.First<Turner>()!.Turned);
    }

    [Fact]
    public void A_custom_axis_keeps_its_value()
    {
        using var game = Open();
        // 1 is the place of `AxisVertical` in the list, not its number 2 from the vocabulary.
        Input.CustomControllers[0].SetAxis(1, -0.5f);
        game.Run(seconds: 0.1f);
        Assert.Equal(-0.5f, Player.Axis("Vertical"));
        Input.CustomControllers[0].SetAxis(1, 0);
        Assert.Equal(0, Player.Axis("Vertical"));
    }

    [Fact]
    public void A_new_key_is_listened_for_and_conflicts_are_told()
    {
        using var game = Open();
        Player.SwitchMaps(true, 7);
        var map = Player.Map(ControllerKind.Keyboard, 0, 7, 0)!;
        var old = map.Of("PickUp").Single();
        var heard = new List<string>();
        InputListener Listen(ConflictAnswer answer)
        {
            var listener = new InputListener(map, "PickUp")
            {
                Conflict = all =>
                {
                    heard.Add($"taken in {string.Join(", ", all.Select(c => c.Map.Category))}");
                    return answer;
                },
            };
            listener.Mapped += b => heard.Add("mapped " + b.ElementName);
            listener.Cancelled += () => heard.Add("cancelled");
            listener.Start();
            return listener;
        }

        // Space is down before listening begins, and a key that is merely held must not be taken.
        game.Hands.Hold(Key.Space);
        game.Tick();
        Listen(ConflictAnswer.Cancel);
        game.Tick();
        Assert.Empty(heard);
        game.Hands.Press(Key.S);
        game.Tick();
        // S is `Vertical-` in category 7 and in both layouts of 9. Maps that are off count as
        // well, and so does the map being changed.
        Assert.Equal(["taken in 7, 9, 9", "cancelled"], heard);
        Assert.Equal([old], map.Of("PickUp"));

        heard.Clear();
        Listen(ConflictAnswer.Add);
        game.Tick();
        game.Hands.Press(Key.E);
        game.Tick();
        // E belongs to `PickUp` itself in the other category, which is still a conflict. With
        // `Add` the new binding joins Space here, and the other map keeps its own.
        Assert.Equal(["taken in 9", "mapped E"], heard);
        Assert.Equal([Key.Space, Key.E], map.Of("PickUp").Select(b => b.Key));
        Assert.Equal([Key.E], Player.Map(ControllerKind.Keyboard, 0, 9, 0)!.Of("PickUp").Select(b => b.Key));

        heard.Clear();
        // A listener that is stopped reports this as cancelled and no longer hears K.
        Listen(ConflictAnswer.Add).Stop();
        game.Hands.Press(Key.K);
        game.Tick();
        Assert.Equal(["cancelled"], heard);
    }

    [Fact]
    public void A_stick_is_bound_when_it_leaves_its_rest_by_half()
    {
        using var game = Open();
        var pad = game.Hands.PlugIn();
        // The stick rests at -0.4, and what counts is the way from there: to -0.6 it is 0.2, too
        // little; to 0.4 it is 0.8, enough, though 0.4 itself is below half.
        pad.SetAxis(3, -0.4f);
        game.Tick();
        var map = Player.MapsOf(ControllerKind.Joystick, 0).Single();
        Binding? bound = null;
        var listener = new InputListener(map, "Turn") { Buttons = false };
        listener.Mapped += b => bound = b;
        listener.Start();
        pad.Set(7, true);
        pad.SetAxis(3, -0.6f);
        game.Tick();
        Assert.Null(bound);
        pad.SetAxis(3, 0.4f);
        game.Tick();
        // 60 is also the scale of the binding that `Turn` already has on this map.
        Assert.Equal((ElementKind.Axis, 3, AxisRange.Full, 60f, "Right Stick Y"),
            (bound!.Element, bound.ElementId, bound.Range, bound.Scale, bound.ElementName));
    }

    [Fact]
    public void Behaviours_and_calibrations_read_back_equal()
    {
        using var game = Open();
        game.Hands.PlugIn();
        game.Tick();
        var (behaviour, calibration) = (Player.Behaviour, Player.Pads[0].Calibration);
        (behaviour.RepeatDelay, calibration.Axes[2].DeadZone, calibration.Axes[2].Inverted) = (0.45f, 0.3f, true);
        // Written before the loop resets the values, so that only the text can bring them back.
        string[] stored = [MapText.ToXml(behaviour), MapText.ToJson(behaviour), MapText.ToXml(calibration), MapText.ToJson(calibration)];
        foreach (string text in stored)
        {
            (behaviour.RepeatDelay, calibration.Axes[2].DeadZone, calibration.Axes[2].Inverted) = (1, 0, false);
            // Each text is offered to both objects, and only the one of its kind may accept it.
            Assert.Equal((text.Contains("behaviour", StringComparison.Ordinal), text.Contains("calibration", StringComparison.Ordinal)),
                (MapText.Fill(behaviour, text), MapText.Fill(calibration, text)));
            Assert.True(behaviour.RepeatDelay == 0.45f || calibration.Axes[2] is { DeadZone: 0.3f, Inverted: true });
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_stored_map_reads_back_equal_but_for_what_is_unknown(bool json)
    {
        using var game = Open();
        var culture = CultureInfo.CurrentCulture;
        try
        {
            // German writes 1.5 with a comma, which would spoil the scale if the text followed the
            // current culture.
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
            var map = Player.Map(ControllerKind.Keyboard, 0, 7, 0)!;
            map.Add(new() { Action = 4, Key = Key.Comma, Modifiers = ModifierKeys.Control | ModifierKeys.Alt, ElementName = "<&" });
            map.Add(new()
            {
                Action = 3,
                Element = ElementKind.Axis,
                ElementId = 2,
                Range = AxisRange.Negative,
                Contribution = Pole.Negative,
                Inverted = true,
                Scale = 1.5f,
                ElementName = "é"
            });
            // The vocabulary has no action 99, so this binding is dropped on reading, with one
            // warning each time.
            map.Add(new() { Action = 99, Key = Key.A });
            string text = json ? MapText.ToJson(map) : MapText.ToXml(map);
            // The text was made while the map was off, and yet the map that takes its place must
            // be on.
            map.On = true;
            int maps = Player.Maps.Count;
            // Twice, to show that a map that is read replaces the one of its category and layout
            // instead of joining it.
            for (int i = 0; i < 2; i++) Assert.True(Player.AddMap(ControllerKind.Keyboard, 0, text));

            var read = Player.Map(ControllerKind.Keyboard, 0, 7, 0)!;
            Assert.Equal((maps, true), (Player.Maps.Count, read.On));
            // The last binding is the one for action 99, and ids need not survive the trip.
            Assert.Equal(map.Bindings.SkipLast(1).Select(b => b with { Id = 0 }), read.Bindings.Select(b => b with { Id = 0 }));
            Assert.Equal(2, game.Log.Count(l => l.Level == LogLevel.Warning));
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    [Theory]
    [InlineData(ElementKind.Axis)]
    [InlineData(ElementKind.Button)]
    public void A_stored_binding_to_something_the_controller_lacks_is_left_out(ElementKind kind)
    {
        using var game = Open();
        var map = Player.Map(ControllerKind.Mouse, 0, 9, 0)!;
        map.Add(new() { Action = 4, Element = kind, ElementId = 99 });
        Assert.True(Player.AddMap(ControllerKind.Mouse, 0, MapText.ToJson(map)));
        // The two bindings of the vocabulary remain: one that doesn't fit is dropped without
        // rejecting the map, for which `AddMap` still gives true.
        Assert.Equal(2, Player.Map(ControllerKind.Mouse, 0, 9, 0)!.Bindings.Count);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("{}")]
    [InlineData("<!DOCTYPE map [<!ENTITY e SYSTEM \"file:///etc/hostname\">]><map category=\"7\" layout=\"0\">&e;</map>")]
    [InlineData("""{ "is": "map", "category": "77", "layout": "0" }""")]
    public void A_damaged_map_changes_nothing(string text)
    {
        using var game = Open();
        var before = Player.Maps.ToArray();
        Assert.False(Player.AddMap(ControllerKind.Keyboard, 0, text));
        Assert.Equal(before, Player.Maps);
    }

    [Fact]
    public void The_store_hears_of_start_and_pads_in_order()
    {
        NotingStore.Heard.Clear();
        using var game = Open();
        Assert.Equal(["initialise False True"], NotingStore.Heard);
        NotingStore.Heard.Clear();

        // Both have the same name, so they share a type but need different instances to be told
        // apart.
        RawPad first = game.Hands.PlugIn("Twin"), second = game.Hands.PlugIn("Twin");
        game.Tick();
        Assert.Equal([0, 1], Player.Pads.Select(p => p.Id));
        Assert.NotEqual(Player.Pads[0].InstanceGuid, Player.Pads[1].InstanceGuid);
        Assert.Equal(Player.Pads[0].TypeGuid, Player.Pads[1].TypeGuid);
        var instance = Player.Pads[0].InstanceGuid;
        game.Hands.PullOut(first);
        game.Tick();
        Assert.Equal([1], Player.Pads.Select(p => p.Id));
        // The same pad again, not a new one: it gets back its number 0 and its instance.
        RawInput.PlugIn(first);
        game.Tick();
        Assert.Equal([0, 1], Player.Pads.Select(p => p.Id));
        Assert.Equal(instance, Player.Pads[0].InstanceGuid);
        Assert.Equal(["connected 0 maps True", "connected 1 maps True", "disconnecting 0 maps True", "disconnected 0 maps False",
            "connected 0 maps True"], NotingStore.Heard);

        second.SetAxis(2, 0.15f);
        game.Tick();
        Assert.Equal(0, Player.Axis("Turn"));
        // What lies above 0.15 is stretched to the full range: (0.575 - 0.15) / 0.85 = 0.5, and
        // 0.5 × 60 = 30.
        second.SetAxis(2, 0.575f);
        game.Tick();
        Assert.Equal(30, Player.Axis("Turn"), 0.01f);
        Assert.Same(Player.Pads[1], Player.LastController);
        Player.Pads[1].SetMotor(0, 0.8f, seconds: 0.5f);
        Player.Pads[1].SetMotor(1, 0.3f, seconds: 1);
        game.Run(seconds: 0.6f);
        Assert.Equal((0f, 0.3f), (Player.Pads[1].MotorLevel(0), Player.Pads[1].MotorLevel(1)));
    }

    [Fact]
    public void The_virtual_pointer_stops_at_the_edge_and_finds_back_to_the_mouse()
    {
        using var game = Open(""", { "type": "VirtualPointer" }""");
        var pointer = Find.First<VirtualPointer>()!;
        var presses = new List<(int, bool)>();
        pointer.ButtonChanged += (button, down) => presses.Add((button, down));
        Clock.Scale = 0;
        var pad = game.Hands.PlugIn();
        game.Tick();
        pad.SetAxis(0, 1);
        game.Run(seconds: 0.2f);
        Assert.InRange(pointer.ScreenPosition.X, 50, Screen.Width / 2);
        game.Run(seconds: 3);
        Assert.Equal(Screen.Width, pointer.ScreenPosition.X);
        game.Hands.Press("Click");
        game.Tick();
        Assert.Equal([(0, true), (0, false)], presses);

        // The stick is still pushed to the right, yet a mouse that moves wins and sets the place.
        game.Hands.MoveTo(300, 200);
        game.Hands.Hold(MouseButton.Right);
        game.Tick();
        Assert.Equal(new(300, 200), pointer.ScreenPosition);
        Assert.True(pointer.Down(1));
    }

    [Fact]
    public void Older_names_are_read_raw_and_smoothed()
    {
        using var game = Open();
        game.Hands.Hold(Key.D);
        game.Run(seconds: 0.1f);
        Assert.Equal(1, NamedInput.RawAxis("Horizontal"));
        // Raw it is 1 in full; smoothed, 0.1 s gives 0.3, a climb of 3 a second.
        Assert.Equal(0.3f, NamedInput.Axis("Horizontal"), 0.001f);
        Assert.False(NamedInput.Held("joystick 1 button 3"));
        var pad = game.Hands.PlugIn("Old pad");
        pad.Set(5, true);
        game.Tick();
        Assert.True(NamedInput.Down("joystick 1 button 3"));
        Assert.Equal(["Old pad"], NamedInput.PadNames);
        Assert.Throws<ArgumentException>(() => NamedInput.Axis("JoyAxisQ"));
        Assert.Throws<ArgumentException>(() => NamedInput.Held("joystick -1 button 3"));
    }

    [Fact]
    public void Fingers_are_listed_in_order_of_landing()
    {
        using var game = Open();
        game.Hands.Touch(7, new(10, 10));
        game.Hands.Touch(3, new(50, 10));
        game.Tick();
        Assert.True(Input.AnythingDown);
        game.Hands.Touch(7, new(15, 10));
        game.Tick();
        // 7 landed first and so stays ahead of 3. Its movement is what it made since the frame
        // before.
        Assert.Equal([new(7, new(15, 10), new(5, 0), false), new(3, new(50, 10), default, false)], Input.Touches);
        game.Hands.Lift(7);
        game.Tick();
        Assert.Equal([3], Input.Touches.Select(t => t.Id));
        game.Hands.Lift(3);

        App.DevelopmentBuild = true;
        game.Hands.MoveTo(Screen.Size / 2 + new Vector2(100, 0));
        // Alt with the mouse button makes two fingers, mirrored about the middle of the screen.
        // The mouse goes from 100 to 150 right of it, so one finger moves by 50 and the other by
        // -50.
        game.Hands.Hold(Key.LeftAlt);
        game.Hands.Hold();
        game.Tick();
        game.Hands.MoveTo(Screen.Size / 2 + new Vector2(150, 0));
        game.Tick();
        Assert.Equal([new Vector2(50, 0), new Vector2(-50, 0)], Input.Touches.Select(t => t.Movement));
        game.Hands.Release();
        game.Tick();
        Assert.Empty(Input.Touches);
    }
}

public sealed class KeyPrintsTests
{
    [Fact]
    public void A_key_is_called_by_what_it_types()
    {
        var prints = new KeyPrints();
        // One sign per key, in the order of the keys: Q types a and W types z.
        prints.Learn([Key.Q, Key.W], "az", shifted: false);
        prints.Learn([Key.A], "Q", shifted: true);
        prints.Learn([Key.M], ",", shifted: false);
        prints.Learn([Key.Semicolon], "m", shifted: false);
        // Neither sign leads to another key, so both keys keep their names.
        prints.Learn([Key.Digit2, Key.Slash], "é!", shifted: false);
        // A sign typed with shift doesn't tell what the plain key types, so Comma stays Comma.
        prints.Learn([Key.Comma], ".", shifted: true);
        prints.Learn([Key.LeftControl, Key.Q], "", shifted: false);
        // Three signs for one key can't be matched up, so R stays R.
        prints.Learn([Key.R], "ffr", shifted: false);
        Key[] places = [Key.Q, Key.W, Key.A, Key.M, Key.Semicolon, Key.Digit2, Key.Slash, Key.Comma, Key.LeftControl, Key.R];
        Assert.Equal([Key.A, Key.Z, Key.Q, Key.Comma, Key.M, Key.Digit2, Key.Slash, Key.Comma, Key.LeftControl, Key.R],
            places.Select(prints.Of));
    }
}

/// <summary>Adds up how far it is turned in its steps.</summary>
public sealed class Turner : Component
{
    public float Turned { get; private set; }

    /// <summary>
    /// A frame can have no step or several, so the sum shows whether movement was lost or counted
    /// twice.
    /// </summary>
    protected internal override void Step() => Turned += Input.Player(0).Axis("Turn");
}
