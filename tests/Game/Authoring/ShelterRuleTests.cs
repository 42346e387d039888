/*
 * Spoils shelter and ending content in many places at once and expects the content check to name
 * each fault. An entry of the table gives the file, the text to replace, what takes its place and
 * words of the complaint it must cause. The single test hands the table to FaultyContent, which
 * does the replacing and comparing.
 */
namespace MurrelKovrel.Tests.Rooms;

/// <summary>
/// An entry whose last text is empty expects no sentence of its own. The one here adds the sound
/// slot "silence", to which the entry before it points mom's voice, so that the reference leads
/// somewhere and the complaint is about the voice.
/// </summary>
public class ShelterRuleTests
{
    /// <summary>What is made wrong, and what is said about it. One check tells them all, since none hides another.</summary>
    static readonly (string File, string Old, string New, string Said)[] Faults =
    [
        ("templates/shelter/pictures/story/wall.json", "vid_wall_hole", "vid_wall_open",
            "No VisualsController of vis_wall has the look vid_wall_hole"),
        ("templates/shelter/story.json", "\"name\": \"Story looks\",", "\"components\": [{ \"type\": \"VisualsController\" }],",
            "below another VisualsController"),
        ("templates/shelter/things.json", "items/item_rope", "items/item_kettle", "item_rope has no view"),
        ("templates/shelter/things.json", ", \"Damaged\": \"#gong#damaged\"", "", "item_gong can be damaged"),
        ("templates/shelter/things.json", "[\"item_sock/name\"]", "[\"item_sock/name\", \"item_sock/name\"]",
            "number of set term names. Sock"),
        ("assets/crew.json", "\"_bodyTemplate\": \"shelter/family/son\",", "", "son has no body"),
        ("assets/crew.json", "sounds/voice_mom", "sounds/silence", "mom has no voice"),
        ("assets/sounds.json", "\"voice_mom\":", "\"silence\": { \"type\": \"SoundSlot\", \"_guid\": \"silence\" }, \"voice_mom\":", ""),
        ("templates/shelter/seat.json", "crew/status_posted", "crew/status_missing",
            "daughter has neither a body part nor a sign on the seat for status_posted"),
        ("templates/shelter/family/dad.json", "crew/status_missedshelter", "crew/status_sick",
            "dad has neither a body part nor a sign on the seat for status_missedshelter"),
        ("templates/shelter/family/mom.json", "crew/status_dead", "crew/status_sick", "mom has no base body for status_dead"),
        ("templates/ending/texts.json", "ending/txt_map", "ending/txt_coat",
            "\"txt_map\" needs exactly one widget on the end screen, and has 0"),
        ("graphs/endings/end_shopping.json", "items/item_gong", "items/item_rope", "item_gong is missing from the receipt"),
        ("templates/ending/pictures/bag.json", "\"items/item_globe\"", "\"items/item_gong\"", "item_globe is missing from the bag"),
        ("templates/shelter/furniture.json", "skins/skins_stove", "skins/skins_lamp", "so skin_roses would be taken back as well"),
        ("motion/ending/typed.json", "[[\"Show\", \"Visible\", \"ended\"]]", "[]", "does not get from \"Show\" to \"Visible\""),
        ("templates/shelter/pictures/flight.json", "Right2", "Right4", "There is no route \"Right2\""),
    ];

    /// <summary>
    /// Several entries alter the same file, such as things.json or crew.json, so the text that one
    /// looks for must not be what another has already replaced. A new rule for the shelter is
    /// covered by a further entry, not by a further test.
    /// </summary>
    [Fact]
    public void The_content_check_refuses_what_could_not_be_seen() => FaultyContent.IsRefused(Faults);
}
