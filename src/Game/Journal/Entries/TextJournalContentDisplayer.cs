namespace Ostrel.MurrelKovrel;

/// <summary>A paragraph, or the part of one that goes on from the sub-page before.</summary>
public sealed class TextJournalContentDisplayer : JournalContentDisplayer
{
    [Data] Label _textField;
    [Data] LinesDescription _linesDescription;

    /// <summary>Stands in the margin where an entry begins.</summary>
    [Data] SceneObject? _dash;
    TextJournalContentDisplayer? _previousDisplayer;

    public Label TextField => _textField;
    public override int LinesAmount => _textField.LineCount;

    LinesDescription.LineDescription Lines => _linesDescription.GetLinesDescriptionForCurrentLanguage();

    public override void SetContentData(JournalContent content)
    {
        if (content is not TextJournalContent text) return;
        _textField.Text = text.Text.TrimEnd();
        if (_dash != null) _dash.Active = _textField.Text.Length > 0;
        SetLinesData(text);
    }

    /// <summary>A restored text knows no phase, and keeps the size of the template.</summary>
    public void SetLinesData(TextJournalContent content)
    {
        if (content.EventPhase == ETolvaneEventPhase.REPORT) _textField.Size = Lines.ReportPageTextSize;
        if (content.EventPhase == ETolvaneEventPhase.ACTION) _textField.Size = Lines.ActionPageTextSize;
        _textField.LineSpacing = Lines.LineSpacing;
        FitToLines();
    }

    /// <summary>The text is that of the chain's first widget; the new lines appear in this one.</summary>
    public void AppendText(TextJournalContent content, string separator)
    {
        GetParentDisplayer()._textField.Text += separator + content.Text.TrimEnd();
        SetLinesData(content);
    }

    /// <summary>Goes on with the lines that the other widget has no room for.</summary>
    public void AttachPreviousRichText(TextJournalContentDisplayer previous)
    {
        _previousDisplayer = previous;
        previous._textField.Next = _textField;
        _textField.LineSpacing = previous._textField.LineSpacing;
        if (_dash != null) _dash.Active = false;
        FitToLines();
    }

    public void AddRoomAbove(float room)
    {
        _textField.Margins = _textField.Margins with { Top = room };
        LayoutElement.PreferredHeight += room;
    }

    public TextJournalContentDisplayer GetParentDisplayer() => _previousDisplayer == null ? this : _previousDisplayer.GetParentDisplayer();

    /// <summary>Lays the chain out again. The sub-pages before need not be active for that.</summary>
    public void TryToFixLinkedText()
    {
        if (_previousDisplayer != null) Canvas.LayoutNow();
    }

    void FitToLines()
    {
        Canvas.LayoutNow();
        LayoutElement.PreferredHeight = Lines.FirstLineHeight + Lines.LineHeight * (LinesAmount - 1) + _textField.Margins.Top;
    }
}
