namespace Ostrel.Tolvane;

/// <summary>A paragraph. It writes to the label on its own object.</summary>
public class TextContent : EventContent
{
    Label? _styledText;

    public string CurrentText => StyledText.Text;

    Label StyledText
    {
        get
        {
            if (_styledText == null) _styledText = this.GetRequiredComponent<Label>()!;
            return _styledText;
        }
    }

    public void SetText(string localizedString) => StyledText.Text = localizedString;

    /// <summary>Adds a text, after an empty line when there is one already.</summary>
    public void AppendText(string localizedString) =>
        SetText(CurrentText.Length == 0 ? localizedString : CurrentText + Environment.NewLine + Environment.NewLine + localizedString);
}

/// <summary>A text above the others.</summary>
public sealed class TopTextContent : TextContent;
