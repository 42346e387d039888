namespace Ostrel.Tolvane;

/// <summary>The tooltip of a group of looks. With the term of the group's data it follows the event that shows a look.</summary>
public class VisualsTooltipContent : TooltipContent
{
    public TooltipTerm? TooltipTerm;

    public override bool IsValid() => TooltipTerm != null && !TooltipTerm.Term.IsEmpty;
}
