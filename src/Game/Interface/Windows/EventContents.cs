namespace Ostrel.Tolvane;

/// <summary>One line or picture of the console's event column. Until the console has a face it only knows what it is to show.</summary>
public abstract class EventContent : Component
{
    public void SetParent(SceneObject parent) => Object.SetParent(parent, keepWorldPlace: false);
}

public class TextContent : EventContent
{
    public virtual string CurrentText { get; protected set; } = "";

    public virtual void SetText(string localizedString) => CurrentText = localizedString;
}

/// <summary>A text above the others.</summary>
public class TopTextContent : TextContent;

/// <summary>How much of something came or went, or what was damaged.</summary>
public class TextIconContent : EventContent
{
    public ETextIconContentType Type { get; protected set; }
    public float Amount { get; protected set; }
    public bool Damaged { get; protected set; }
    public Resource? Resource { get; protected set; }
    public IItem? Item { get; protected set; }

    public virtual void SetTextAndIcon(ETextIconContentType type, float amount, Resource resource) =>
        (Type, Amount, Resource) = (type, amount, resource);
    public virtual void SetTextAndIcon(ETextIconContentType type, float amount, IItem item) => (Type, Amount, Item) = (type, amount, item);
    public virtual void SetTextAndIcon(bool damaged, IItem item) => (Type, Damaged, Item) = (ETextIconContentType.NONE, damaged, item);
}

public class SpriteContent : EventContent
{
    public Sprite? Sprite { get; protected set; }
    public ESpriteAlign Align { get; protected set; }

    public virtual void SetSprite(Sprite? sprite, ESpriteAlign align) => (Sprite, Align) = (sprite, align);
}

/// <summary>What could be chosen, and what was.</summary>
public class ChoiceSummaryEventContent : EventContent
{
    public IReadOnlyList<Sprite?> Choices { get; protected set; } = [];
    public int Choice { get; protected set; }

    public virtual void SetImages(Sprite?[] choices, int choice) => (Choices, Choice) = (choices, choice);
}
