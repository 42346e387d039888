using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Rooms;

/// <summary>The shelter of a <see cref="SurvivalRun"/>, as the player sees it and points at it.</summary>
public static class Room
{
    public static readonly string[] Family = ["dad", "mom", "son", "daughter"];

    public static SceneObject Root => Find.First<RoomInterface>()!.Object;

    /// <summary>The GUIDs of all items but soup and water.</summary>
    public static string[] Things => [.. Root.GetAllBelow<KovrelItemVisibility>().Select(view => view.Item.Guid)];

    public static SceneObject Seat(string member) => Root.Child("Seats/Seat of " + member)!;

    public static SceneObject Thing(string item) => Root.GetAllBelow<ItemVisibility>().Single(view => view.Item.Guid == item).Object;

    /// <summary>Shows everything as it is now, as an evening would.</summary>
    public static void Refresh() => SurvivalRun.Registry.UpdateVisualLayer();

    /// <summary>Gives groups these looks, as events would.</summary>
    public static void Show(params string[] looks)
    {
        foreach (var visual in Root.GetAllBelow<Visual>(inactive: true).Where(visual => looks.Contains(visual.Id!.Guid)))
            visual.Object.GetAbove<VisualsController>()!.VisualsData!.RuntimeData.VisualToDisplay = visual.Id;
        Refresh();
    }

    /// <summary>Everybody and everything, and all that a long month leaves.</summary>
    public static void Fill(SurvivalRun run)
    {
        run.Given("item_food 12, item_water 7.5, " + string.Join(", ", Things.Select(thing => thing + " 1")));
        SkinManager.Instance!.ForceSkinUse(Assets.Get<SkinDataList>("skins/skins_chair"), Assets.Get<SkinId>("skins/skin_chair_cat"));
        Show("vid_hook", "vid_notice_3", "vid_call_4", "vid_jigsaw_done", "vid_wall_open", "vid_trainee", "vid_queue", "vid_wear_4");
    }

    /// <summary>The member has exactly these statuses, with none of their consequences.</summary>
    public static void Make(string member, params string[] statuses) => ((Character)PlanState.Asset(member)!).RuntimeData.CurrentStatuses =
        [.. statuses.Select(status => (CharacterStatus)PlanState.Asset("status_" + status)!)];

    /// <summary>The names of the sprites that are drawn below an object, but for eyelids.</summary>
    public static string[] Drawn(SceneObject thing) =>
    [
        .. thing.GetAllBelow<SpriteRenderer>().Where(one => one.Sprite != null).Select(one => one.Sprite!.ObjectName)
            .Where(name => !name.Contains("lids", StringComparison.Ordinal)),
    ];

    /// <summary>A pixel at which the mouse reaches the thing, as near to its middle as may be, or else to its foot.</summary>
    public static Vector2 PointAt(SceneObject thing)
    {
        var center = thing.GetAllBelow<ClickShape>()[0].Object.GetBelow<SpriteRenderer>()!.Bounds.Center;
        var steps = Enumerable.Range(-12, 25).Select(step => step * 0.08f).ToArray();
        foreach (var middle in (Vector3[])[center, thing.Position])
            foreach (var way in steps.SelectMany(x => steps.Select(y => new Vector3(x, y, 0))).OrderBy(way => way.Length()))
                if (Reaches(middle + way) && Reaches(middle + way + new Vector3(0.02f, 0.02f, 0))
                    && Reaches(middle + way - new Vector3(0.02f, 0.02f, 0)))
                    return Camera.Main!.ToPicture(middle + way).AsVector2();
        throw new InvalidOperationException($"The mouse cannot reach \"{thing.ObjectName}\".");

        bool Reaches(Vector3 place) => ClickShape.At(place) is var shape && shape != null && shape.Receiver == thing;
    }
}
