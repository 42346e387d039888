using System.Globalization;
using Ostrel.Legacy;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Finds the parts of a house. What has been found is remembered for as long as it lives.</summary>
public static class GlobalTools
{
    const string ErrorMenu = "ErrorReportMenu", ErrorMenuTemplate = "legacy/ErrorReportMenu", ErrorMenuPlace = "DebugPlaceholder";

    static PlayerInventory? _playerInventory;
    static ThirdPersonController? _thirdPersonController;
    static PlayerInteraction? _playerInteraction;
    static Shelter? _shelter;
    static ShelterInventory? _shelterInventory;

    public static T? GetController<T>() where T : Component => OnTagged<T>(HouseTags.Controller);

    /// <summary>Has the player spawned when there is none.</summary>
    public static SceneObject? GetPlayer()
    {
        if (Find.Tagged(HouseTags.Player) == null) GetController<GameFlow>()!.SpawnPlayer(GameSessionData.Instance!.GetPlayerTemplate());
        return Find.Tagged(HouseTags.Player);
    }

    public static Shelter? GetShelter() => _shelter != null ? _shelter : _shelter = OnTagged<Shelter>(HouseTags.Hatch);

    public static ShelterInventory? GetShelterInventory() => Remembered(ref _shelterInventory);

    public static PlayerInventory? GetPlayerInventory() => Remembered(ref _playerInventory);

    public static ThirdPersonController? GetThirdPersonController() => Remembered(ref _thirdPersonController);

    public static PlayerInteraction? GetPlayerInteraction() => Remembered(ref _playerInteraction);

    /// <summary>Only in a development build.</summary>
    public static void DebugLog(string message)
    {
        if (App.DevelopmentBuild) Log.Info(message);
    }

    public static void DebugLogError(string message)
    {
        if (App.DevelopmentBuild) Log.Error(message);
    }

    public static void HandleErrorMenu()
    {
        if (Find.Named(ErrorMenu) == null) OpenErrorMenu();
        else CloseErrorMenu();
    }

    /// <summary>Does nothing in a scene without a place for the form, or in a game without the form.</summary>
    public static void OpenErrorMenu()
    {
        var place = Find.Tagged(ErrorMenuPlace);
        if (place == null || Find.Named(ErrorMenu) != null) return;
        if (!Engine.Current.Content.Files.In("templates", ".json").Contains($"templates/{ErrorMenuTemplate}.json")) return;
        SetInteractive(place, true);
        Copy(Assets.Get<SceneObject>(ErrorMenuTemplate), place).ObjectName = ErrorMenu;
    }

    public static void CloseErrorMenu()
    {
        var menu = Find.Named(ErrorMenu);
        if (menu == null) return;
        if (menu.Parent != null) SetInteractive(menu.Parent, false);
        Destroy(menu);
    }

    /// <summary>The flags of the older records are decimal digits.</summary>
    public static int GetBitfieldValue(int index) => (int)Math.Pow(10, index);

    public static bool TestBitfieldValue(int a, int b) => a == b;

    /// <summary>Whether that digit, counted from the left, is there and above 0.</summary>
    public static bool TestBitfield(int digit, int value) => value.ToString(CultureInfo.InvariantCulture).ElementAtOrDefault(digit) > '0';

    static T? Remembered<T>(ref T? known) where T : Component => known != null ? known : known = Find.First<T>();

    static T? OnTagged<T>(string tag) where T : Component => Find.Tagged(tag) is var found && found != null ? found.Get<T>() : null;

    static void SetInteractive(SceneObject place, bool interactive)
    {
        if (place.Get<OldControl>() is var control && control != null) control.IsInteractive = interactive;
    }

    [AtStart]
    static void Begin() =>
        (_playerInventory, _thirdPersonController, _playerInteraction, _shelter, _shelterInventory) = (null, null, null, null, null);
}
