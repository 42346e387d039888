/*
 * Loads the managers of the Shelter scene twice, or not at all, and checks which instance answers
 * afterwards and what is logged.
 */
namespace MurrelKovrel.Tests.Survival;

public class ManagerTests
{
    [Fact]
    public void Of_two_managers_the_first_one_stays()
    {
        using var game = Shelter.Enter("dad mom");
        var (crew, items, missions) = (CharacterManager.Instance, ItemManager.Instance, MissionManager.Instance);
        Scenes.Add("Shelter");
        game.Tick();
        game.Tick();
        Assert.Same(crew, Assert.Single(Find.All<CharacterManager>()));
        Assert.Same(items, Assert.Single(Find.All<ItemManager>()));
        // A second MissionManager is reported but stays in the scene, while the spare
        // CharacterManager and ItemManager are gone; Instance still gives the first.
        Assert.Equal(2, Find.All<MissionManager>().Count);
        Assert.Same(missions, MissionManager.Instance);
        Assert.Contains(game.Log, entry => entry.Text == "Duplicate instance of CharacterManager detected! Removing Shelter");
        Assert.Contains(game.Log, entry => entry.Text == "There was a second try to initiate MissionManager");
    }

    [Fact]
    public void Only_the_crew_is_looked_for()
    {
        using var game = Shelter.Open();
        Assert.True(ItemManager.Instance == null && MissionManager.Instance == null);
        // Read apart from the two above, because this read is the one that leaves an error in the
        // log.
        Assert.True(CharacterManager.Instance == null);
        game.ExpectError("No CharacterManager in scene!");
    }
}
