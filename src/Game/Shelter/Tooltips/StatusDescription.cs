namespace Ostrel.Tolvane;

/// <summary>What a status means for the member who has it: what comes of it, by when, and what helps.</summary>
static class StatusDescription
{
    /// <summary>Descriptions have a piece for each number up to this one, which also stands for more.</summary>
    const int MostEvenings = 6;

    /// <summary>
    /// The number in the status's description counts the evenings that may pass before the need behind it comes to its end; 0 when that
    /// is tonight.
    /// </summary>
    public static string DescribeFor(this CharacterStatus status, Character member) =>
        new TextJournalContent(status.Description, 0) { LocalVariablesInts = [EveningsLeft(status, member)] }.Text;

    static int EveningsLeft(CharacterStatus status, Character member)
    {
        var need = member.RuntimeData.CurrentNeeds.Find(one => one.LowValueStatus == status && one.DailyValueChange < 0);
        return need?.EveningsLeft(MostEvenings) ?? 0;
    }
}
