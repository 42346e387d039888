/*
 * Judges the menu, the pause and the settings from the loaded content and reports what a player
 * could not use. Check runs the tests for settings and screens, then groups the root objects by
 * file and looks in each group for the pause parts and the main cameras. Below and Holds do the
 * searching inside such a group, and CheckScreens uses Below for the screens of the stacks as
 * well.
 */
using Ostrel.MurrelKovrel.Menu;
using Ostrel.Tolvane.Menu;

namespace Ostrel.MurrelKovrel;

/// <summary>No button of the menu or the pause leads nowhere, the settings offer what there is, and every game can be paused.</summary>
sealed class MenuRule : ContentRule
{
    /// <summary>
    /// Operations that do not count as leading anywhere. CheckScreens faults a listed screen's
    /// button when all of its calls are among these.
    /// </summary>
    static readonly string[] OnlySounds = ["PlaySound", "PlaySoundFromString", "Play"];

    protected override void Check(Report report)
    {
        CheckSettings(report);
        CheckScreens(report);
        // One control or none passes; three would give two faults, on the second and the third.
        foreach (var second in InterfaceRule.InScenes<PauseMenuControl>(report).Skip(1))
            report.Fault(second, "There is a second PauseMenuControl. The one in \"Startup\" serves all scenes.");
        // Objects without a parent are the roots, so each group holds the top of one file. The key
        // can be null, hence the null-tolerant tests on it.
        foreach (var scene in report.All<SceneObject>().Where(one => one.Parent == null).GroupBy(report.FileOf))
        {
            bool isPlayed = scene.Key == "scenes/Survival.json"
                || scene.Key?.StartsWith("scenes/houses/", StringComparison.Ordinal) == true;
            // Both components are needed, and they may stand below different roots of the scene.
            if (isPlayed && !(Holds<SetMenuState>(scene) && Holds<SetPauseMenuGameMode>(scene)))
                report.Fault(scene.First(), "This scene cannot be paused. Give it a copy of pause/house or pause/shelter.");
            // Brightness matters in more scenes than pausing does: the main menu and the ship are
            // tested here too.
            if (isPlayed || scene.Key == "scenes/MainMenu.json" || scene.Key?.StartsWith("scenes/ship/", StringComparison.Ordinal) == true)
                CheckCameras(report, scene);
        }
    }

    /// <summary>
    /// Switched-off objects are searched as well, so a part that starts hidden still counts.
    /// </summary>
    static List<T> Below<T>(IEnumerable<SceneObject> roots) where T : Component =>
        [.. roots.SelectMany(root => root.GetAllBelow<T>(inactive: true))];

    static bool Holds<T>(IEnumerable<SceneObject> roots) where T : Component => Below<T>(roots).Count > 0;

    static void CheckSettings(Report report)
    {
        foreach (var row in report.All<LanguageSettingController>().Where(one => !one.OffersEnabledLanguages))
            report.Fault(row, $"The enabled languages are {string.Join(", ", Texts.Languages.Select(one => one.Name))}. List just those.");
        foreach (var row in report.All<QualitySettingController>().Where(one => !one.NamesTheLevels))
            report.Fault(row, $"The quality levels of program.json are {string.Join(", ", Quality.Levels.Select(one => one.name))}.");
    }

    static void CheckCameras(Report report, IEnumerable<SceneObject> scene)
    {
        // A camera's profile has to be in each of these lists, the manager's as well as each
        // setting row's. When there are no lists, TrueForAll holds and the camera passes.
        var gammaLists = report.All<SettingsManager>().Select(one => one.Profiles)
            .Concat(report.All<GammaSettingController>().Select(one => one.Profiles)).ToList();
        foreach (var camera in Below<Camera>(scene).Where(one => one.Object.Tag == "MainCamera"))
        {
            var effects = camera.Object.Get<PostEffects>();
            // This test comes first because the next branch reads effects.Profile.
            if (effects == null || effects.Profile == null)
                report.Fault(camera, "This camera has no PostEffects with a profile, so the brightness setting cannot reach it.");
            else if (!gammaLists.TrueForAll(list => list.Contains(effects.Profile)))
                report.Fault(camera, $"The profile {effects.Profile.AssetPath} is missing from a gamma list of the settings.");
        }
    }

    /// <summary>Only in scenes, since a screen's buttons are bound where the screen is put.</summary>
    static void CheckScreens(Report report)
    {
        var stacks = InterfaceRule.InScenes<ScreensController>(report).ToList();
        // Buttons outside the screens of a stack are not held to the "leads nowhere" test below,
        // but their ShowScreen calls are still checked.
        var onScreens = Below<Button>(stacks.SelectMany(stack => stack.Screens)).ToHashSet();
        var keys = report.All<TvButtonsController>().SelectMany(set => set.Keys).ToHashSet();
        foreach (var button in InterfaceRule.InScenes<Button>(report))
        {
            var calls = button.Clicked.Entries.ToList();
            // TrueForAll holds for an empty list, so a button without calls is reported too. One
            // with "Play" and "ShowScreen" passes.
            if (onScreens.Contains(button) && calls.TrueForAll(call => OnlySounds.Contains(call.Operation)))
                report.Fault(button, $"The button \"{button.Object.ObjectName}\" leads nowhere.");
            foreach (var (target, _, screen) in calls.Where(call => call.Operation == nameof(ScreensController.ShowScreen)))
            {
                // The test for TV keys goes first: for such a button any ShowScreen call is a
                // fault, whether or not its screen is listed.
                if (keys.Contains(button.Object))
                    report.Fault(button, "Every change of screen presses a TV key, so none may change the screen.");
                else if (target is ScreensController stack && !stack.Screens.Contains(screen))
                    report.Fault(button, $"The button \"{button.Object.ObjectName}\" shows a screen that is not in _screens.");
            }
        }
    }
}
