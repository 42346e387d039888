namespace Ostrel.Tolvane;

/// <summary>
/// Says in plain words why a run was lost, and who is left. The last line of the journal names the cause; last entry and notice both
/// ask here.
/// </summary>
public sealed class EndReasons : OstrelDataAsset
{
    [Data] DynamicEndGameText _lastLine;
    [Data] CharacterList _crew;
    [Data] EndGameData _ending;

    /// <summary>Set as long as a family is saved.</summary>
    [Data] GlobalBoolVariable _isOccupied;
    [Data] EndReason[] _reasons = [];

    /// <summary>Who is left, when the reason has no words of its own for it.</summary>
    [Data] LocalizedText _atHome, _atHomeAndOut, _onlyOut, _nobody;

    /// <summary>Two texts: the cause, and who is left.</summary>
    public LocalizedText[] Notice => Present is { } reason ? [reason.Cause, Left(reason)] : [];

    /// <summary>The same below the day's report. Where that has told the loss already, the cause is only that the book ends.</summary>
    public LocalizedText[] Entry => Present is { } reason
        ? [reason.Entry.IsEmpty ? reason.Cause : reason.Entry, Left(reason)]
        : [];

    /// <summary>Whether the run has ended with a family that is no longer in its shelter.</summary>
    public bool IsShelterLeft => Present is { Left.IsEmpty: false }
        || _ending.RuntimeData.MainQuestSummary is var slide && slide != null && slide.IsShelterLeft;

    internal DynamicEndGameText LastLine => _lastLine;

    /// <summary>Whether a run that ends with this last line can say why.</summary>
    internal bool Knows(LocalizedText line) => Of(line) is not null;

    EndReason? Present => Of(_lastLine.RuntimeData.RuntimeValue);

    EndReason? Of(LocalizedText line) => Array.Find(_reasons, reason => reason.Line.Term == line.Term);

    LocalizedText Left(EndReason reason)
    {
        if (!reason.Occupied.IsEmpty && _isOccupied.Value) return reason.Occupied;
        bool anybodyIn = _crew.Remaining.Any(CharacterList.IsAtHome), anybodyOut = _crew.Remaining.Any(one => !CharacterList.IsAtHome(one));
        if (!anybodyIn && !anybodyOut) return _nobody;
        if (!reason.Left.IsEmpty) return reason.Left;
        return anybodyIn ? anybodyOut ? _atHomeAndOut : _atHome : _onlyOut;
    }
}

/// <summary>What one last line of the journal means.</summary>
public sealed class EndReason
{
    [Data] LocalizedText _line, _cause, _entry, _left, _occupied;

    public LocalizedText Line => _line;
    public LocalizedText Cause => _cause;

    /// <summary>Takes the cause's place in the journal, below a report that has told it.</summary>
    public LocalizedText Entry => _entry;

    /// <summary>For a family that is no longer in its shelter.</summary>
    public LocalizedText Left => _left;

    /// <summary>For a run that has not reached the shelter, while another family is saved there.</summary>
    public LocalizedText Occupied => _occupied;
}
