/*
 * Opens the other game's page by its settings key; the iOS method appends "Ios" to it, giving
 * otherGamePageIos.
 */
namespace Ostrel.Sharing;

/// <summary>Opens the page of the maker's other game.</summary>
public class OpenTolvaneStorePage : Component
{
    internal const string OtherGame = "otherGamePage";

    public void OnClickStoreButton() => OpenTolvaneAndroidStorePage();
    public void OpenTolvaneAndroidStorePage() => SharingSettings.OpenPage(OtherGame);
    public void OpenTolvaneIOSStorePage() => SharingSettings.OpenPage(OtherGame + "Ios");
}
