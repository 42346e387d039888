namespace Ostrel.Tolvane;

/// <summary>
/// Keeps a tooltip off what it belongs to, off every text, and off whatever else of the same window can be used or has a tooltip, unless it
/// would then hang far away, as if it named something else. What it says of one of the family hangs beside their head, and on nobody else.
/// Where that cannot be had it stays where it was wanted. Once it has gone aside it stays there while the player looks at the same thing.
/// </summary>
sealed class PlaceBeside(SceneObject thing)
{
    const float Gap = 10, LookAgain = 0.1f;

    /// <summary>Canvas units of the hand that hang to the right of the pointer and below it.</summary>
    const float Hand = 64;

    /// <summary>A control that fills more of the picture than this is a ground on which others stand.</summary>
    const float LargestControl = 0.25f;

    /// <summary>Canvas units at the edge of a control that answer the pointer and show nothing.</summary>
    const float EmptyEdge = 12;

    /// <summary>The share of a person's height that is the head.</summary>
    const float Head = 0.45f;

    /// <summary>Canvas units to the left and right of somebody's body where a tag seems to be theirs.</summary>
    const float Elbow = 60;

    const float OwnCost = 1000, HeadCost = 2000, TextCost = 30, HandCost = 5, ControlCost = 1, BodyCost = 0.5f;

    /// <summary>Canvas units between it and its thing that are as bad as a control covered.</summary>
    const float FarAway = 100;

    readonly List<(Rect Place, float Cost)> _taken = [];
    readonly Canvas? _canvas = thing.GetAbove<Canvas>();
    Rect _own;

    /// <summary>What it should hang near: the head of a person, or the middle of a thing.</summary>
    Vector2 _middle;
    Vector2? _aside;
    float _costAside;
    double _nextLook;

    /// <summary>Another window has opened over the thing.</summary>
    public bool IsCovered
    {
        get
        {
            if (_own.Width <= 0) return false;
            var hits = Events.HitAll(_own.Center);
            if (hits.Count == 0) return false;
            if (_canvas == null) return true;
            return hits[0].Object.GetAbove<Canvas>() != _canvas && hits.Any(hit => IsWithin(hit.Object, thing));
        }
    }

    /// <summary>The lower left corner for a panel of a size, in pixels.</summary>
    public Vector2 CornerOf(Vector2 wanted, Vector2 size, float margin)
    {
        wanted = OnPicture(wanted, size, margin);
        bool isNew = Look();
        if (_aside is { } kept && (!isNew || Cost(kept, size) <= _costAside)) return OnPicture(kept, size, margin);
        _aside = null;
        float covered = Covered(wanted, size);
        if (covered == 0) return wanted;
        _costAside = Cost(wanted, size);
        foreach (var place in Places(size))
        {
            var corner = OnPicture(place, size, margin);
            float distance = Distance(corner, size);
            if (distance >= _costAside || Covered(corner, size) is var less && (less >= covered || less + distance >= _costAside)) continue;
            (_aside, _costAside) = (corner, less + distance);
        }
        return _aside ?? wanted;
    }

    /// <summary>Level with the thing, or against an edge of whatever is taken: the nearest free place is one of these.</summary>
    IEnumerable<Vector2> Places(Vector2 size)
    {
        float gap = Gap * Canvas.Scale;
        List<float> across = [_own.Center.X - size.X / 2, _own.X, _own.Right - size.X];
        List<float> up = [_own.Center.Y - size.Y / 2, _own.Y, _own.Top - size.Y];
        foreach (var (other, _) in _taken.Append((_own, OwnCost)))
        {
            across.AddRange([other.Right + gap, other.X - size.X - gap]);
            up.AddRange([other.Top + gap, other.Y - size.Y - gap]);
        }
        return from x in across from y in up select new Vector2(x, y);
    }

    float Cost(Vector2 corner, Vector2 size) => Covered(corner, size) + Distance(corner, size);

    float Distance(Vector2 corner, Vector2 size) =>
        Vector2.Distance(_middle, Vector2.Clamp(_middle, corner, corner + size)) / (FarAway * Canvas.Scale);

    float Covered(Vector2 corner, Vector2 size)
    {
        Rect panel = new(corner.X, corner.Y, size.X, size.Y);
        float cost = panel.Overlaps(_own) ? OwnCost : 0;
        foreach (var (other, itsCost) in _taken)
            if (panel.Overlaps(other)) cost += itsCost;
        return cost;
    }

    /// <summary>Notes what is taken, unless it has done so just now.</summary>
    bool Look()
    {
        if (Clock.RealTime < _nextLook) return false;
        _nextLook = Clock.RealTime + LookAgain;
        _own = PixelsOf(thing);
        _middle = _own.Center;
        _taken.Clear();
        var pointer = HandCursor.PointerPlace.AsVector2();
        float hand = Hand * Canvas.Scale;
        _taken.Add((new(pointer.X, pointer.Y - hand, hand, hand), HandCost));
        foreach (var label in Find.All<Label>())
            if (IsSeen(label) && label.Object.GetAbove<Canvas>() is var canvas && canvas != null && canvas.Layer != "tooltip"
                && !IsWithin(label.Object, thing)) _taken.Add((label.TextPixels, TextCost));
        if (_canvas == null)
        {
            LookForPeople();
            return true;
        }
        foreach (var other in _canvas.Object.GetAllBelow<Control>().Select(control => control.Object)
            .Union(_canvas.Object.GetAllBelow<TooltipController>().Select(trigger => trigger.Object)))
        {
            if (other == thing || IsWithin(thing, other)) continue;
            var pixels = PixelsOf(other);
            if (pixels.Width * pixels.Height >= Screen.Width * Screen.Height * LargestControl) continue;
            float edge = MathF.Min(EmptyEdge * Canvas.Scale, MathF.Min(pixels.Width, pixels.Height) / 4);
            _taken.Add((new(pixels.X + edge, pixels.Y + edge, pixels.Width - 2 * edge, pixels.Height - 2 * edge), ControlCost));
        }
        return true;
    }

    /// <summary>For a tag of one of the family, the others are taken, too. A large one rather covers bodies than a face.</summary>
    void LookForPeople()
    {
        var people = Find.All<CharacterSlot>().ConvertAll(slot => slot.Object);
        if (!people.Exists(person => IsWithin(thing, person))) return;
        _middle = HeadOf(_own).Center;
        float elbow = Elbow * Canvas.Scale;
        foreach (var body in people.Where(person => !IsWithin(thing, person)).Select(PixelsOf).Where(body => body.Width > 0))
        {
            var head = HeadOf(body);
            _taken.AddRange([(head, HeadCost), (new(body.X - elbow, body.Y, body.Width + 2 * elbow, head.Y - body.Y), BodyCost)]);
        }
    }

    static Rect HeadOf(Rect body) => new(body.X, body.Top - body.Height * Head, body.Width, body.Height * Head);

    static bool IsSeen(Label label)
    {
        if (!label.SwitchedOn || label.Alpha <= 0 || label.LineCount == 0) return false;
        for (var o = label.Object; o != null; o = o.Parent)
            if (o.Get<CanvasGroup>() is var group && group != null && group.Alpha <= 0.05f) return false;
        return true;
    }

    static bool IsWithin(SceneObject one, SceneObject other)
    {
        for (SceneObject? o = one; o != null; o = o.Parent)
            if (o == other) return true;
        return false;
    }

    /// <summary>Of a thing of the scene, what its sprites cover. Nothing for one that is not seen.</summary>
    static Rect PixelsOf(SceneObject thing)
    {
        if (thing.Get<Box>() is var box && box != null && thing.GetAbove<Canvas>() != null) return box.Pixels;
        Vector2 min = new(float.PositiveInfinity), max = -min;
        if (Camera.Main is var camera && camera != null)
        {
            foreach (var sprite in thing.GetAllBelow<SpriteRenderer>())
            {
                if (!sprite.SwitchedOn || sprite.Sprite == null) continue;
                foreach (var corner in (ReadOnlySpan<Vector3>)[sprite.Bounds.Min, sprite.Bounds.Max])
                {
                    var seen = camera.ToPicture(corner).AsVector2();
                    (min, max) = (Vector2.Min(min, seen), Vector2.Max(max, seen));
                }
            }
        }
        return max.X > min.X ? Rect.Between(min, max) : default;
    }

    static Vector2 OnPicture(Vector2 corner, Vector2 size, float margin) =>
        Vector2.Max(Vector2.Min(corner, Screen.Size - new Vector2(margin) - size), new(margin));
}
