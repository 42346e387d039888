/*
 * Turns the stored number of the previous captain into a character and raises the action listed
 * for it.
 */
using Ostrel.Legacy;

namespace Ostrel.Tolvane.Menu;

/// <summary>Puts out what belongs to the captain who was chosen last.</summary>
[Dormant]
public sealed class RoomPersonalisation : Component
{
    public sealed class CharacterActionsMenu
    {
        public Character? character;
        public Calls action = new();
    }

    [Data] CharacterSet characterSet;
    [Data] GlobalIntVariable previousCaptain;
    [Data] List<CharacterActionsMenu> actions = [];

    public void PersonalizeStation()
    {
        var captain = characterSet.GetCharacter(previousCaptain.Value);
        // A captain without an entry raises nothing, and of two entries for one captain only the
        // first counts.
        if (captain != null) actions.Find(one => captain.Equals(one.character))?.action.Raise();
    }
}
