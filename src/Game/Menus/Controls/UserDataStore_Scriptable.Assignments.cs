/*
 * Writes down which player has the keyboard, the mouse and which pads, as one entry of the
 * settings record, and hands them out again from it. NoteAssignments stores the present state;
 * ReadAssignments restores it as part of LoadAll. Pads go through RestoreJoysticks, which looks
 * for the very same pad first and for one of the same model second. For the first pad to connect,
 * LoadJoystickAssignmentsDeferred does this at the end of the frame, and its pending flag keeps
 * Connected from overwriting the saved entry before it has been read.
 */
using static Ostrel.MurrelKovrel.Menu.ControllerAssignmentSaveInfo;

namespace Ostrel.MurrelKovrel.Menu;

// Which controllers belong to which player.
public sealed partial class UserDataStore_Scriptable
{
    [Data] bool loadJoystickAssignments = true, loadKeyboardAssignments = true, loadMouseAssignments = true;

    /// <summary>A pad that is not known by its own identity may take the place of a saved one of its model.</summary>
    [Data] bool allowImpreciseJoystickAssignmentMatching = true;

    bool deferredJoystickAssignmentLoadPending, wasJoystickEverDetected;

    bool LoadsAssignments => loadJoystickAssignments || loadKeyboardAssignments || loadMouseAssignments;

    string AssignmentsKey => KeyPrefix + "_ControllerAssignments";

    void NoteAssignments() => Record.SetString(AssignmentsKey, Records.Write(new ControllerAssignmentSaveInfo
    {
        players = [.. Input.Players.Select(InfoOf)],
    }));

    static PlayerInfo InfoOf(InputPlayer player) => new()
    {
        id = player.Id,
        hasKeyboard = player.HasKeyboard,
        hasMouse = player.HasMouse,
        joysticks = [.. player.Pads.Select(InfoOf)],
    };

    static JoystickInfo InfoOf(Pad pad) =>
        new() { instanceGuid = pad.InstanceGuid.ToString(), hardwareIdentifier = pad.HardwareIdentifier, id = pad.Id };

    /// <summary>The players of the record that exist; none when it is missing or damaged.</summary>
    List<(InputPlayer Player, PlayerInfo Info)> SavedPlayers()
    {
        if (Record.GetString(AssignmentsKey) is not { Length: > 0 } text) return [];
        try
        {
            // Entries that are null or name an unknown player are dropped, so callers get a real
            // player with each record.
            var saved = Records.Read<ControllerAssignmentSaveInfo>(text).players ?? [];
            return [.. from info in saved let player = info is null
                ? null
                : PlayerOf(info.id) where player is not null select (player, info)];
        }
        catch (Exception e) when (e is FormatException or System.Text.Json.JsonException)
        {
            return [];
        }
    }

    void ReadAssignments()
    {
        var saved = SavedPlayers();
        foreach (var (player, info) in saved)
        {
            if (loadKeyboardAssignments) player.HasKeyboard = info.hasKeyboard;
            if (loadMouseAssignments) player.HasMouse = info.hasMouse;
        }
        if (loadJoystickAssignments) RestoreJoysticks(saved);
    }

    void RestoreJoysticks(List<(InputPlayer Player, PlayerInfo Info)> saved)
    {
        // With nothing saved or no pad present the assignments stay as they are, instead of being
        // cleared below.
        if (saved.Count == 0 || Input.Pads.Count == 0) return;
        foreach (var player in Input.Players)
            foreach (var pad in player.Pads.ToArray()) player.Unassign(pad);

        var wanted = saved.SelectMany(one => (one.Info.joysticks ?? []).Select(joystick => (one.Player, Joystick: joystick))).ToList();
        // Notes for each pad handed out the id under which it was saved. The second pass uses it
        // to find the pad again and to pass over pads already given.
        var oldIds = new Dictionary<Pad, int>();
        void Give(InputPlayer player, Pad? pad, int oldId)
        {
            if (pad is null) return;
            oldIds.TryAdd(pad, oldId);
            // A pad may have been saved for several players, so giving it to one does not take it
            // from another.
            player.Assign(pad, takeFromOthers: false);
        }

        // Exact matches are made for all players first, so that a search by model cannot use up a
        // pad that is known by its identity.
        foreach (var (player, joystick) in wanted)
            Give(player, Input.Pads.FirstOrDefault(pad => pad.InstanceGuid.ToString() == joystick.instanceGuid), joystick.id);
        if (allowImpreciseJoystickAssignmentMatching)
            foreach (var (player, joystick) in wanted)
                Give(player, oldIds.FirstOrDefault(noted => noted.Value == joystick.id).Key
                    ?? Input.Pads.FirstOrDefault(pad => !oldIds.ContainsKey(pad) && IsOfModel(pad, joystick)), joystick.id);
        Input.AssignPads();
    }

    /// <summary>
    /// A record without a hardware identifier matches no pad.
    /// </summary>
    static bool IsOfModel(Pad pad, JoystickInfo saved) =>
        !string.IsNullOrEmpty(saved.hardwareIdentifier)
        && string.Equals(pad.HardwareIdentifier, saved.hardwareIdentifier, StringComparison.OrdinalIgnoreCase);

    /// <summary>Waits until all pads that come in this frame are there.</summary>
    IEnumerator<Wait> LoadJoystickAssignmentsDeferred()
    {
        deferredJoystickAssignmentLoadPending = true;
        yield return Wait.EndOfFrame;
        if (!Input.Ready) yield break;
        RestoreJoysticks(SavedPlayers());
        // A pad that is handed out anew begins with the default maps.
        foreach (var player in Input.Players)
            foreach (var pad in player.Pads) ReadMaps(player, pad.Kind, pad.Id);
        // Connected leaves this out while the wait is on, so the result is noted here, after the
        // pads have been handed out.
        NoteAssignments();
        deferredJoystickAssignmentLoadPending = false;
    }
}
