using static Ostrel.MurrelKovrel.InputMapConsts.Action;

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// Answers <c>{[KEY_FORWARD]}</c>, <c>{[KEY_TURN]}</c>, <c>{[KEY_GRAB]}</c> and <c>{[KEY_OTHER_WAYS]}</c> in texts with what is bound in
/// the current control mode, and has them shown anew when that changes. A term "Keys/" and the name of a key, button or stick gives that
/// another name. <c>{[DEVICE|click/press Enter/press A]}</c> is what goes with the device in use on a screen: mouse, keys or pad.
/// <c>{[TURNING|by mouse/otherwise]}</c> is what goes with the way in which the runner is turned.
/// </summary>
[NamesTexts(Terms)]
public sealed class KeyNames : Component, ITextParameters
{
    const string Terms = "Keys/", Forward = "KEY_FORWARD", Turn = "KEY_TURN", Grab = "KEY_GRAB", OtherWays = "KEY_OTHER_WAYS", Device = "DEVICE|",
        Turning = "TURNING|";

    /// <summary>What it answers.</summary>
    internal static readonly string[] Names = [Forward, Turn, Grab, OtherWays, Device.TrimEnd('|'), Turning.TrimEnd('|')];

    [Data] GlobalIntVariable _controlModeVariable;

    int _shownMode, _shownDevice;

    static int DeviceInUse => HandCursor.IsByKeys ? 1 : HandCursor.IsPlainGamepad ? 2 : 0;

    public string? GetParameterValue(string parameter) => parameter switch
    {
        Forward => Name((MOVEVERTICAL, Pole.Positive)),
        Turn => Name((ROTATE, Pole.Negative), (ROTATE, Pole.Positive)),
        Grab => Name((INTERACT, Pole.Positive)),
        OtherWays => Name((MOVEHORIZONTAL, Pole.Negative), (MOVEVERTICAL, Pole.Negative), (MOVEHORIZONTAL, Pole.Positive)),
        _ when parameter.StartsWith(Device, StringComparison.Ordinal) =>
            parameter[Device.Length..].Split('/').ElementAtOrDefault(DeviceInUse),
        _ when parameter.StartsWith(Turning, StringComparison.Ordinal) =>
            parameter[Turning.Length..].Split('/').ElementAtOrDefault(Find((ROTATE, Pole.Negative))?.Map.Controller is Mouse ? 0 : 1),
        _ => null,
    };

    /// <summary>What the device in use has for an action, where these categories are on instead of a mode's.</summary>
    public static string NameOf(int action, params EMapCategory[] categories)
    {
        var device = ControlModes.Player.LastController;
        foreach (var (binding, map) in ControlModes.Player.BindingsOf(action))
            if (categories.Contains((EMapCategory)map.Category) && ControlModes.IsOfLanguage(map)
                && (device is null ? map.Controller is Keyboard : map.Controller == device)) return Shown(binding);
        return Texts.Get(Terms + "none");
    }

    protected override void Wake() => Texts.Add(this);

    protected override void Frame()
    {
        if ((_shownMode, _shownDevice) == (_controlModeVariable.Value, DeviceInUse)) return;
        (_shownMode, _shownDevice) = (_controlModeVariable.Value, DeviceInUse);
        Texts.Refresh();
    }

    protected override void TearDown() => Texts.Remove(this);

    /// <summary>A stick that serves several of the directions is named once.</summary>
    string Name(params (int Action, Pole Way)[] directions)
    {
        string[] names = [.. directions.Select(Find).OfType<(Binding Binding, ControllerMap Map)>().Select(found => Shown(found.Binding)).Distinct()];
        return names.Length == 0 ? Texts.Get(Terms + "none") : string.Join(Texts.Get(Terms + "between"), names);
    }

    (Binding Binding, ControllerMap Map)? Find((int Action, Pole Way) direction) =>
        Input.Ready && ControlModes.CategoryOf((EPlayerInput)_controlModeVariable.Value) is { } category
            ? ControlModes.BindingOf(direction.Action, direction.Way, category)
            : null;

    static string Shown(Binding binding) =>
        Texts.Has(Terms + binding.ElementName) ? Texts.Get(Terms + binding.ElementName) : binding.ElementName;
}
