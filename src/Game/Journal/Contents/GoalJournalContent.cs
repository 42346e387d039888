/*
 * Keeps a goal's name and outcome as they were given when the entry was made, without holding the
 * goal itself. Serialize and Deserialize carry these and the common fields through
 * GoalJournalContentWrapper, so a new field has to be added to the record and to both methods, or
 * it is lost on loading.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>A goal, and what has become of it.</summary>
public sealed class GoalJournalContent : JournalContent
{
    LocalizedText _term;
    bool _isAchieved, _isFailed;

    /// <summary>
    /// Failed comes before achieved here. Both are bool, so swapped arguments compile and turn the
    /// outcome round.
    /// </summary>
    public GoalJournalContent(Goal goal, bool isFailed, bool isAchieved, int displayPriority)
        : base(EJournalContentType.GOAL, displayPriority) =>
        (_term, _isFailed, _isAchieved) = (goal.Name, isFailed, isAchieved);

    /// <summary>
    /// The base sets no type or priority on this path; both come from the record.
    /// </summary>
    public GoalJournalContent(string record, SaveEvent channel) : base(channel) => Deserialize(record, channel);

    public LocalizedText Term => _term;
    public bool IsAchieved => _isAchieved;
    public bool IsFailed => _isFailed;

    /// <summary>Which of the hand-drawn marks shows the line. Drawn anew whenever it is shown.</summary>
    public int CheckmarkIndex { get; set; }

    public override string Serialize() => Records.Write(Begin(new GoalJournalContentWrapper
    {
        Term = _term,
        IsAchieved = _isAchieved,
        IsFailed = _isFailed,
        CheckmarkIndex = CheckmarkIndex,
    }));

    public override void Deserialize(string json, SaveEvent channel)
    {
        var record = Records.Read<GoalJournalContentWrapper>(json);
        DeserializeBaseWrapper(record, channel);
        (_term, _isAchieved, _isFailed, CheckmarkIndex) = (record.Term, record.IsAchieved, record.IsFailed, record.CheckmarkIndex);
    }
}

/// <summary>Save record of a goal's line.</summary>
public sealed class GoalJournalContentWrapper : JournalContentWrapper
{
    public LocalizedText Term;
    public bool IsAchieved;
    public bool IsFailed;
    public int CheckmarkIndex;
}
