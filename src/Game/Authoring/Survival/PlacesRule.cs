/*
 * Reports destinations without an event, trips that leave their destination open, and lists with
 * too few places for a character. Check goes through the destinations, then through each list that
 * is not of the ship. There CheckTrip follows the event's graph from its end node, and IsFor
 * decides which entries count for a member.
 */
using Ostrel.Tolvane;
using Threnwick;

namespace Ostrel.MurrelKovrel;

/// <summary>Places take turns: each is closed after a visit, and everybody has several to be sent to.</summary>
sealed class PlacesRule : ContentRule
{
    const int FewestPlaces = 4;

    protected override void Check(Report report)
    {
        foreach (var place in report.All<ExpeditionDestination>())
            if (place.Event == null) report.Fault(place, $"Nobody can go to {place.Guid}: it has no \"_event\" to tell of the trip.");
        foreach (var list in report.All<ExpeditionDestinationList>().Where(list => !report.IsOfShip(list)))
        {
            foreach (var entry in list.ExpeditionDestinations)
                if (entry.Destination != null && entry.Destination.StaticData.Event is var trip && trip != null)
                    CheckTrip(trip, entry.Destination, report);
            // Entries are counted, not distinct destinations. With three entries for everybody and
            // a fourth that requires somebody else, the count is 3 and the list is reported.
            foreach (var member in report.AllBeside<Character>(list))
                if (list.ExpeditionDestinations.Count(entry => IsFor(entry, member)) is var count && count < FewestPlaces)
                    report.Fault(list,
                        $"{member.ObjectName} can be sent to {count} places only. It takes {FewestPlaces}, so that they can take turns.",
                        "_expeditionDestinations");
        }
    }

    static void CheckTrip(ExpeditionEvent trip, ExpeditionDestination place, Report report)
    {
        if (trip.nodes.Find(node => node is OnExpeditionEndNode) is not { } end) return;
        // Each connected output is followed by itself, since closing the place behind one does
        // nothing for a trip that ends by another.
        foreach (var way in end.Outputs)
            if (way.isConnected && !GraphWays.From(way.connections[0].body)
                .Any(node => node is LockExpeditionDestinationNode closing && closing.Destination == place))
                report.Fault(end, $"Behind \"{way.Name}\" a {nameof(LockExpeditionDestinationNode)} has to close {place.ObjectName}, or "
                    + $"it would be drawn again at once.");
    }

    /// <summary>
    /// Only entries without a status to wait for count. An empty RequiredCharacters lets everybody
    /// go.
    /// </summary>
    static bool IsFor(ExpeditionDestinationListEntry entry, Character member) =>
        !entry.AvailableInTutorial && entry.RequiredStatuses.Length == 0
            && (entry.RequiredCharacters.Length == 0 || entry.RequiredCharacters.Contains(member));
}
