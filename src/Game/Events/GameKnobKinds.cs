/*
 * Declares the kinds of values that the game's graphs pass through knobs, one sealed class per
 * kind, each doing no more than hand fixed arguments to the ConnectionType constructor. The
 * classes keep no state and add no behaviour. Other code names a kind by its identifier text:
 * NodeFunctionConnectionDefinition holds it in a data field, and KindIn hands it on from there.
 * Changing an identifier therefore cuts off whatever still holds the old text. The identifiers
 * here all differ, and a new one must differ too.
 */
namespace Ostrel.Tolvane;

// The kinds of knobs for the game's own types. Each has a class, identifier as knobs name it, type of the value, colour.

public sealed class FunctionConnection() : ConnectionType(ID, typeof(NodeFunction), 30, 30, 30) { public const string ID = "NodeFunction"; }
public sealed class TolvaneEventConnection() : ConnectionType(ID, typeof(TolvaneEvent), 200, 100, 200)
{
    public const string ID = "TolvaneEvent";
}
/// <summary>
/// Narrower than the TolvaneEvent kind: a ReportEvent is a TolvaneEvent but not a SurvivalEvent.
/// Both kinds have the colour 200, 100, 200, so only identifier and type tell them apart.
/// </summary>
public sealed class SurvivalEventConnection() : ConnectionType(ID, typeof(SurvivalEvent), 200, 100, 200)
{
    public const string ID = "SurvivalEvent";
}
public sealed class ExpeditionEventConnection() : ConnectionType(ID, typeof(ExpeditionEvent), 100, 100, 200)
{
    public const string ID = "ExpeditionEvent";
}

public sealed class CharacterConnection() : ConnectionType(ID, typeof(Character), 255, 0, 0) { public const string ID = "Character"; }
/// <summary>
/// The value type is exactly List&lt;Character&gt;; an array or a read-only view of members is a
/// different type.
/// </summary>
public sealed class CharacterListConnection() : ConnectionType(ID, typeof(List<Character>), 255, 125, 75)
{
    public const string ID = "CharacterList";
}
public sealed class CharacterStatusConnection() : ConnectionType(ID, typeof(CharacterStatus), 255, 0, 0)
{
    /// <summary>
    /// Ends in "Connection", unlike "Character" or "Needs". Identifiers cannot be derived from
    /// class names by one rule, so refer to the constant.
    /// </summary>
    public const string ID = "CharacterStatusConnection";
}
public sealed class AttributesConnection() : ConnectionType(ID, typeof(CharacterAttribute), 0, 150, 150)
{
    public const string ID = "Attributes";
}
public sealed class NeedsConnection() : ConnectionType(ID, typeof(CharacterNeed), 0, 250, 150) { public const string ID = "Needs"; }

public sealed class ItemConnection() : ConnectionType(ID, typeof(IItem), 0, 0, 255) { public const string ID = "Item"; }
/// <summary>
/// C# lists are invariant: a list created for one class of items is no List&lt;IItem&gt;, even when
/// that class implements IItem.
/// </summary>
public sealed class ItemListConnection() : ConnectionType(ID, typeof(List<IItem>), 50, 50, 200) { public const string ID = "ItemList"; }
public sealed class RemediumConnection() : ConnectionType(ID, typeof(Remedium), 15, 15, 200) { public const string ID = "Remedium"; }
public sealed class ConsumableRemediumConnection() : ConnectionType(ID, typeof(ConsumableRemedium), 0, 0, 255)
{
    public const string ID = "ConsumableRemedium";
}
/// <summary>
/// The identifier is plural although the value is a single Resource; several travel as
/// "ResourcesList".
/// </summary>
public sealed class ResourceConnection() : ConnectionType(ID, typeof(Resource), 200, 130, 50) { public const string ID = "Resources"; }
public sealed class ResourcesListConnection() : ConnectionType(ID, typeof(List<Resource>), 200, 160, 50)
{
    public const string ID = "ResourcesList";
}
public sealed class SystemConnection() : ConnectionType(ID, typeof(ShipSystem), 0, 0, 255) { public const string ID = "ShipSystem"; }

public sealed class DeckConnection() : ConnectionType(ID, typeof(Deck), 0, 80, 150) { public const string ID = "Deck"; }
public sealed class EventTagConnection() : ConnectionType(ID, typeof(EventTag), 255, 105, 180)
{
    /// <summary>
    /// Data that names this kind must match this exact spelling, which differs from that of the
    /// class.
    /// </summary>
    public const string ID = "EventTagConection";
}
/// <summary>
/// Carries the EventTagList asset itself, not a List&lt;EventTag&gt;, so a graph that receives it
/// can change the saved set through AddTag and RemoveTag.
/// </summary>
public sealed class EventTagListConnection() : ConnectionType(ID, typeof(EventTagList), 255, 105, 0)
{
    public const string ID = "EventTagListConnection";
}
public sealed class ExpeditionDestinationConnection() : ConnectionType(ID, typeof(ExpeditionDestination), 60, 200, 100)
{
    public const string ID = "ExpeditionDestination";
}
public sealed class ExpeditionThreatConnection() : ConnectionType(ID, typeof(ExpeditionThreat), 100, 50, 50)
{
    public const string ID = "ExpeditionThreat";
}
public sealed class ExpeditionThreatListConnection() : ConnectionType(ID, typeof(List<ExpeditionThreat>), 150, 50, 50)
{
    public const string ID = "ExpeditionThreatList";
}
public sealed class PlayerDecisionConnection() : ConnectionType(ID, typeof(PlayerDecision), 187, 116, 0)
{
    public const string ID = "PlayerDecision";
}
public sealed class ActionConditionConnection() : ConnectionType(ID, typeof(BaseActionCondition), 180, 130, 255)
{
    public const string ID = "ActionCondition";
}
/// <summary>
/// Neither the class name nor the identifier follows its neighbours; the text to match is
/// "CNE_Goal".
/// </summary>
public sealed class GoalConnectionType() : ConnectionType(ID, typeof(Goal), 255, 225, 0) { public const string ID = "CNE_Goal"; }

public sealed class GroupIdConnection() : ConnectionType(ID, typeof(TextJournalGroupId), 0, 150, 100)
{
    public const string ID = "GroupId";
}
public sealed class TooltipTagConnection() : ConnectionType(ID, typeof(TooltipTag), 125, 35, 125) { public const string ID = "TooltipTag"; }
public sealed class TooltipTermConnection() : ConnectionType(ID, typeof(TooltipTerm), 75, 35, 125)
{
    public const string ID = "TooltipTerm";
}
public sealed class VisualIdConnection() : ConnectionType(ID, typeof(VisualId), 255, 0, 0) { public const string ID = "VisualId"; }
/// <summary>
/// Colour parts may be fractions, as 42.5 here.
/// </summary>
public sealed class VisualsDataConnection() : ConnectionType(ID, typeof(VisualsData), 45, 42.5f, 120)
{
    public const string ID = "VisualsData";
}
public sealed class SkinDataListConnection() : ConnectionType(ID, typeof(SkinDataList), 45, 126.08333f, 120)
{
    public const string ID = "SkinDataList";
}
public sealed class SkinIdConnection() : ConnectionType(ID, typeof(SkinId), 89, 126.08333f, 8) { public const string ID = "SkinId"; }
public sealed class SpriteConnection() : ConnectionType(ID, typeof(Sprite), 100, 100, 200) { public const string ID = "Sprite"; }
public sealed class SoundSlotConnection() : ConnectionType(ID, typeof(SoundSlot), 255, 180, 25) { public const string ID = "SoundSlot"; }
public sealed class AnimatorConnection() : ConnectionType(ID, typeof(MotionController), 100, 100, 200)
{
    /// <summary>
    /// The identifier says "Animator", while the value that travels is a MotionController.
    /// </summary>
    public const string ID = "Animator";
}
