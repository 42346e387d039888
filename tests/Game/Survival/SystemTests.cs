/*
 * Checks expeditions, their destinations, the workshop and the ship's systems, above all what a
 * save file brings back. All tests but the last open a game with two made-up planets, whose maps
 * are written by Map and whose places point to the game's own trips. State is changed through the
 * runtime data, sent through Shelter.SaveAndContinue and compared with the text of the file and
 * with the objects afterwards.
 */
namespace MurrelKovrel.Tests.Survival;

public class SystemTests
{
    /// <summary>
    /// Each _mapTemplate has to match a name given to Map in Open, since that is the file name the
    /// map gets.
    /// </summary>
    const string Planets = """
        { "near": { "type": "PlanetDeck", "_guid": "deck_near", "_mapTemplate": "near" },
          "far": { "type": "PlanetDeck", "_guid": "deck_far", "_mapTemplate": "far" } }
        """;

    static TestGame Open() => TestGame.Open(files:
        [("assets/planets.json", Planets), Map("near", "dst_shop"), Map("far", "dst_school", "dst_allotments"), Shelter.Scene]);

    /// <summary>
    /// Writes one map as a template file. Map("near", "dst_shop") gives templates/near.json with a
    /// controller that refers to "#dst_shop" and a point of that id leading to trips/dst_shop. With
    /// two dollar signs, single braces stay part of the JSON and only double ones insert a value.
    /// </summary>
    static (string, string) Map(string name, params string[] places) => ($"templates/{name}.json", $$"""
        { "components": [{ "type": "MapController", "_mapPoints": [{{string.Join(", ", places.Select(place => $"\"#{place}\""))}}] },
            {{string.Join(", ", places.Select(place =>
                $$"""{ "type": "MapPointController", "id": "{{place}}", "_expeditionDestination": "trips/{{place}}" }"""))}}] }
        """);

    static ExpeditionData Expeditions => Shelter.The<ExpeditionData>("system_expedition");
    static CraftingData Workshop => Shelter.The<CraftingData>("system_crafting");

    [Fact]
    public void Places_to_go_belong_to_the_planet()
    {
        using var game = Open();
        var data = Expeditions.RuntimeData;
        // Without a planet there is no list at all, rather than an empty one.
        Assert.Null(data.ExpeditionDestinations);
        data.CurrentPlanetDeck = Assets.Get<PlanetDeck>("planets/near");
        Assert.Single(data.ExpeditionDestinations!);
        data.CurrentPlanetDeck = Assets.Get<PlanetDeck>("planets/far");
        // The second planet's places replace the first's, in the order of its map.
        Assert.Equal(["dst_school", "dst_allotments"], data.ExpeditionDestinations!.Select(one => one.Guid));
    }

    [Fact]
    public void An_expedition_comes_back_from_the_file()
    {
        using var game = Open();
        var data = Expeditions.RuntimeData;
        (data.IsActive, data.IsPlanned, data.ElapsedExpeditionTime) = (true, true, 2);
        var plan = data.PlannedExpeditionData;
        (plan.ChosenDestination, plan.ExpeditionCharacter) = (Shelter.Place("dst_shop"), Shelter.Member("son"));
        plan.ExpeditionItems.Add(Shelter.Item<IItem>("umbrella"));
        // Takes the plan over as the ongoing expedition. The radio is added to the plan only
        // afterwards and must not show up in the ongoing one, so the two cannot share a list of
        // items.
        Expeditions.SetOngoingExpeditionRuntimeData();
        plan.ExpeditionItems.Add(Shelter.Item<IItem>("radio"));
        Expeditions.SetDisabledReason(default, new("dst_shop/name"));

        string saved = Shelter.SaveAndContinue();
        // The file has no line breaks here, so those of the expected text are taken out before
        // comparing.
        Assert.Contains("""
            "CurrentPlanetDeck":"","PlannedExpedition":{"Destination":"dst_shop","Character":"son","Items":["item_umbrella","item_radio"]},
            "OngoingExpedition":{"Destination":"dst_shop","Character":"son","Items":["item_umbrella"]},"BlockedPanelTitleTerm":{"mTerm":""
            """.ReplaceLineEndings(""), saved);
        // Saving again after loading must give the same text; anything lost on the way in would
        // show here.
        Assert.Equal(saved, Shelter.Run.CollectData());
        // The file holds only an id, which has to lead back to the crew's own object and not to a
        // second son.
        Assert.Same(Shelter.Member("son"), Expeditions.RuntimeData.OngoingExpeditionData.ExpeditionCharacter);
    }

    [Fact]
    public void A_place_remembers_what_is_left_there()
    {
        using var game = Open();
        var shop = Shelter.Place("dst_shop");
        var (geese, queue) = (Assets.Get<ExpeditionThreat>("trips/threat_geese"), Assets.Get<ExpeditionThreat>("trips/threat_queue"));
        // The shop already has the queue as a threat, so the geese are its second.
        shop.Threats.Add(geese);
        shop.DynamicData.Items.Add(Shelter.Item<IItem>("gong"));
        shop.SetEnabled(false);
        // Whether a threat is enabled is kept with the threat and not in the shop's record, so it
        // is checked separately.
        queue.RuntimeData.Enabled = false;
        Assert.Contains("""dst_shop:{"Enabled":false,"Visited":false,"Threats":["threat_queue","threat_geese"],"Items":["item_gong"]}""",
            Shelter.SaveAndContinue());
        Assert.Equal((false, 2, 1, false), (shop.Enabled, shop.Threats.Count, shop.DynamicData.Items.Count, queue.RuntimeData.Enabled));

        // Files of the first version do not know what is to be found.
        Shelter.SaveAndContinue(saved => saved.Replace("\"Version\":4", "\"Version\":1", StringComparison.Ordinal));
        // The gong is still written in the file, but under version 1 it is not read. The threats
        // are.
        Assert.Equal((2, 0), (shop.Threats.Count, shop.DynamicData.Items.Count));
        // A new game drops the added geese and enables both the shop and the queue again.
        Shelter.Run.ResetGame();
        Assert.Equal((true, 1, true), (shop.Enabled, shop.Threats.Count, queue.RuntimeData.Enabled));
    }

    [Fact]
    public void Only_a_member_who_is_fit_and_no_captain_can_go()
    {
        using var game = Open();
        Shelter.Join("dad mom");
        Shelter.Enter(game);
        Assert.True(Expeditions.RuntimeData.CanAnyoneGoToExpedition());
        // Dad is still well, yet nobody can go any more: he alone does not count.
        Shelter.Member("mom").RuntimeData.AddStatus(Shelter.Status("sick"));
        Assert.False(Expeditions.RuntimeData.CanAnyoneGoToExpedition());
    }

    [Fact]
    public void The_workshop_remembers_what_it_works_on()
    {
        using var game = Open();
        // This flag lets the planned action come back. The ongoing one has no such flag set, so it
        // is written to the file but returns as NONE without an item.
        Workshop.RuntimeData.IsPlanned = true;
        Workshop.RuntimeData.PlannedCraftingActionData = new()
        {
            PlannedCraftingAction = EPlannedCraftingAction.UPGRADE,
            System = Workshop
        };
        // Not under way, so not restored.
        Workshop.RuntimeData.OngoingCraftingActionData = new()
        {
            PlannedCraftingAction = EPlannedCraftingAction.REPAIR,
            Item = Shelter.Item<IItem>("gong")
        };
        // Actions are saved as numbers, 4 for UPGRADE and 3 for REPAIR. Each names an item or a
        // system, and the other id stays empty.
        Assert.Contains("""
            "PlannedAction":{"CraftingAction":4,"ItemID":"","SystemID":"system_crafting"},
            "OngoingAction":{"CraftingAction":3,"ItemID":"item_gong","SystemID":""}}
            """.ReplaceLineEndings(""), Shelter.SaveAndContinue());
        var data = Workshop.RuntimeData;
        Assert.Same(Workshop, data.PlannedCraftingActionData.System);
        Assert.Equal((EPlannedCraftingAction.NONE, null),
            (data.OngoingCraftingActionData.PlannedCraftingAction, data.OngoingCraftingActionData.Item));
    }

    [Fact]
    public void Systems_have_levels_and_can_be_switched_off()
    {
        using var game = TestGame.Open(files: [("assets/extra.json", """
            { "lamp": { "type": "SimpleSystem", "_guid": "system_lamp", "_saveEvent": "channels/run",
              "_staticData": { "_maxLevel": 2, "_upgradeCosts": [{}] } } }
            """)]);
        ShipSystem[] systems = [Assets.Get<SimpleSystem>("extra/lamp"), Shelter.The<SuitData>("system_suit"), Expeditions, Workshop];
        // Of the four only the suit is available from the start, so switching each one over tests
        // both directions.
        Assert.Equal([(1, false), (1, true), (1, false), (1, false)], systems.Select(one => (one.SystemLevel, one.IsAvailable)));
        foreach (var system in systems)
        {
            system.IsAvailable = !system.IsAvailable;
            system.Upgrade();
            // Every system now stands at level 2, so only one with a higher maximum can go on. The
            // lamp, with a maximum of 2, cannot.
            Assert.Equal(system.MaxLevel() > 2, system.IsUpgradable);
        }
        Assert.Contains("""system_lamp:{"_systemLevel":2,"_isActive":true}""", Shelter.SaveAndContinue());
        Assert.Equal([(2, true), (2, false), (2, true), (2, true)], systems.Select(one => (one.SystemLevel, one.IsAvailable)));
        // An empty record takes the lamp from (2, true) back to level 1 and switched off, while
        // the suit stays at level 2.
        systems[0].Deserialize("{}");
        systems[1].Deserialize("{}");
        Assert.Equal([(1, false), (2, false)], systems.Take(2).Select(one => (one.SystemLevel, one.IsAvailable)));
    }
}
