namespace Ostrel.Tolvane;

/// <summary>A member whom an event is about, by the name under which its graph asks.</summary>
public sealed class CharacterParameter
{
    public string Name = "";
    public Character? Character;
}

/// <summary>An item that an event is about, by the name under which its graph asks.</summary>
public sealed class ItemParameter
{
    public string Name = "";
    public IItem? Item;
}

public sealed class TolvaneEventParameterNotFoundException(TolvaneEvent tolvaneEvent, string name)
    : TolvaneNodeEditorException(Text(ERROR_MESSAGE, name, tolvaneEvent.ObjectName))
{
    public const string ERROR_MESSAGE = "There is no parameter named {0} in TolvaneEvent {1}";
}
