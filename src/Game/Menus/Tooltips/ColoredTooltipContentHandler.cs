namespace Ostrel.MurrelKovrel.Menu;

/// <summary>A filler of the menu's tooltips, which colour their texts by tags.</summary>
public abstract class ColoredTooltipContentHandler : TooltipContentHandler
{
    protected static string Colored(LocalizedText text, Color color) => $"<color=#{Hex(color)}>{text.Text}</color>";

    /// <summary>Six digits, without alpha.</summary>
    protected static string Hex(Color color) => $"{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}";

    static int Byte(float share) => (int)MathF.Round(Math.Clamp(share, 0, 1) * 255);
}

/// <summary>For a <see cref="TextTooltipContent"/>.</summary>
public sealed class KovrelTextTooltipContentHandler : ColoredTooltipContentHandler
{
    [Data] Label _text;
    [Data] Color _tooltipColor = Color.White;

    public override bool Fills(TooltipContent content) => content is TextTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is TextTooltipContent plain) _text.Text = Colored(plain.TextTerm, _tooltipColor);
    }
}
