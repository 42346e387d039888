/*
 * Checks which destination a list hands out, depending on who goes, the statuses they carry, the
 * tutorial and which places are still enabled. Enter opens a game with the lists below and a
 * family of four, and has to run before Places or Drawn is used. Since the choice is random, Drawn
 * repeats it and the tests compare the whole set of results; the list that admits a single person
 * is asked directly.
 */
namespace MurrelKovrel.Tests.Survival;

public class DestinationTests
{
    /// <summary>
    /// The shop asks for nothing. The allotments take the daughter or the son, either being enough,
    /// and the cellar likewise is content with one of its two statuses.
    /// </summary>
    const string List = """
        { "list": { "type": "ExpeditionDestinationList", "_guid": "test_list", "_mutantExpeditionDestination": "trips/dst_school",
          "_specialCharacterStatus": "crew/status_glowing",
            "_expeditionDestinations": [
              { "_expeditionDestination": "trips/dst_shop" },
              { "_expeditionDestination": "trips/dst_allotments", "_requiredCharacters": ["crew/daughter", "crew/son"] },
              { "_expeditionDestination": "places/cellar", "_requiredStatuses": ["crew/status_gloomy", "crew/status_silent"] },
              { "_expeditionDestination": "trips/dst_school", "_requiredCharacters": ["crew/mom"] },
              { "_expeditionDestination": "places/drill", "_availableInTutorial": true } ] },
          "closed": { "type": "ExpeditionDestinationList", "_guid": "test_closed", "_expeditionDestinations": [
              { "_expeditionDestination": "trips/dst_shop", "_requiredCharacters": ["crew/daughter"] } ] },
          "cellar": { "type": "ExpeditionDestination", "_guid": "cellar", "_staticData": { "_enabled": true } },
          "drill": { "type": "ExpeditionDestination", "_guid": "drill", "_staticData": { "_enabled": true } } }
        """;

    static ExpeditionDestinationList Places => Assets.Get<ExpeditionDestinationList>("places/list");

    /// <summary>
    /// A hundred draws make it all but certain that every possible place turns up. The set drops
    /// repeats and sorts by ordinal order, so expected names have to be written in that order.
    /// </summary>
    static string[] Drawn(string member, bool isTutorial = false)
    {
        var places = new SortedSet<string>(StringComparer.Ordinal);
        for (int i = 0; i < 100; i++) places.Add(Places.GetRandomDestination(Shelter.Member(member), isTutorial)!.Guid);
        return [.. places];
    }

    static TestGame Enter()
    {
        var game = TestGame.Open(files: [Shelter.Scene, ("assets/places.json", List)]);
        Shelter.Join("dad mom son daughter");
        Shelter.Enter(game);
        foreach (string id in new[] { "places/cellar", "places/drill" }) Assets.Get<ExpeditionDestination>(id).Initialize();
        return game;
    }

    /// <summary>
    /// The glowing row yields the mutant destination alone, although the school's own entry asks
    /// for the mother. The tutorial row leaves only the place marked for it.
    /// </summary>
    [Theory]
    [InlineData("dad", "", false, "dst_shop")]
    [InlineData("son", "", false, "dst_allotments dst_shop")]
    [InlineData("son", "silent", false, "cellar dst_allotments dst_shop")]
    [InlineData("son", "", true, "drill")]
    [InlineData("son", "glowing", false, "dst_school")]
    public void The_place_depends_on_who_goes(string member, string status, bool isTutorial, string places)
    {
        using var game = Enter();
        if (status.Length > 0) Shelter.Member(member).RuntimeData.AddStatus(Shelter.Status(status));
        Assert.Equal(places.Split(' '), Drawn(member, isTutorial));
    }

    [Fact]
    public void Places_close_until_two_are_left_then_all_open_again()
    {
        using var game = Enter();
        var shop = Shelter.Place("dst_shop");
        shop.SetEnabled(false);
        Assert.Equal(["dst_allotments"], Drawn("son"));
        // Checked after the draws, so drawing by itself must not reopen a closed place.
        Assert.False(shop.Enabled);
        // The drill's place is open, too, but is of no use to anybody else.
        Assets.Get<ExpeditionDestination>("places/cellar").SetEnabled(false);
        // The son could not draw the cellar without a status, yet closing it brings the shop back.
        Assert.Equal(["dst_allotments", "dst_shop"], Drawn("son"));
    }

    [Fact]
    public void Where_nobody_may_go_nobody_is_sent()
    {
        using var game = Enter();
        var closed = Assets.Get<ExpeditionDestinationList>("places/closed");
        // The only entry is for the daughter; anybody else, and a null character too, gets null
        // instead of an exception.
        Assert.Null(closed.GetRandomDestination(Shelter.Member("dad"), false));
        Assert.Null(closed.GetRandomDestination(null, false));
        Assert.Same(Shelter.Place("dst_shop"), closed.GetRandomDestination(Shelter.Member("daughter"), false));
    }
}
