/*
 * Makes sure that GUIDs written into the code lead to assets of the expected type. Check walks the
 * Known table and searches the data assets for each GUID, then looks at each ExpeditionData to see
 * that its away status is the one with the known id.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>Names that code compares. Without the asset behind them a rule of the game would silently never hold.</summary>
sealed class KnownNamesRule : ContentRule
{
    /// <summary>
    /// The kind may be a base type: an asset of a derived type passes too.
    /// </summary>
    static readonly (string Guid, Type Kind)[] Known =
    [
        (RuntimeCharacterData.ON_EXPEDITION_STATUS_ID, typeof(CharacterStatus)),
        ("status_soulmate", typeof(CharacterStatus)),
        ("item_food", typeof(ConsumableRemedium)),
        ("item_water", typeof(ConsumableRemedium)),
        ("item_medkit", typeof(Remedium)),
        ("item_sock", typeof(Remedium)),
        (GameResource.CHEMICAL_ID, typeof(Resource)),
        (GameResource.MINERAL_ID, typeof(Resource)),
        (GameResource.POWER_ID, typeof(Resource)),
        (ExpeditionData.SYSTEM_ID, typeof(ExpeditionData)),
        (CraftingData.SYSTEM_ID, typeof(CraftingData)),
        (SuitData.SYSTEM_ID, typeof(SuitData)),
        ("attr_str", typeof(CharacterAttribute)),
        ("attr_agl", typeof(CharacterAttribute)),
        ("attr_int", typeof(CharacterAttribute)),
        ("ms_SurvivalMission", typeof(Mission)),
        ("ms_ScavengeMission", typeof(Mission)),
    ];

    protected override void Check(Report report)
    {
        var registry = report.All<KovrelReferenceList>().FirstOrDefault();
        // Missing names are reported on the registry. Content without one is not checked at all,
        // and that includes the expeditions further down.
        if (registry == null) return;
        foreach (var (guid, kind) in Known)
        {
            var asset = report.All<OstrelDataAsset>().FirstOrDefault(one => one.Guid == guid);
            // A missing asset cannot carry the fault itself, so the registry does; one of the
            // wrong type carries its own.
            if (asset == null) report.Fault(registry, $"The game needs a {kind.Name} with the GUID \"{guid}\".");
            else if (!kind.IsInstanceOfType(asset)) report.Fault(asset, $"The game takes \"{guid}\" for a {kind.Name}.", "type");
        }
        foreach (var system in report.All<ExpeditionData>())
        {
            if (system.StaticData.AwayOnExpeditionStatus.Is(RuntimeCharacterData.ON_EXPEDITION_STATUS_ID)) continue;
            report.Fault(system.StaticData, $"Whoever is away is known by \"{RuntimeCharacterData.ON_EXPEDITION_STATUS_ID}\".",
                "_awayOnExpeditionStatus");
        }
    }
}
