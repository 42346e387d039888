namespace Ostrel.Tolvane;

/// <summary>What the console's fillers share: one label, and the way they word a state. Every fill starts from nothing.</summary>
public abstract class ConsoleTooltipContentHandler : TooltipContentHandler
{
    protected const string Green = "green", Yellow = "yellow", Red = "red";
    protected static readonly string NL = Environment.NewLine;

    [Data] protected Label _text;

    public override bool Fills(TooltipContent content) => content is TextTooltipContent or UIButtonTooltipContent;

    protected static string Coloured(string colour, string text) => $"<color={colour}>{text}</color={colour}>";

    /// <summary>A line of its own, below what comes before it.</summary>
    protected static string StateLine(LocalizedText name, string colour, LocalizedText state) =>
        $"{NL}{name.Text}: {Coloured(colour, state.Text)}";

    /// <summary>What is damaged is mended in the window that a click on it opens. That is told in a second line.</summary>
    protected static string DamagedLines(LocalizedText name, LocalizedText state, LocalizedText mending) =>
        StateLine(name, Red, state) + (mending.IsEmpty ? "" : NL + mending.Text);

    /// <summary>Empty for a level without a name.</summary>
    protected static string NameOfLevel(List<LocalizedText> names, int level) => names.ElementAtOrDefault(level - 1).Text;

    /// <summary>Writes a plain text, or that of a button by the control that decides. Other contents are left alone.</summary>
    protected void WritePlain(TooltipContent content, Control? deciding = null)
    {
        if (content is TextTooltipContent text) Write(_text, text.TextTerm.Text, text.TTerm);
        else if (content is UIButtonTooltipContent button && deciding != null)
            Write(_text, (deciding.Interactable ? button.ActiveButtonTerm : button.InactiveButtonTerm).Text, button.ButtonUITooltipTerm);
    }
}

/// <summary>For the teleprinter.</summary>
public sealed class StarlogTooltipContentHandler : ConsoleTooltipContentHandler
{
    public override void HandleContent(TooltipContent content) => WritePlain(content);
}

/// <summary>For the controls of the log.</summary>
public sealed class StarlogUITooltipContentHandler : ConsoleTooltipContentHandler
{
    public override void HandleContent(TooltipContent content) => WritePlain(content);
}

/// <summary>For what stands on the clipboard.</summary>
public sealed class EndDayUITooltipContentHandler : ConsoleTooltipContentHandler
{
    public override void HandleContent(TooltipContent content) => WritePlain(content);
}
