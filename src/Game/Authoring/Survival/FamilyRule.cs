/*
 * Compares the characters of a game with one another and with the assets that lie beside them.
 * Check splits all characters by the ship flag and hands each group to CheckFamily, then looks for
 * characters that a CharacterSet leaves out. CheckFamily takes the first of its group as the
 * pattern for the order of needs.
 */
namespace Ostrel.Tolvane;

/// <summary>
/// Everybody is listed, and has every need and ability. Needs stand in one order, since they are saved by it.
/// </summary>
sealed class FamilyRule : ContentRule
{
    protected override void Check(Report report)
    {
        // GroupBy keeps the order by Guid, so the same member is family[0], the one to compare
        // with, whatever order the report lists them in.
        foreach (var game in report.All<Character>().OrderBy(member => member.Guid, StringComparer.Ordinal).GroupBy(report.IsOfShip))
            CheckFamily([.. game], report);
        foreach (var family in report.All<CharacterSet>())
            foreach (var member in report.AllBeside<Character>(family).Except(family.AllCharacters))
                report.Unnamed(member, $"{member.Guid} is missing, and would be gone from every game that is continued.", "_characters", family);
    }

    static void CheckFamily(Character[] family, Report report)
    {
        foreach (var member in family)
        {
            var data = member.StaticData;
            CheckAll("_needs", report.AllBeside<CharacterNeed>(member), Needs(member));
            CheckAll("_attributes", report.AllBeside<CharacterAttribute>(member), data.Attributes.Select(one => one.Attribute));
            // CheckAll compares as sets, so only this line notices another order or a need that is
            // listed twice.
            if (!Needs(member).SequenceEqual(Needs(family[0])))
                report.Fault(data,
                    $"{member.Guid} has other needs than {family[0].Guid}, or in another order. Saved games know needs by their place.",
                    "_needs");

            void CheckAll(string field, IEnumerable<CharacterProperty> wanted, IEnumerable<CharacterProperty> given)
            {
                foreach (var one in wanted.Except(given)) report.Fault(data, $"{field} of {member.Guid} lacks {one.Guid}.", field);
            }
        }
    }

    static IEnumerable<CharacterNeed> Needs(Character member) => member.StaticData.Needs.Select(need => need.Need);
}
