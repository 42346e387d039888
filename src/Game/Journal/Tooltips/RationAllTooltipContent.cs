namespace Ostrel.MurrelKovrel;

/// <summary>For "All round": counts the helpings when there are fewer than mouths.</summary>
public sealed class RationAllTooltipContent : UIButtonTooltipContent
{
    [Data] RationAllController _row;

    /// <summary>Its numbers are the helpings and the mouths.</summary>
    [Data] LocalizedText _tooFew;

    public override string Say(bool usable) => usable && !_row.GoesRound
        ? new TextJournalContent(_tooFew, 0) { LocalVariablesInts = [_row.Helpings, _row.Mouths] }.Text
        : base.Say(usable);
}
