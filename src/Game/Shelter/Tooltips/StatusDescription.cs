namespace Ostrel.Tolvane;

/// <summary>What a status means for the member who has it: what comes of it, by when, and what helps.</summary>
[NamesTexts(Today, Tomorrow, Later, Back)]
static class StatusDescription
{
    const string Today = "needs/today", Tomorrow = "needs/tomorrow", Later = "needs/later", Back = "needs/back";

    /// <summary>Further than any need lasts.</summary>
    const int MostEvenings = 100;

    /// <summary>
    /// The text in the status's description names the last day on which something against the need behind it is in time. While a member
    /// is out or on duty no need changes, and from the evening of the departure on.
    /// </summary>
    public static string DescribeFor(this CharacterStatus status, Character member)
    {
        var need = member.RuntimeData.CurrentNeeds.Find(one => one.LowValueStatus == status && one.DailyValueChange < 0);
        if (need == null) return status.EndsByItself.IsEmpty || !CanEndByItself() ? status.Description.Text
            : $"{status.Description.Text} {status.EndsByItself.Text}";

        int evenings = need.EveningsLeft(MostEvenings);
        bool rests = member.RuntimeData.IgnoresDailyNeedChanges() || ExpeditionManager.Instance!.LeavesTonight(member);
        string lastDay = rests ? Back : evenings switch { 0 => Today, 1 => Tomorrow, _ => Later };
        return new TextJournalContent(status.Description, 0)
        {
            Terms = [new(lastDay)],
            LocalVariablesInts = [EndOfDayManager.Instance!.AcutalDay + evenings],
        }.Text;

        bool CanEndByItself() =>
            Array.Exists(member.StaticData.StatusBehaviours, one => one.Status == status && one.OnStatusPersistEvent != null);
    }
}
