/*
 * Settles which components and objects a search finds and in which order. Scene-wide searches
 * follow the hierarchy, with kept objects before those of the scene, and leave out inactive
 * objects but not components that are switched off. Searches from one object look below or above
 * it and treat inactive objects differently in the two directions.
 */
namespace Murrel.Tests;

public class LookUpTests
{
    interface ILight;

    sealed class Candle : Component, ILight;

    [Fact]
    public void Scene_wide_look_ups_pass_kept_objects_first_and_then_the_scenes_in_file_order()
    {
        using var game = TestGame.Open();
        var scene = Scenes.Active!;
        foreach (string name in new[] { "a", "b", "off", "kept" })
        {
            var o = new SceneObject(name) { Tag = "Light", Layer = 3 };
            o.Add<Candle>();
            // The component is off but its object is active, so a1, b1 and kept1 still turn up
            // below.
            new SceneObject(name + "1", o).Add<Candle>().SwitchedOn = false;
        }
        // Asked for the child, yet the whole tree under its root is kept: kept comes first as well
        // and leaves the scene's roots.
        Scenes.Keep(Find.Named("kept1")!);
        Find.Named("off")!.Active = false;
        Find.Named("b")!.SiblingIndex = 0;
        Assert.Equal("kept kept1 b b1 a a1", string.Join(' ', Find.All<ILight>().Select(l => ((Component)l).ObjectName)));
        // Only the parents carry the tag and the layer, so no child is listed.
        Assert.Equal("kept b a", string.Join(' ', Find.AllTagged("Light").Select(o => o.ObjectName)));
        Assert.Equal("kept b a", string.Join(' ', Find.InLayer(3).Select(o => o.ObjectName)));
        Assert.Equal("kept", ((Component)Find.First<ILight>()!).ObjectName);
        Destroy(Find.Named("kept"));
        // No tick has passed since Destroy, and the doomed candle is skipped all the same.
        Assert.Equal("b", Find.First<Candle>()!.ObjectName);

        // With many of a kind the search takes another way; the answer must not differ.
        for (int i = 0; i < 50; i++) new SceneObject("more").Add<Candle>();
        Assert.Equal("b", Find.First<Candle>()!.ObjectName);
        Assert.DoesNotContain(scene.Roots, o => o.ObjectName == "kept");
    }

    [Fact]
    public void Below_only_active_objects_count_unless_asked_for_and_above_all_do()
    {
        using var game = TestGame.Open();
        var house = new SceneObject("house");
        var attic = new SceneObject("attic", house, active: false);
        attic.Add<Candle>();
        var cellar = new SceneObject("cellar", house);
        cellar.Add<Candle>();
        Assert.Equal("cellar", house.GetBelow<Candle>()!.ObjectName);
        Assert.Equal("attic", house.GetBelow<Candle>(inactive: true)!.ObjectName);
        Assert.Single(house.GetAllBelow<Candle>());
        Assert.Equal(2, house.GetAllBelow<ILight>(inactive: true).Count);
        // The attic is inactive, but a search upwards finds its candle without being asked to
        // include such objects.
        Assert.Equal("attic", new SceneObject("box", attic).GetAbove<Candle>()!.ObjectName);
    }
}
