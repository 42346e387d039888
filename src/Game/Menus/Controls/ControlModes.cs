namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Puts a control mode into effect by switching the player's maps.</summary>
public static class ControlModes
{
    static readonly EMapCategory[] Switched = [EMapCategory.GAMEPAD, EMapCategory.KEYBOARD, EMapCategory.MOUSEKEYBOARD, EMapCategory.MOUSE];

    static EPlayerInput _mode;
    static bool _bothLayouts, _areMapsAside;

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

    /// <summary>
    /// Leaves only the maps of a mode on. A game answers to both layouts of the keyboard, the menu only to that of the language.
    /// </summary>
    public static void Apply(EPlayerInput mode, bool bothLayouts)
    {
        (_mode, _bothLayouts) = (mode, bothLayouts);
        if (_areMapsAside) return;
        SwitchAllOff();
        if (CategoryOf(mode) is not { } category) return;
        if (bothLayouts) Switch(category, true);
        else SwitchOnForLanguage(category);
    }

    /// <summary>The same, with the layouts that answer already.</summary>
    public static void Apply(EPlayerInput mode) => Apply(mode, _bothLayouts);

    /// <summary>
    /// While they are put aside, no mode has its maps: something else has its own. Afterwards the present mode has them again.
    /// </summary>
    public static void PutMapsAside(bool aside)
    {
        _areMapsAside = aside;
        if (aside) SwitchAllOff();
        else Apply(_mode);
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

    static void SwitchAllOff()
    {
        foreach (var category in Switched) Switch(category, false);
    }

    [AtStart]
    static void Begin() => (_mode, _bothLayouts, _areMapsAside) = (EPlayerInput.NONE, false, false);

    /// <summary>With both keyboard layouts.</summary>
    public static void Switch(EMapCategory category, bool on) => Player.SwitchMaps(on, (int)category);

    /// <summary>Switches a category on; of the keyboard only the layout of the language.</summary>
    public static void SwitchOnForLanguage(EMapCategory category)
    {
        Switch(category, false);
        Player.SwitchMaps(true, Input.Vocabulary.Category((int)category)!.Name, Input.Vocabulary.KeyboardLayouts[LanguageLayout]);
    }
}
