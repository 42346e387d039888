/*
 * Shows one amount line and remembers its amount, so that GroupTextIconContents can offer it later
 * lines of the same run, which then raise its number instead of getting widgets.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>An amount line: a sign, a number and a small picture. It adds up the lines about the same thing that follow it.</summary>
public sealed class TextIconJournalContentDisplayer : JournalContentDisplayer
{
    [Data] Label _textField;
    int _currentAmount;
    LocalizedText _iconTerm;
    ETextIconContentType _contentType;

    public override int LinesAmount => 1;

    public override void SetContentData(JournalContent content)
    {
        if (content is not TextIconJournalContent line) return;
        (_iconTerm, _currentAmount, _contentType) = (line.IconTerm, line.Amount, line.IconType);
        UpdateDisplayedText();
    }

    public bool TryToJoinNextTextIconContent(TextIconJournalContent content)
    {
        // Both the kind and the displayed term have to match, so an addition and a subtraction of
        // the same thing stay two lines.
        if (content.IconType == ETextIconContentType.NONE || content.IconType != _contentType || content.IconTerm.Text != _iconTerm.Text)
            return false;
        _currentAmount += content.Amount;
        UpdateDisplayedText();
        return true;
    }

    public void UpdateDisplayedText()
    {
        // The sign comes from the kind, not from the number. A zero amount leaves only sign and
        // term.
        string sign = _contentType switch { ETextIconContentType.ADDITION => "+", ETextIconContentType.SUBTRACTION => "-", _ => "" };
        _textField.Text = $"{sign}{(_currentAmount == 0 ? "" : Texts.Number(_currentAmount))} {_iconTerm.Text} ";
    }
}
