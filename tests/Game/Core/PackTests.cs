/*
 * Checks how content packs are chosen, how their bundles are opened and closed again, and how the
 * pictures in them reach images. Apart from the last test, which starts from the Boot scene, the
 * tests open a small game whose scene, asset lists and bundles are written here. The loading tests
 * hand a routine to the content manager and then run the game, because the routine moves on only
 * with the game's time. SetCurrentLoadingInfo, called before a load, settles which scene the
 * opened bundle belongs to.
 */
namespace MurrelKovrel.Tests.Core;

public class PackTests
{
    static readonly string Dot = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><path d="M0 0 L8 0 L8 8 Z"/></svg>""";

    /// <summary>
    /// The packs go unchanged into the list that the content manager beside GameManager uses. The
    /// manager on Lists has a separate, empty list for every platform slot, so that a test can tell
    /// by the list's name which slot was taken. Page is inactive at first, so its image, which
    /// needs picture b, lacks nothing until a test switches it on.
    /// </summary>
    static TestGame Open(string packs = "") => TestGame.Open("Hall",
    [
        ("bundles/one", "one\n"), ("bundles/two", "two\n"), ("art/one/a.svg", Dot), ("art/two/b.svg", Dot),
        ("assets/test.json", $$"""
            { "list": { "type": "AvailableContentsPacks", "_contentPacks": [{{packs}}] }, "win": { "type": "AvailableContentsPacks" },
              "osx": { "type": "AvailableContentsPacks" },
              "android": { "type": "AvailableContentsPacks" }, "small": { "type": "AvailableContentsPacks" },
                "phone": { "type": "AvailableContentsPacks" } }
            """),
        ("scenes/Hall.json", """
            { "objects": [
              { "name": "Game", "components": [{ "type": "GameManager" }, { "type": "StorageManager" },
                { "type": "ContentManager", "_availableContentWin": "test/list" }] },
              { "name": "Lists", "components": [{ "type": "ContentManager", "_availableContentWin": "test/win",
                "_availableContentOsx": "test/osx",
                "_availableContentAndroid": "test/android", "_availableContentAndroidLowRes": "test/small",
                  "_availableContentiOS": "test/phone" }] },
              { "name": "Page", "active": false, "components": [{ "type": "Canvas", "layer": "scene" },
                { "type": "Image", "sprite": "two/b" }] }] }
            """),
    ]);

    /// <summary>
    /// Bundle one brings picture a and bundle two brings picture b. No comma is added, so a caller
    /// that wants two packs joins them itself.
    /// </summary>
    static string Pack(string name, bool enabled, string bundle) =>
        $$"""
            { "Name": "{{name}}", "Enabled": {{(enabled ? "true" : "false")}},
              "SpriteAtlases": [{ "_name": "{{bundle}}", "RelativePath": "/bundles" }] }
            """;

    static ContentManager Packs => GameManager.Instance!.ContentManager;

    /// <summary>
    /// Names the pictures that can be found at this moment, a before b: "ab" with both bundles
    /// open, "" with neither.
    /// </summary>
    static string Found => (ContentManager.GetSprite("a") != null ? "a" : "") + (ContentManager.GetSprite("b") != null ? "b" : "");

    /// <summary>
    /// Linux shares the list of Windows. On Android the memory decides: 2100 still gets the small
    /// list, 2101 the full one. A platform without a list throws instead of returning null.
    /// </summary>
    [Theory]
    [InlineData(Platform.Windows, 0, "win")]
    [InlineData(Platform.Linux, 0, "win")]
    [InlineData(Platform.MacOS, 0, "osx")]
    [InlineData(Platform.IPhone, 0, "phone")]
    [InlineData(Platform.Android, 2100, "small")]
    [InlineData(Platform.Android, 2101, "android")]
    [InlineData(Platform.Other, 0, null)]
    public void Every_platform_has_its_list(Platform platform, int memory, string? list)
    {
        using var game = Open();
        var packs = Find.Named("Lists")!.Get<ContentManager>()!;
        if (list is null)
            Assert.Equal("Unsupported platforms for Asset Bundles!",
                Assert.Throws<OstrelException>(() => packs.ContentOf(platform, memory)).Message);
        else Assert.Equal(list, packs.ContentOf(platform, memory)!.ObjectName);
    }

    /// <summary>
    /// The menu stops at the first pack that is on: with the first one off it finds b, with both on
    /// only a. Survival opens both of its packs and finds "ab". In the last row its one pack is off
    /// and the menu pack that is on does not count, so nothing is found.
    /// </summary>
    [Theory]
    [InlineData("Menu", false, "Menu", true, "b")]
    [InlineData("Menu", true, "Menu", true, "a")]
    [InlineData("Survival", true, "Survival", true, "ab")]
    [InlineData("Survival", false, "menu", true, "")]
    public void A_mode_takes_the_first_pack_of_its_name_that_is_on_and_the_shelter_all(string first, bool firstOn, string second,
        bool secondOn, string found)
    {
        using var game = Open(Pack(first, firstOn, "one") + "," + Pack(second, secondOn, "two"));
        var loading = Packs.Run(first == "Menu" ? Packs.LoadMenuAssets() : Packs.LoadSurvivalAssetBundles());
        game.RunUntil(() => loading.IsOver);
        Assert.Equal(found, Found);
    }

    [Fact]
    public void A_missing_pack_and_a_scene_without_bundles_are_told()
    {
        using var game = Open(Pack("Survival", true, "one"));
        // Before anything was ever loaded there is nothing to close.
        var early = Packs.Run(Packs.UnloadMenuAssetBundles());
        game.Run(0.1f);
        Assert.True(early.IsFinished);

        // The exception comes from the call itself, before any routine is handed to Run.
        Assert.Equal("Scavenge conent was not loaded! Check if Content \"Scavenge\" exists in available content packs.",
            Assert.Throws<OstrelException>(() => Packs.LoadScavangeAssets()).Message);
        // Once something has been loaded, unloading a menu that brought no bundles is no longer
        // passed over silently but logs an error.
        Packs.Run(Packs.LoadSurvivalAssetBundles());
        game.Run(0.1f);
        Packs.Run(Packs.UnloadMenuAssetBundles());
        game.Run(0.1f);
        game.ExpectError("MainMenu does not have any Asset Bundles assigned in Storage Manager.");
    }

    [Fact]
    public void An_open_bundle_is_used_again_and_goes_with_the_scene_it_came_for()
    {
        using var game = Open(Pack("Menu", true, "one"));
        // The bundle has to be opened while MainMenu is the current scene, because it is closed
        // later as one of that scene's bundles.
        StorageManager.SetCurrentLoadingInfo("MainMenu", null);
        Packs.Run(Packs.LoadMenuAssets());
        game.Run(0.1f);
        StorageManager.SetCurrentLoadingInfo("Survival", "MainMenu");
        int opened = 0;
        var request = StorageManager.CreateLoadAssetsRequest<Atlas>(Files.Shipped + "/bundles", "one");
        // The bundle is already open, so this must stay at 0 although the request ends with its
        // atlas at hand. Starting the request a second time gives the same object back.
        request.AssetBundleLoaded += _ => opened++;
        Assert.Same(request.StartRequest(), request.StartRequest());
        game.Run(0.1f);
        Assert.Equal((true, 0, "one"), (request.IsDone, opened, Assert.Single(request.AllAssets).Tag));

        // Survival asked for the bundle last, yet it closes with the menu for which it was first
        // opened.
        Packs.Run(Packs.UnloadMenuAssetBundles());
        game.Run(0.1f);
        Assert.False(StorageManager.IsBundleLoaded("one"));
        Assert.Equal("", Found);
    }

    [Fact]
    public void A_change_waits_for_pictures_only_while_something_lacks_them()
    {
        using var game = Open(Pack("Menu", true, "one") + "," + Pack("Survival", true, "two"));
        Packs.Run(Packs.LoadMenuAssets());
        game.Run(0.1f);
        // No active image lacks a picture yet, so the routine ends within the call to Run, without
        // a tick.
        Assert.True(Packs.Run(StorageManager.AssignSpriteAtlases()).IsFinished);

        var roots = Scenes.All[0].Roots;
        // Page is the last root. Switching it on brings in an image whose picture lies in bundle
        // two, which is not open. The tick comes before the routine is started, so that the image
        // is awake by then.
        roots[roots.Count - 1].Active = true;
        game.Tick();
        double asked = Clock.RealTime;
        var assigning = Packs.Run(StorageManager.AssignSpriteAtlases());
        game.RunUntil(() => assigning.IsOver);
        // Nobody delivers the picture, so the routine gives up after about two seconds and does
        // not hold up the change of scene for ever.
        Assert.InRange(Clock.RealTime - asked, 2, 2.1);

        // This time the missing bundle arrives during the wait, and the routine ends within a
        // tenth of a second instead of two.
        assigning = Packs.Run(StorageManager.AssignSpriteAtlases());
        Packs.Run(Packs.LoadSurvivalAssetBundles());
        game.Run(0.1f);
        Assert.True(assigning.IsFinished);
    }

    /// <summary>
    /// A name may be kept, as Scavenge_start is, or replaced by a shared key, as old_tutorial_house
    /// is by level_scavenge. An empty name stays empty for the loaded scene but becomes null for
    /// the unloaded one.
    /// </summary>
    [Theory]
    [InlineData("Scavenge_start", "Scavenge_start")]
    [InlineData("old_tutorial_house", "level_scavenge")]
    [InlineData("", "")]
    public void Houses_share_one_key(string scene, string key)
    {
        using var game = Open();
        StorageManager.SetCurrentLoadingInfo(scene, scene);
        Assert.Equal((key, key.Length == 0 ? null : key),
            (StorageManager.CurrentlyLoadedSceneName, StorageManager.CurrentlyUnloadedSceneName));
    }

    [Fact]
    public void A_bundle_is_named_by_its_variant()
    {
        using var game = Open();
        // Without variants the asked variant is ignored and the name stays "one". The backslash in
        // the path must come out as a forward slash.
        AssetBundleData plain = new() { Name = "one", RelativePath = "\\bundles" },
            varied = new() { Name = "two", Variants = ["low", "high"] };
        Assert.Equal(("one", Files.Shipped.Replace('\\', '/') + "/bundles", "two.high"),
            (plain.GetNameWithVariant("low"), plain.GetFullDirectoryPath(), varied.GetNameWithVariant("high")));
        // A bundle with variants has no plain name to give, so reading it throws. An unknown
        // variant is only logged, and the name is still put together from it.
        Assert.Throws<OstrelException>(() => varied.Name);
        Assert.Equal("two.tiny", varied.GetNameWithVariant("tiny"));
        Assert.Contains(game.Log, e => e.Text == "There is no variant tiny for bundle two. Available variants: low, high");
    }

    [Fact]
    public void An_atlas_reference_takes_the_loaded_picture_of_its_name_and_keeps_its_own_otherwise()
    {
        using var game = TestGame.Open("Boot", [("art/other/item_food_journal.svg", Dot), ("art/other/nowhere.svg", Dot),
            ("templates/test.json", """
                { "children": [
                  { "components": [{ "type": "Image", "sprite": "other/item_food_journal" }, { "type": "UseAtlasReference" }] },
                  { "components": [{ "type": "Image", "sprite": "other/nowhere" }, { "type": "UseAtlasReference" }] } ] }
                """)]);
        game.RunUntil(() => GameManager.Instance != null && Scenes.Active?.Name == "Opening");
        // The routine is only started here. The wait below matters, because the copied images look
        // for their pictures among those already loaded.
        GameManager.Instance!.PlaySoundInvoke(Packs.LoadSurvivalAssetBundles());
        game.RunUntil(() => ContentManager.GetSprite("item_food_journal") != null);

        var images = Copy(Assets.Get<SceneObject>("test")).Children.Select(child => child.Get<Image>()!).ToArray();
        // The picture must be the loaded object itself and not the one from the template, which
        // has the same name. No loaded picture is called nowhere, so the second image keeps its
        // own.
        Assert.Same(ContentManager.GetSprite("item_food_journal"), images[0].Sprite);
        Assert.Equal("nowhere", images[1].Sprite!.ObjectName);
    }
}
