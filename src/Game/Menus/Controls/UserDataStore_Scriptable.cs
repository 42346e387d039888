/*
 * Translates between the live input and text entries of the settings record. The Save methods pass
 * their work to Save, which notes the entries and writes the record; the Load methods pass theirs
 * to Load; both do nothing but warn when the store is disabled. Connected, Disconnecting and
 * Disconnected touch the record without writing it. Entries are found by the keys built at the end
 * of the class, so noting and reading must use the same parts.
 */
using Ostrel.Tolvane.Menu;
using static System.FormattableString;

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// Keeps maps, input behaviours and calibrations as entries of the settings record. A request to save also writes the file; what is
/// noted when pads come and go waits for the next write.
/// </summary>
public sealed partial class UserDataStore_Scriptable : Component, IInputStore
{
    public SettingsSO SettingsSO;
    /// <summary>
    /// Begins each key, so entries saved under another prefix are not found.
    /// </summary>
    public string KeyPrefix = "Input";

    [Data] bool isEnabled = true, loadDataOnStart = true;

    GameSettings Record => SettingsSO.runtimeData;

    public void SaveAll() => Save(() =>
    {
        foreach (var player in Input.Players) Note(player);
        foreach (var pad in Input.Pads) NoteCalibration(pad);
        if (LoadsAssignments) NoteAssignments();
    });

    public void SaveController(int player, ControllerKind kind, int controller) => Save(() =>
    {
        NoteMaps(PlayerOf(player), kind, controller);
        // PadOf looks among the pads alone, so for a keyboard or mouse it gives null and no
        // calibration is noted.
        NoteCalibration(PadOf(kind, controller));
    });

    public void SaveController(ControllerKind kind, int controller) => Save(() => NoteCalibration(PadOf(kind, controller)));

    public void SavePlayer(int player) => Save(() => Note(PlayerOf(player)));

    public void SaveBehaviour(int player, int behaviour) => Save(() => NoteBehaviours(PlayerOf(player), behaviour));

    public void LoadAll() => Load(() =>
    {
        // Comes first, because Read loads the maps of the pads that a player has by then.
        if (LoadsAssignments) ReadAssignments();
        foreach (var player in Input.Players) Read(player);
        foreach (var pad in Input.Pads) ReadCalibration(pad);
    });

    public void LoadController(int player, ControllerKind kind, int controller) => Load(() =>
    {
        ReadMaps(PlayerOf(player), kind, controller);
        ReadCalibration(PadOf(kind, controller));
    });

    public void LoadController(ControllerKind kind, int controller) => Load(() => ReadCalibration(PadOf(kind, controller)));

    public void LoadPlayer(int player) => Load(() => Read(PlayerOf(player)));

    public void LoadBehaviour(int player, int behaviour) => Load(() => ReadBehaviours(PlayerOf(player), behaviour));

    public void Initialise()
    {
        if (!loadDataOnStart) return;
        LoadAll();
        // Pads may have been matched by model, so the outcome is noted. With no pad present this
        // is left out, or the saved pads would be replaced by an empty list.
        if (isEnabled && LoadsAssignments && Input.Pads.Count > 0) NoteAssignments();
    }

    public void Connected(Controller controller)
    {
        if (!isEnabled || controller is not Pad pad) return;
        foreach (var player in Input.Players) ReadMaps(player, pad.Kind, pad.Id);
        ReadCalibration(pad);
        // The first pad alone starts the deferred load, which is why wasJoystickEverDetected is
        // set only at the end.
        if (loadDataOnStart && loadJoystickAssignments && !wasJoystickEverDetected) Run(LoadJoystickAssignmentsDeferred());
        if (loadJoystickAssignments && !deferredJoystickAssignmentLoadPending) NoteAssignments();
        wasJoystickEverDetected = true;
    }

    /// <summary>
    /// Takes down maps and calibration while the pad is still among the controllers; Connected
    /// reads them back when it returns.
    /// </summary>
    public void Disconnecting(Controller controller)
    {
        if (!isEnabled || controller is not Pad pad) return;
        foreach (var player in Input.Players) NoteMaps(player, pad.Kind, pad.Id);
        NoteCalibration(pad);
    }

    public void Disconnected(Controller controller)
    {
        if (isEnabled && LoadsAssignments) NoteAssignments();
    }

    static InputPlayer? PlayerOf(int id) => Input.Players.FirstOrDefault(player => player.Id == id);

    static Pad? PadOf(ControllerKind kind, int id) => Input.Pads.FirstOrDefault(pad => pad.Kind == kind && pad.Id == id);

    /// <summary>
    /// Notes first and writes after, so the file holds what was just noted; a disabled store does
    /// neither.
    /// </summary>
    void Save(Action note)
    {
        if (!IsEnabledTo("save")) return;
        note();
        Record.Save();
    }

    void Load(Action read)
    {
        if (IsEnabledTo("load")) read();
    }

    bool IsEnabledTo(string verb)
    {
        if (!isEnabled) Log.Warning($"The input store is disabled and will not {verb} any data.", this);
        return isEnabled;
    }

    void Note(InputPlayer? player)
    {
        if (player is null) return;
        NoteBehaviours(player, null);
        foreach (var map in player.Maps) NoteMap(player, map);
    }

    void NoteMaps(InputPlayer? player, ControllerKind kind, int controller)
    {
        foreach (var map in player?.MapsOf(kind, controller) ?? []) NoteMap(player!, map);
    }

    void NoteMap(InputPlayer player, ControllerMap map)
    {
        if (!map.UserAssignable) return;
        Record.SetString(MapKey(player, "ControllerMap", map.Controller, map.Category, map.Layout), MapText.ToXml(map));
        // The numbers of the actions known at this time, such as "0,2,3", go beside the map, so
        // that AddNewActions can later tell a new action from one whose key was taken away.
        Record.SetString(MapKey(player, "ControllerMap_KnownActionIds", map.Controller, map.Category, map.Layout),
            string.Join(',', Input.Vocabulary.Actions.Select(action => action.Number)));
    }

    void NoteBehaviours(InputPlayer? player, int? only)
    {
        // BehavioursOf is empty for a missing player, so the loop never reaches player! with null.
        foreach (var behaviour in BehavioursOf(player, only)) Record.SetString(BehaviourKey(player!, behaviour), MapText.ToXml(behaviour));
    }

    void NoteCalibration(Pad? pad)
    {
        if (pad is not null) Record.SetString(CalibrationKey(pad), MapText.ToXml(pad.Calibration));
    }

    void Read(InputPlayer? player)
    {
        if (player is null) return;
        ReadBehaviours(player, null);
        // Keyboard and mouse are addressed with id 0; pads bring their own.
        ReadMaps(player, ControllerKind.Keyboard, 0);
        ReadMaps(player, ControllerKind.Mouse, 0);
        foreach (var pad in player.Pads) ReadMaps(player, pad.Kind, pad.Id);
    }

    void ReadMaps(InputPlayer? player, ControllerKind kind, int id)
    {
        // The controller is needed for the keys and is taken from the first map that the player
        // has of it; without one nothing is read.
        if (player?.MapsOf(kind, id).FirstOrDefault()?.Controller is not { } controller) return;
        // Goes through the categories and layouts of the vocabulary instead of the player's maps,
        // so a saved map is found even when the player has none like it at the moment.
        foreach (var category in Input.Vocabulary.Categories.Where(one => one.UserAssignable))
            foreach (int layout in Input.Vocabulary.LayoutsOf(kind))
            {
                string? text = Record.GetString(MapKey(player, "ControllerMap", controller, category.Number, layout));
                // A missing entry, or one that AddMap turns down, leaves the present map in place.
                if (string.IsNullOrEmpty(text) || !player.AddMap(kind, id, text)) continue;
                AddNewActions(player.Map(kind, id, category.Number, layout),
                    Record.GetString(MapKey(player, "ControllerMap_KnownActionIds", controller, category.Number, layout)));
            }
    }

    /// <summary>Actions that did not exist when the map was saved get their default bindings, where those are free.</summary>
    static void AddNewActions(ControllerMap? map, string? knownIds)
    {
        var known = new HashSet<int>();
        foreach (string piece in (knownIds ?? "").Split(','))
            if (int.TryParse(piece, out int id)) known.Add(id);
        // Without known numbers each action would look new, so nothing is added. With "0,2,3"
        // saved, a default binding of action 33 is added if its key is free, while one of action 3
        // is not, even if the player's map lacks it.
        if (known.Count == 0 || map is null || Input.DefaultMap(map.Controller, map.Category, map.Layout) is not { } defaults) return;
        foreach (var binding in defaults.Bindings)
            if (!known.Contains(binding.Action) && !map.ConflictsWith(binding).Any()) map.Add(binding);
    }

    void ReadBehaviours(InputPlayer? player, int? only)
    {
        foreach (var behaviour in BehavioursOf(player, only))
            if (Record.GetString(BehaviourKey(player!, behaviour)) is { Length: > 0 } text) MapText.Fill(behaviour, text);
    }

    void ReadCalibration(Pad? pad)
    {
        if (pad is not null && Record.GetString(CalibrationKey(pad)) is { Length: > 0 } text) MapText.Fill(pad.Calibration, text);
    }

    /// <summary>
    /// Null for only means all behaviours of the player.
    /// </summary>
    static IEnumerable<InputBehaviour> BehavioursOf(InputPlayer? player, int? only) =>
        player?.Behaviours.Where(behaviour => only is null || behaviour.Id == only) ?? [];

    /// <summary>
    /// A pad adds its type to the key, so pads of different types keep separate maps. Invariant
    /// keeps the numbers from changing with the language of the system.
    /// </summary>
    string MapKey(InputPlayer player, string dataType, Controller controller, int category, int layout) =>
        Invariant($"{KeyPrefix}|playerName={player.Name}|dataType={dataType}|controllerMapType={controller.MapType}")
        + Invariant($"|categoryId={category}|layoutId={layout}|hardwareIdentifier={controller.HardwareIdentifier}")
        + (controller is Pad ? $"|hardwareGuid={controller.TypeGuid}" : "");

    string BehaviourKey(InputPlayer player, InputBehaviour behaviour) =>
        Invariant($"{KeyPrefix}|playerName={player.Name}|dataType=InputBehavior|id={behaviour.Id}");

    /// <summary>
    /// Names no player: a calibration belongs to the pad, and pads with the same kind, identifier
    /// and type share one entry.
    /// </summary>
    string CalibrationKey(Pad pad) =>
        $"{KeyPrefix}|dataType=CalibrationMap|controllerType={pad.Kind}|hardwareIdentifier={pad.HardwareIdentifier}"
        + $"|hardwareGuid={pad.TypeGuid}";
}
