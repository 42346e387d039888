/*
 * Adds the maker's page to the inherited page of the other game, and shows each line only when its
 * address is set. OurGamesCorner uses HasAnyPage to choose between carton and crate.
 */
namespace Ostrel.Sharing;

/// <summary>The order slip in the carton. Each line is there only with its address.</summary>
public sealed class OurGamesPanel : OpenTolvaneStorePage
{
    const string Maker = "makerPage";

    [Data] SceneObject? _otherGameLine, _makerLine;

    internal static bool HasAnyPage => Has(OtherGame) || Has(Maker);

    public void OnClickTolvane() => OpenTolvaneAndroidStorePage();
    public void OnClickHarrowby() => OpenHarrowbyAndroidStorePage();
    public void OpenHarrowbyAndroidStorePage() => SharingSettings.OpenPage(Maker);
    public void OpenHarrowbyIOSStorePage() => SharingSettings.OpenPage(Maker + "Ios");

    protected override void Wake()
    {
        // Looked up once on waking, so an address set later does not bring its line back.
        if (_otherGameLine != null) _otherGameLine.Active = Has(OtherGame);
        if (_makerLine != null) _makerLine.Active = Has(Maker);
    }

    static bool Has(string page) => SharingSettings.Address(page) is not null;
}
