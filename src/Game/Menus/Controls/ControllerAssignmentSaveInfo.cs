/*
 * Carries each player's keyboard, mouse and pads between the live input, from which
 * UserDataStore_Scriptable fills it, and the text kept in the settings record.
 */
namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Save record: which player has which controllers.</summary>
public sealed class ControllerAssignmentSaveInfo
{
    public sealed class PlayerInfo
    {
        public int id;
        public bool hasKeyboard, hasMouse;
        public JoystickInfo[] joysticks = [];
    }

    public sealed class JoystickInfo
    {
        public string instanceGuid = "";
        public string hardwareIdentifier = "";
        public int id;
    }

    public PlayerInfo[] players = [];
}
