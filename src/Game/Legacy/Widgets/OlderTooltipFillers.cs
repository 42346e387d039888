/*
 * Each handler claims one kind of tooltip content through Fills and writes that content's text
 * into its label in HandleContent. HandleContent tests the type again, so content of another kind
 * leaves the label unchanged.
 */
namespace Ostrel.Tolvane.Menu;

/// <summary>For an <see cref="AchievementTooltipContent"/>: the title in yellow above the description.</summary>
public sealed class AchievementTooltipContentHandler : TooltipContentHandler
{
    [Data] Label _text;

    public override bool Fills(TooltipContent content) => content is AchievementTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        // Content without an achievement is passed over as well, and the label then keeps its
        // earlier text.
        if (content is AchievementTooltipContent one && one.achievement != null)
            _text.Text = $"<color=#FFFF00>{one.achievement.title.Text}</color>\n{one.achievement.description.Text}";
    }
}

/// <summary>For a <see cref="TextTooltipContent"/>: its term alone.</summary>
public sealed class TextTooltipContentHandler : TooltipContentHandler
{
    [Data] Label _text;

    public override bool Fills(TooltipContent content) => content is TextTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is TextTooltipContent plain) _text.Text = plain.TextTerm.Text;
    }
}
