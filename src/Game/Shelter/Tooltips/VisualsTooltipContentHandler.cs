namespace Ostrel.Tolvane;

/// <summary>Writes the current term of a group of looks.</summary>
public class VisualsTooltipContentHandler : TooltipContentHandler
{
    [Data] Label? _text;

    public override bool Fills(TooltipContent content) => content is VisualsTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is VisualsTooltipContent about) Write(_text, about.IsValid() ? about.TooltipTerm!.Term.Text : "");
    }
}
