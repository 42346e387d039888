/*
 * Guards the content that comes with the game: that members and items have their drawings and
 * texts, that a pack can replace a picture, and that the content check refuses faulty files. The
 * first tests read loaded assets through Shelter. For the refusals, a row or a turned file goes to
 * FaultyContent.IsRefused together with the words expected in the complaint. Whoever changes the
 * content files must keep the texts that these rows search for.
 */
namespace MurrelKovrel.Tests.Survival;

/// <summary>
/// Some rows of the refusals rest on numbers. Falling, NORMAL begins at 0.7 in one of them, so a
/// need of 0.625 cannot start as HIGH. A _min of 0.35 after a level that ends at 0.34 leaves a gap,
/// and the levels of an attribute must join. Lists per level need one entry for each level, but
/// upgrade costs need one fewer: a suit with 3 levels needs 2 costs, and an item whose _maxLevel is
/// raised to 2 needs 1. A choice by sex takes 2 pieces, one by the number of the living 4.
/// </summary>
public class StarterContentTests
{
    [Fact]
    public void Every_member_and_item_has_its_drawing_and_its_texts()
    {
        using var game = Shelter.Open();
        foreach (var member in Shelter.Crew.AllCharacters)
        {
            var data = member.StaticData;
            // The drawing is tied to the GUID by its name: dad needs dad_journal. Whoever renames
            // a member must rename the drawing as well.
            Assert.Equal(member.Guid + "_journal", data.Icons.JournalIcon!.ObjectName);
            // The same name again, as the tag that puts the picture into a text.
            Assert.Equal($"<icon={member.Guid}_journal>", data.IconTerm.Text);
            Assert.False(data.Name.IsEmpty || data.Description.IsEmpty);
            // The starter content has no portraits, so adding one means changing this line.
            Assert.Null(data.Icons.PortraitIcon);
        }
        foreach (var item in Shelter.The<ItemList>("items").Items)
        {
            var data = item.BaseStaticData;
            Assert.Equal(item.Guid + "_journal", data.IconJournal!.ObjectName);
            // Items need a third text that members do not have, the one for expeditions.
            Assert.False(data.Name.IsEmpty || data.Description.IsEmpty || data.ExpeditionDescription.IsEmpty);
            Assert.Equal(1, data.BaseWeight);
        }
    }

    [Fact]
    public void A_content_pack_replaces_a_picture_by_its_name()
    {
        // An empty picture will do, since the test compares which sprite is used and not what it
        // shows.
        const string drawing = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10"/>""";
        using var game = TestGame.Open("Packed", [("art/winter/dad_journal.svg", drawing), ("scenes/Packed.json", """
            { "objects": [{ "components": [{ "type": "GameManager" }, { "type": "ContentManager", "_atlasesInBuild": ["winter"] }] }] }
            """)]);
        // The pack "winter" holds a drawing for dad alone. His picture is replaced because the
        // name is the same, while mom keeps hers from "survival"; a pack need not be complete.
        Assert.Same(Art.Sprite("winter/dad_journal"), Shelter.Member("dad").StaticData.Icons.JournalIcon);
        Assert.Same(Art.Sprite("survival/mom_journal"), Shelter.Member("mom").StaticData.Icons.JournalIcon);
    }

    /// <summary>One thing made wrong, and the start of what is said about it.</summary>
    [Theory]
    // Names in save files.
    [InlineData("assets/run.json", "\"_guid\": \"ending\"", "\"_guid\": \"\"", "ending has no GUID.")]
    [InlineData("assets/run.json", "\"_guid\": \"ending\"", "\"_guid\": \"the end\"", "The GUID \"the end\" may hold only")]
    [InlineData("assets/run.json", "\"_guid\": \"ending\"", "\"_guid\": \"dad\"", "The GUID \"dad\" is already that of")]
    [InlineData("assets/items.json", "\"_itemId\": \"item_gong\"", "\"_itemId\": \"gong\"", "The item id \"gong\" is not the GUID")]
    [InlineData("assets/run.json", "\"_id\": \"resource_power\"", "\"_id\": \"power\"", "The id \"power\" is not the GUID")]
    // Names that code compares.
    [InlineData("assets/crew.json", "\"_guid\": \"status_soulmate\"", "\"_guid\": \"status_lonely\"",
        "The game needs a CharacterStatus with the GUID \"status_soulmate\".")]
    [InlineData("assets/items.json", "\"type\": \"MurrelRemedium\", \"_guid\": \"item_sock\"",
        "\"type\": \"Remedium\", \"_guid\": \"item_gloves\"", "The game needs a Remedium with the GUID \"item_sock\".")]
    [InlineData("assets/run.json", "\"type\": \"SuitData\"", "\"type\": \"SimpleSystem\"",
        "The game takes \"system_suit\" for a SuitData.")]
    [InlineData("assets/run.json", "\"_awayOnExpeditionStatus\": \"crew/status_onexpedition\"",
        "\"_awayOnExpeditionStatus\": \"crew/status_missing\"", "Whoever is away is known by \"status_onexpedition\".")]
    // Members.
    [InlineData("assets/crew.json", "{ \"_attribute\": \"crew/attr_agl\"", "{ \"_attribute\": \"crew/attr_str\"", "dad lacks attr_agl.")]
    // Needs and attributes.
    [InlineData("assets/crew.json", "\"_dailyValueChange\": -0.125", "\"_riseToNormalValueThreshold\": 0.8",
        "The thresholds must not fall")]
    [InlineData("assets/crew.json", "\"_dailyValueChange\": -0.125", "\"_riseToLowValueThreshold\": 0.6",
        "Rising, LOW must begin before NORMAL.")]
    [InlineData("assets/crew.json", "\"_dailyValueChange\": -0.125", "\"_fallToNormalValueThreshold\": 0.8",
        "Falling, HIGH must begin before NORMAL.")]
    [InlineData("assets/crew.json", "\"_dailyValueChange\": -0.125", "\"_needStatus\": \"HIGH\", \"_fallToNormalValueThreshold\": 0.7",
        "A value of 0.625 cannot be HIGH, it is NORMAL.")]
    [InlineData("assets/crew.json", "\"_min\": 0.34", "\"_min\": 0.35", "No level holds the values above 0.34.")]
    // Levels.
    [InlineData("assets/items.json", "\"_durabilites\": [1]", "\"_durabilites\": []", "_durabilites has 0 entries, but the levels need 1.")]
    [InlineData("assets/items.json", "\"_repairCost\": [{}]", "\"_repairCost\": []", "_repairCost has 0 entries")]
    [InlineData("assets/items.json", "\"_recyclingCosts\": [{}]", "\"_recyclingCosts\": []", "_recyclingCosts has 0 entries")]
    [InlineData("assets/items.json", "\"_influencesLevel\": [{}]", "\"_influencesLevel\": []", "_influencesLevel has 0 entries")]
    [InlineData("assets/items.json", "\"_weights\": [1]", "\"_maxLevel\": 2", "_upgradeCosts has 0 entries, but the levels need 1.")]
    [InlineData("assets/items.json", "\"_weights\": [1]", "\"_weights\": []", "The item has no weight.")]
    [InlineData("assets/run.json", "\"_upgradeCosts\": [{}, {}]", "\"_upgradeCosts\": [{}]",
        "system_suit has 3 levels, but the cost of only 1 upgrades.")]
    // Away, clocks, store.
    [InlineData("assets/crew.json", "\"_allowsRationing\": false, \"_ignoresDailyNeedChanges\": true", "\"_allowsRationing\": false",
        "Whoever is away must get no rations")]
    [InlineData("assets/run.json", "\"Characters\": [0, 0, 0, 0]", "\"Characters\": [0, 0, 0]", "Somebody in a crew of 4 has no clock.")]
    [InlineData("assets/run.json", ", { \"Resource\": \"run/resource_power\" }", "", "The store has no place for resource_power.")]
    // Texts.
    [InlineData("texts/English/crew.json", "Afterwards.", "{[CHARACTER_SEX|her]}", "{[CHARACTER_SEX|her]} needs 2 pieces")]
    [InlineData("texts/English/crew.json", "Afterwards.", "{[CAPTAIN_IS_ALONE|I]}", "{[CAPTAIN_IS_ALONE|I]} needs 2 pieces")]
    [InlineData("texts/English/crew.json", "Afterwards.", "{[CREW_COUNT_LIVE_ALL|a/b/c]}",
        "needs 4 pieces with \"/\" between them, but has 3.")]
    public void The_content_check_refuses(string file, string old, string wrong, string said) =>
        FaultyContent.IsRefused([(file, old, wrong, said)]);

    /// <summary>Needs are saved by position.</summary>
    [Fact]
    public void The_content_check_refuses_needs_in_another_order()
    {
        const string thirst = "{ \"_need\": \"crew/need_thirst\"", hunger = "{ \"_need\": \"crew/need_hunger\"";
        // Replaces the text by itself, which changes nothing: this is a way to read the file and
        // to make sure that the needs are still written as the swap below expects.
        var (file, text) = Assert.Single(Shelter.Changed(("assets/crew.json", thirst, thirst)));
        // Everything before the son stays as it is, so dad keeps the order with which the son is
        // compared.
        int son = text.IndexOf("\"son\": {", StringComparison.Ordinal);
        // The "?" holds the place of thirst during the swap. Without it, turning thirst into
        // hunger and then hunger into thirst would leave thirst twice. This part of the file must
        // therefore hold no other "?", which would become hunger as well.
        string turned = text[..son] + text[son..].Replace(thirst, "?").Replace(hunger, thirst).Replace("?", hunger);
        // Both needs are still there and just their places differ, so a check that looked for
        // missing needs alone would let this pass. A save made in one order would then be read in
        // the other.
        FaultyContent.IsRefused("son has other needs than dad, or in another order.", (file, turned));
    }
}
