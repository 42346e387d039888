namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Throws drawn rings round every <see cref="NoisyThing"/> that is heard, so that it can also be found, and told from the others, without
/// sound. Nothing in the house hides them, and nothing on the screen.
/// </summary>
public sealed class NoiseRings : Component
{
    /// <summary>At the same time round one thing.</summary>
    const int Each = 3;

    /// <summary>Radius of a far ring at the end of its life, in pixels of a picture 1080 lines high: enough to tell one noise from another.</summary>
    const float Smallest = 84;

    /// <summary>As a square box with an <see cref="Image"/>, inactive. It is copied.</summary>
    [Data] SceneObject _ring;

    /// <summary>Of a ring's life, and its radius at the end of it in metres.</summary>
    [Data] float _seconds = 2.1f, _radius = 1.5f;

    readonly List<Image> _rings = [];

    protected override void Enable() => Camera.Culling += Show;

    protected override void Disable() => Camera.Culling -= Show;

    /// <summary>The camera has its place in this frame by now.</summary>
    void Show(Camera camera)
    {
        if (camera != Camera.Main) return;
        int used = 0;
        foreach (var thing in NoisyThing.All)
        {
            if (!thing.IsHeard) continue;
            var at = camera.ToPicture(thing.Position + Vector3.UnitY / 2);
            if (at.Z < 1) continue;
            float radius = Math.Max(Smallest * camera.PictureSize.Y / 1080,
                _radius * camera.PictureSize.Y / 2 / (MathF.Tan(camera.FieldOfView * MathF.PI / 360) * at.Z));
            for (int i = 0; i < Each; i++)
            {
                float age = (float)((Clock.Time / _seconds + i / (double)Each) % 1);
                var ring = RingAt(used++);
                ring.Sprite = thing.Ring;
                Place(ring, at.AsVector2(), radius * (0.15f + 0.85f * age), Math.Min(1, age * 8) * MathF.Sqrt(1 - age));
            }
        }
        for (; used < _rings.Count; used++) _rings[used].Alpha = 0;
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
