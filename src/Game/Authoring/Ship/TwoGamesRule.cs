using System.Collections;

namespace Ostrel.Tolvane;

/// <summary>Shelter and ship never name each other's state, so neither game can change what the other has saved.</summary>
sealed class TwoGamesRule : ContentRule
{
    static readonly string[] ShelterChannels = ["channels/run", "channels/global"];

    protected override void Check(Report report)
    {
        foreach (object about in report.All<object>().ToList())
        {
            string file = report.FileOf(about)!;
            bool ofShip = TwoGames.IsShipFile(file);
            // The scenes that start a game, and the store, know both.
            if (!ofShip && !file.StartsWith("assets/", StringComparison.Ordinal) && !file.StartsWith("graphs/", StringComparison.Ordinal))
                continue;
            foreach (var field in DataFields.Of(about.GetType()).List)
                foreach (var named in AssetsIn(field.Get(about)))
                {
                    if (ofShip && IsSavedByShelter(named))
                        report.Fault(about, $"{named.AssetPath} is saved with the shelter, so the ship may not name it.", field.Name);
                    else if (!ofShip && report.IsOfShip(named))
                        report.Fault(about, $"{named.AssetPath} is the ship's, so the shelter may not name it.", field.Name);
                }
        }
    }

    /// <summary>A sound slot's state is only which sound it plays.</summary>
    static bool IsSavedByShelter(Asset asset) =>
        (asset is SavedAsset saved and not SoundSlot ? saved.SaveEvent : asset as SaveEvent) is var channel
        && channel != null && ShelterChannels.Contains(channel.AssetPath);

    static IEnumerable<Asset> AssetsIn(object? value) => value switch
    {
        Asset asset => [asset],
        IList list => list.OfType<Asset>(),
        CallList calls => calls.Entries.SelectMany(entry => new[] { entry.Target, entry.Constant }).OfType<Asset>(),
        _ => [],
    };
}
