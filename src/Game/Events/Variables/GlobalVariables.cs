/*
 * Binds the generic variable bases to concrete types, giving each a label for log messages, a knob
 * kind and a GUID prefix. Loading, saving and resetting are inherited: a reset restores the
 * authored first value, and a variable marked static never registers on its channel.
 */
namespace Ostrel.Tolvane;

// Shared by the whole game: by graphs, menus, settings and statistics.

public class GlobalBoolVariable() : AuthoredVariable<bool>("Global bool", BoolConnection.ID, GLOBAL_BOOL_VAR_PREFIX)
{
    public const string GLOBAL_BOOL_VAR_PREFIX = "GlobalBoolVar";
}

public class GlobalIntVariable() : AuthoredVariable<int>("Global int ", IntConnection.ID, GLOBAL_INT_VAR_PREFIX)
{
    public const string GLOBAL_INT_VAR_PREFIX = "GlobalIntVar";
}

public class GlobalFloatVariable() : AuthoredVariable<float>("Global float", FloatConnection.ID, GLOBAL_FLOAT_VAR_PREFIX)
{
    public const string GLOBAL_FLOAT_VAR_PREFIX = "GlobalFloatVar";
}

public class GlobalStringVariable() : AuthoredVariable<string>("Global string", StringConnection.ID, GLOBAL_STRING_VAR_PREFIX)
{
    public const string GLOBAL_STRING_VAR_PREFIX = "GlobalStringVar";
}

/// <summary>
/// The record holds the character's ID, not its state; loading looks the ID up through the save
/// channel.
/// </summary>
public class GlobalCharacterVariable() : CharacterVariable("Global character", GLOBAL_CHAR_VAR_PREFIX)
{
    public const string GLOBAL_CHAR_VAR_PREFIX = "GlobalCharacterVar";
}

public class GlobalItemVariable() : ItemVariable("Global item", GLOBAL_ITEM_VAR_PREFIX)
{
    public const string GLOBAL_ITEM_VAR_PREFIX = "GlobalItemVar";
}
