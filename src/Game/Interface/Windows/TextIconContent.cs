/*
 * Fills a picture and a label from a resource, an item or a bare sprite. The overloads with an
 * amount end in one method that writes the signed number and decides whether the line is seen;
 * those with a damage flag end in another that shows the picture alone. What was told stays
 * readable in the properties.
 */
namespace Ostrel.Tolvane;

/// <summary>How much of something came or went, or the picture of an item alone.</summary>
public sealed class TextIconContent : EventContent
{
    const float Tolerance = 0.001f;

    [Data] Image _iconImage;
    [Data] Label _styledText;

    public ETextIconContentType Type { get; private set; }
    public float Amount { get; private set; }
    public bool Damaged { get; private set; }
    public Resource? Resource { get; private set; }
    public IItem? Item { get; private set; }

    public void SetTextAndIcon(ETextIconContentType type, float amount, Resource resource)
    {
        Resource = resource;
        SetTextAndIcon(type, amount, resource.Icon);
    }

    public void SetTextAndIcon(ETextIconContentType type, float amount, IItem iItem)
    {
        Item = iItem;
        SetTextAndIcon(type, amount, iItem.BaseStaticData.IconJournal);
    }

    /// <summary>An amount of 0 is not told at all.</summary>
    public void SetTextAndIcon(ETextIconContentType type, float amount, Sprite? icon)
    {
        (_iconImage.Sprite, Type, Amount) = (icon, type, amount);
        // The sign comes from the type and not from the amount: ADDITION puts + before the number,
        // NONE puts nothing.
        _styledText.Text = SignOf(type) + Texts.Number(amount);
        // Size alone counts: 0.0005 hides the line, -2 shows it.
        Object.Active = MathF.Abs(amount) > Tolerance;
    }

    public void SetTextAndIcon(bool damaged, IItem iItem) =>
        SetTextAndIcon(damaged, damaged && iItem is Item durable ? durable.StaticData.DamagedIcon : iItem.BaseStaticData.IconJournal);

    public void SetTextAndIcon(bool damaged, Sprite? icon)
    {
        (_iconImage.Sprite, Type, Damaged) = (icon, ETextIconContentType.NONE, damaged);
        // Only the label goes. The line itself is switched on, since an earlier amount near 0 may
        // have switched it off.
        _styledText.Object.Active = false;
        Object.Active = true;
    }

    public static string SignOf(ETextIconContentType type) => type switch
    {
        ETextIconContentType.NONE => "",
        ETextIconContentType.ADDITION => "+",
        ETextIconContentType.SUBTRACTION => "-",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "An amount line has no such kind."),
    };
}
