namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Throws drawn rings round every <see cref="NoisyThing"/> that is heard, so that it can also be found, and told from the others, without
/// sound. Nothing in the house hides them. Where a thing is outside the picture, or behind something that <see cref="TakesRoom"/>, they come
/// toward the runner as far as they have to, and spread from the side on which the thing is.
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

    readonly List<Image> _rings = [];

    /// <summary>In pixels. The first is the picture.</summary>
    readonly List<Rect> _boxes = [];

    /// <summary>By how many pixels its rings have come toward the runner, out of what takes room.</summary>
    readonly Dictionary<NoisyThing, float> _aside = [];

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
            float reach = Reach(thing, from, toward, length, least);
            var at = from + toward * reach;
            float depth = Math.Max(1, camera.ToPicture(source).Z);
            float radius = Math.Clamp(_radius * camera.PictureSize.Y / 2 / (MathF.Tan(camera.FieldOfView * MathF.PI / 360) * depth),
                least, Math.Max(least, RoomAt(at)));
            float lean = Math.Min(1, (length - reach) / least);
            for (int i = 0; i < Each; i++)
            {
                float age = (float)((Clock.Time / _seconds + i / (double)Each) % 1), size = 0.15f + 0.85f * age;
                var ring = RingAt(used++);
                ring.Sprite = thing.Ring;
                Place(ring, at + toward * radius * (1 - size) * lean, radius * size, Math.Min(1, age * 8) * MathF.Sqrt(1 - age));
            }
        }
        for (; used < _rings.Count; used++) _rings[used].Alpha = 0;
    }

    /// <summary>How far from the runner the rings lie, in pixels: where the thing is, or the last place before it with room for them.</summary>
    float Reach(NoisyThing thing, Vector2 from, Vector2 toward, float length, float room)
    {
        float edge = Math.Clamp(Crossing(_boxes[0], -room, from, toward).Out, 0, length), free = edge;
        for (int i = 1; i < _boxes.Count; i++)
        {
            var (into, @out) = Crossing(_boxes[i], room, from, toward);
            if (into >= free || @out <= free) continue;
            // Another box may lie before this one.
            (free, i) = (Math.Max(into, 0), 0);
            if (free == 0) break;
        }
        float aside = edge - free;
        if (_aside.TryGetValue(thing, out float before)) aside = float.Lerp(before, aside, 1 - MathF.Pow(0.5f, Clock.Step / HalfLife));
        _aside[thing] = aside;
        return Math.Max(0, edge - aside);
    }

    /// <summary>Where a way comes into a box that is wider by so much on each side, and where it leaves it.</summary>
    static (float Into, float Out) Crossing(Rect box, float wider, Vector2 from, Vector2 toward)
    {
        Vector2 one = (box.Min - new Vector2(wider) - from) / toward, other = (box.Max + new Vector2(wider) - from) / toward;
        Vector2 into = Vector2.Min(one, other), @out = Vector2.Max(one, other);
        float first = Math.Max(into.X, into.Y), last = Math.Min(@out.X, @out.Y);
        return first < last ? (first, last) : (float.PositiveInfinity, float.PositiveInfinity);
    }

    /// <summary>How large a ring there can be.</summary>
    float RoomAt(Vector2 place)
    {
        Vector2 low = place - _boxes[0].Min, high = _boxes[0].Max - place;
        float room = Math.Min(Math.Min(low.X, low.Y), Math.Min(high.X, high.Y));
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
