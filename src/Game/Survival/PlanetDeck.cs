namespace Ostrel.Tolvane;

/// <summary>The events of one place that can be travelled to.</summary>
public class PlanetDeck : OstrelDataAsset
{
    [Data] string _id = "";

    public string Id => _id;
}
