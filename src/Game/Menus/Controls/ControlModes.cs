namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Puts a control mode into effect by switching the player's maps.</summary>
public static class ControlModes
{
    static readonly EMapCategory[] Switched = [EMapCategory.GAMEPAD, EMapCategory.KEYBOARD, EMapCategory.MOUSEKEYBOARD, EMapCategory.MOUSE];

    public static InputPlayer Player => Input.Player(InputMapConsts.Player.MAIN);

    /// <summary>The keyboard layout that goes with the language of the system.</summary>
    public static int LanguageLayout => App.Language == "fr" ? InputMapConsts.Layout.AZERTY : InputMapConsts.Layout.DEFAULT;

    /// <summary>Null for the modes that need no maps.</summary>
    public static EMapCategory? CategoryOf(EPlayerInput mode) => mode switch
    {
        EPlayerInput.KEYBOARD => EMapCategory.KEYBOARD,
        EPlayerInput.KEYBOARD_MOUSE => EMapCategory.MOUSEKEYBOARD,
        EPlayerInput.GAMEPAD => EMapCategory.GAMEPAD,
        EPlayerInput.MOUSE_ONLY => EMapCategory.MOUSE,
        _ => null,
    };

    /// <summary>The stored mode. Without a pad, the gamepad mode is stored as keyboard and mouse first.</summary>
    public static EPlayerInput Usable(GlobalIntVariable stored)
    {
        if (stored.Value == (int)EPlayerInput.GAMEPAD && Player.Pads.Count == 0) stored.Value = (int)EPlayerInput.KEYBOARD_MOUSE;
        return (EPlayerInput)stored.Value;
    }

    /// <summary>Leaves only the maps of the stored mode on, with both keyboard layouts.</summary>
    public static EPlayerInput Apply(GlobalIntVariable stored)
    {
        var mode = Usable(stored);
        SwitchAllOff();
        if (CategoryOf(mode) is { } category) Switch(category, true);
        return mode;
    }

    public static bool IsOfAMode(int category) => Switched.Contains((EMapCategory)category);

    public static bool IsOfLanguage(ControllerMap map) => map.Controller is not Keyboard || map.Layout == LanguageLayout;

    /// <summary>An axis serves both directions of its action.</summary>
    public static bool Serves(Binding binding, Pole way) => binding.Element == ElementKind.Axis || binding.Contribution == way;

    /// <summary>The binding that the player is shown for one direction of an action.</summary>
    public static (Binding Binding, ControllerMap Map)? BindingOf(int action, Pole way, EMapCategory category)
    {
        foreach (var (binding, map) in Player.BindingsOf(action))
            if (map.Category == (int)category && IsOfLanguage(map) && Serves(binding, way)) return (binding, map);
        return null;
    }

    public static void SwitchAllOff()
    {
        foreach (var category in Switched) Switch(category, false);
    }

    /// <summary>With both keyboard layouts.</summary>
    public static void Switch(EMapCategory category, bool on) => Player.SwitchMaps(on, (int)category);

    /// <summary>Switches a category on; of the keyboard only the layout of the language.</summary>
    public static void SwitchOnForLanguage(EMapCategory category)
    {
        Switch(category, false);
        Player.SwitchMaps(true, Input.Vocabulary.Category((int)category)!.Name, Input.Vocabulary.KeyboardLayouts[LanguageLayout]);
    }
}
