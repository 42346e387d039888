namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Throws drawn rings round every <see cref="NoisyThing"/> that is heard, so that it can also be found, and told from the others, without
/// sound. Nothing in the house hides them. Those of a thing outside the picture lie at its edge, on the way to the
/// thing. What <see cref="TakesRoom"/> pushes them aside. Then they spread from the side on which the thing is.
/// </summary>
public sealed class NoiseRings : Component
{
    /// <summary>At the same time round one thing.</summary>
    const int Each = 3;

    /// <summary>Radius of a far ring at the end of its life, in pixels of a picture 1080 lines high: enough to tell one noise from another.</summary>
    const float Smallest = 84;

    /// <summary>Metres above the runner's feet from which the way to a thing is seen.</summary>
    const float Chest = 0.9f;

    /// <summary>Seconds in which rings go half the way out of what has come over them.</summary>
    const float HalfLife = 0.035f;

    /// <summary>As a square box with an <see cref="Image"/>, inactive. It is copied.</summary>
    [Data] SceneObject _ring;

    /// <summary>Of a ring's life, and its radius at the end of it in metres.</summary>
    [Data] float _seconds = 2.1f, _radius = 1.5f;

    static readonly Vector2[] Sides = [Vector2.UnitY, -Vector2.UnitY, Vector2.UnitX, -Vector2.UnitX];

    readonly List<Image> _rings = [];

    /// <summary>In pixels. The first is the picture.</summary>
    readonly List<Rect> _boxes = [];

    /// <summary>By how many pixels its rings lie aside of their place, out of what takes room.</summary>
    readonly Dictionary<NoisyThing, Vector2> _aside = [];

    protected override void Enable() => Camera.Culling += Show;

    protected override void Disable() => Camera.Culling -= Show;

    /// <summary>The camera has its place in this frame by now.</summary>
    void Show(Camera camera)
    {
        var runner = GlobalTools.GetThirdPersonController();
        if (camera != Camera.Main || runner == null) return;
        _boxes.Clear();
        _boxes.Add(new(0, 0, camera.PictureSize.X, camera.PictureSize.Y));
        foreach (var box in TakesRoom.All) _boxes.Add(box.Pixels);

        int used = 0;
        float least = Smallest * camera.PictureSize.Y / 1080;
        foreach (var thing in NoisyThing.All)
        {
            if (!thing.IsHeard) continue;
            Vector3 chest = runner.Position + Vector3.UnitY * Chest, source = thing.Position + Vector3.UnitY / 2;
            Vector2 from = camera.ToPicture(chest).AsVector2(), way = SeenBox.Way(camera, chest, source);
            float length = way.Length();
            var toward = way / Math.Max(length, 1);
            var at = NearestFree(thing, from + toward * Math.Clamp(EdgeOn(from, toward, least), 0, length), least);
            var left = from + way - at;
            float depth = Math.Max(1, camera.ToPicture(source).Z);
            float radius = Math.Clamp(_radius * camera.PictureSize.Y / 2 / (MathF.Tan(camera.FieldOfView * MathF.PI / 360) * depth),
                least, Math.Max(least, RoomAt(at)));
            var lean = left / Math.Max(left.Length(), least);
            for (int i = 0; i < Each; i++)
            {
                float age = (float)((Clock.Time / _seconds + i / (double)Each) % 1), size = 0.15f + 0.85f * age;
                var ring = RingAt(used++);
                ring.Sprite = thing.Ring;
                Place(ring, at + lean * radius * (1 - size), radius * size, Math.Min(1, age * 8) * MathF.Sqrt(1 - age));
            }
        }
        for (; used < _rings.Count; used++) _rings[used].Alpha = 0;
    }

    /// <summary>The nearest place with room for the rings: straight up, down or to a side, out of whatever takes it.</summary>
    Vector2 NearestFree(NoisyThing thing, Vector2 place, float room)
    {
        var nearest = place;
        float way = float.PositiveInfinity;
        foreach (var side in Sides)
        {
            var free = Out(place, side, room);
            if (RoomInPicture(free) < room - 1 || Vector2.Distance(place, free) >= way) continue;
            (nearest, way) = (free, Vector2.Distance(place, free));
        }
        var aside = nearest - place;
        if (_aside.TryGetValue(thing, out var before)) aside = Vector2.Lerp(before, aside, 1 - MathF.Pow(0.5f, Clock.Step / HalfLife));
        _aside[thing] = aside;
        return place + aside;
    }

    Vector2 Out(Vector2 place, Vector2 side, float room)
    {
        for (int i = 1; i < _boxes.Count; i++)
        {
            Vector2 low = _boxes[i].Min - new Vector2(room), high = _boxes[i].Max + new Vector2(room);
            if (place.X <= low.X || place.Y <= low.Y || place.X >= high.X || place.Y >= high.Y) continue;
            place = new(side.X < 0 ? low.X : side.X > 0 ? high.X : place.X, side.Y < 0 ? low.Y : side.Y > 0 ? high.Y : place.Y);
            // Another box may lie there.
            i = 0;
        }
        return place;
    }

    /// <summary>How far along a way the edge of the picture is, less the room.</summary>
    float EdgeOn(Vector2 from, Vector2 toward, float room)
    {
        Vector2 low = (_boxes[0].Min + new Vector2(room) - from) / toward, high = (_boxes[0].Max - new Vector2(room) - from) / toward;
        var last = Vector2.Max(low, high);
        return Math.Min(last.X, last.Y);
    }

    float RoomInPicture(Vector2 place)
    {
        Vector2 low = place - _boxes[0].Min, high = _boxes[0].Max - place;
        return Math.Min(Math.Min(low.X, low.Y), Math.Min(high.X, high.Y));
    }

    /// <summary>How large a ring there can be.</summary>
    float RoomAt(Vector2 place)
    {
        float room = RoomInPicture(place);
        for (int i = 1; i < _boxes.Count; i++) room = Math.Min(room, Vector2.Distance(place, Vector2.Clamp(place, _boxes[i].Min, _boxes[i].Max)));
        return room;
    }

    Image RingAt(int place)
    {
        if (place == _rings.Count)
        {
            var ring = Copy(_ring, Object);
            ring.Active = true;
            _rings.Add(ring.Get<Image>()!);
        }
        return _rings[place];
    }

    static void Place(Image ring, Vector2 at, float radius, float alpha)
    {
        ring.Position = new(at, 0);
        ring.Object.LocalScale = new(radius * 2 / (ring.Box.Width * Canvas.Scale));
        ring.Alpha = alpha;
    }
}
