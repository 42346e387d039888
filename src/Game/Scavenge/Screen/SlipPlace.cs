using Ostrel.Kovrel.Scavenge;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Hangs a slip at the first of its places where it covers neither the runner nor the hatch nor anything that <see cref="TakesRoom"/>, nor, in
/// a challenge, what the list still wants. When one of them comes under it, it moves on, but not for what the list wants: that comes and goes
/// with each look round. Where no place is free, what the list wants matters least, and runner and hatch most, and in the drill what a
/// lesson is about.
/// </summary>
public sealed class SlipPlace : Component
{
    const float Margin = 24, HalfLife = 0.05f;

    /// <summary>Metres: half a width of the runner, of the hatch, and of Anton or whatever else a lesson is about.</summary>
    const float RunnerWidth = 0.45f, RunnerHeight = 1.8f, HatchWidth = 0.8f, HatchHeight = 1, GoalWidth = 0.4f, GoalHeight = 1.4f,
        ThingWidth = 0.25f, ThingHeight = 0.5f;

    /// <summary>What it keeps off: runner, hatch and goal; also what takes room; also what the list wants.</summary>
    const int Watched = 0, Taken = 1, Wanted = 2;

    [Data] Box _slip;

    /// <summary>Of its middle: from the left and below, or, if negative, from the right and above. 0 is half way.</summary>
    [Data] Vector2[] _places = [];

    /// <summary>Whether it may lie over what takes room: the sergeant's words do over her clipboard.</summary>
    [Data] bool _liesOverOthers;

    /// <summary>In pixels, by what it keeps off.</summary>
    readonly List<Rect>[] _covered = [[], [], []];
    Box _box;
    TakesRoom? _own;
    ScavengeTutorialDriver? _drill;
    Vector2 _at;
    int _place;
    bool _isSeen;

    protected override void Wake() => (_box, _own) = (Object.Get<Box>()!, _slip.Object.Get<TakesRoom>());

    protected override void Start() => _drill = Find.First<ScavengeTutorialDriver>();

    protected override void Late()
    {
        bool isNew = !_isSeen;
        _isSeen = _slip.Object.ActiveInScene;
        if (!_isSeen) return;
        NoteTaken();
        if (isNew) _place = 0;
        if (isNew || !IsFree(Middle(_place), _liesOverOthers ? Watched : Taken)) _place = FreePlace();
        var goal = Middle(_place);
        _at = isNew ? goal : Vector2.Lerp(_at, goal, 1 - MathF.Pow(0.5f, Clock.Step / HalfLife));
        // Its way leads round runner and hatch, not over them.
        if (!IsFree(_at, Watched)) _at = goal;
        (_box.AnchorMin, _box.AnchorMax, _box.AnchoredPosition) = (Vector2.Zero, Vector2.Zero, _at);
    }

    protected override void Check(Report report)
    {
        if (_places.Length == 0) report.Fault("The slip has no place.", nameof(_places));
    }

    void NoteTaken()
    {
        foreach (var boxes in _covered) boxes.Clear();
        foreach (var other in TakesRoom.All)
            if (other != _own) _covered[Taken].Add(other.Pixels);
        var (camera, runner, hatch) = (Camera.Main, GlobalTools.GetThirdPersonController(), GlobalTools.GetShelter());
        if (camera == null) return;
        if (runner != null && SeenBox.Of(camera, runner.Position, RunnerWidth, RunnerHeight) is { } figure) _covered[Watched].Add(figure);
        if (hatch != null && SeenBox.Of(camera, hatch.Position, HatchWidth, HatchHeight, HatchWidth) is { } hole) _covered[Watched].Add(hole);
        var goal = _drill != null && _drill.SwitchedOn ? _drill.Target : null;
        if (goal != null && SeenBox.Of(camera, goal.Position, GoalWidth, GoalHeight, GoalWidth) is { } seen) _covered[Watched].Add(seen);
        var list = GlobalTools.GetController<GameFlow>()!.ChallengeItemsController;
        foreach (var thing in ScavengeItemManager.Instance!.ScavengeItems)
            if (thing != null && list.Wants(thing.ScavengeItem)
                && SeenBox.Of(camera, thing.Position, ThingWidth, ThingHeight, ThingWidth) is { } wanted) _covered[Wanted].Add(wanted);
    }

    /// <summary>As now, unless it covers something there and would not elsewhere.</summary>
    int FreePlace()
    {
        for (int most = _liesOverOthers ? Watched : Wanted; most >= Watched; most--)
        {
            if (IsFree(Middle(_place), most)) return _place;
            for (int place = 0; place < _places.Length; place++)
                if (IsFree(Middle(place), most)) return place;
        }
        return _place;
    }

    /// <param name="most">Of what it keeps off; what matters more counts in any case.</param>
    bool IsFree(Vector2 middle, int most)
    {
        Vector2 size = _slip.Size * Canvas.Scale, corner = middle * Canvas.Scale - size / 2;
        Rect slip = new(corner.X, corner.Y, size.X, size.Y);
        for (int what = Watched; what <= most; what++)
            if (_covered[what].Exists(slip.Overlaps)) return false;
        return true;
    }

    /// <summary>The whole slip stays on the picture.</summary>
    Vector2 Middle(int place)
    {
        var (room, least) = (Screen.Size / Canvas.Scale, _slip.Size / 2 + new Vector2(Margin));
        var at = _places[place];
        return Vector2.Clamp(new(From(at.X, room.X), From(at.Y, room.Y)), least, Vector2.Max(least, room - least));

        static float From(float offset, float length) => offset == 0 ? length / 2 : offset < 0 ? length + offset : offset;
    }
}
