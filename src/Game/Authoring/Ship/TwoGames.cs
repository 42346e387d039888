namespace Ostrel.Tolvane;

/// <summary>Shelter and ship are two games, each judged by itself. What lies below a folder <c>ship/</c> is the ship's.</summary>
static class TwoGames
{
    /// <summary>The shelter's needs, statuses and attributes have no state, so the ship uses them too.</summary>
    const string SharedFile = "assets/crew.json";

    public static bool IsShipFile(string? path) => path is not null && path.Contains("/ship/", StringComparison.Ordinal);

    public static bool IsOfShip(this Report report, object about) => IsShipFile(report.FileOf(about));

    /// <summary>Everything of a kind in the game that something belongs to.</summary>
    public static IEnumerable<T> AllBeside<T>(this Report report, object about) where T : class
    {
        bool ship = report.IsOfShip(about);
        return report.All<T>().Where(one => report.IsOfShip(one) == ship || one is CharacterProperty && report.FileOf(one) == SharedFile);
    }
}
