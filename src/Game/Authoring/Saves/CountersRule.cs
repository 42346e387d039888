/*
 * Compares each GlobalStatsList with the names that it has to declare. These are the constants in
 * CounterNames and CounterSetNames, plus one counter and one set per PlanetDeck when the content
 * has a GameManager. Compare reports names that are missing and names declared more than once.
 */
using System.Reflection;

namespace Ostrel.Core;

/// <summary>A counter that nobody declares is silently not counted.</summary>
sealed class CountersRule : ContentRule
{
    internal static readonly string[] Counters = NamesIn(typeof(CounterNames)), Sets = NamesIn(typeof(CounterSetNames));

    protected override void Check(Report report)
    {
        // Planets of a scene's own tests are nobody's counters: they count when the whole game is looked through.
        var planets = report.All<GameManager>().Any() ? report.All<PlanetDeck>().Select(planet => planet.ObjectName).ToArray() : [];
        foreach (var list in report.All<GlobalStatsList>())
        {
            Compare(list, list.Variables, Counters.Concat(planets.Select(name => name + CounterNames.DiscoveredSuffix)), "_variables");
            Compare(list, list.List, Sets.Concat(planets.Select(name => name + CounterSetNames.VisitedSuffix)), "_list");
        }

        void Compare(GlobalStatsList list, IReadOnlyList<string> declared, IEnumerable<string> needed, string field)
        {
            // Except works on sets, so a doubled declaration goes unnoticed here and needs the
            // grouping below.
            foreach (string name in needed.Except(declared))
                report.Fault(list, $"\"{name}\" is missing and would never be counted.", field);
            foreach (var name in declared.GroupBy(name => name).Where(group => group.Count() > 1))
                report.Fault(list, $"\"{name.Key}\" is declared twice.", field);
        }
    }

    /// <summary>
    /// Reads the constants by reflection, so a new public one is needed in the lists at once.
    /// Suffixes are only parts of names and stay out. A public static field that is no string
    /// constant would make this throw.
    /// </summary>
    static string[] NamesIn(Type names) =>
    [
        .. names.GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(field => !field.Name.EndsWith("Suffix", StringComparison.Ordinal))
            .Select(field => (string)field.GetRawConstantValue()!)
    ];
}
