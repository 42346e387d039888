/*
 * Picks out what one camera has to draw. Find takes a fresh number, turns the camera's matrix into
 * six planes, then walks the renderer list once, dropping what is on another layer, outside the
 * planes, or small and far away. Solid meshes go to Solid, the rest to Others, which ends up
 * sorted. What is kept is marked with the number, so SceneDrawing can tell by comparing whether a
 * shape belongs to this picture, and older marks need no clearing.
 */
namespace Murrel;

/// <summary>What one camera sees: solid shapes in any order, everything else from back to front.</summary>
internal sealed class View
{
    /// <summary>Shapes below this size across are left out from <see cref="QualityLevel.smallShapesWithin"/> on.</summary>
    const float Small = 1.5f;

    /// <summary>
    /// Shared by all views, so that two cameras never give their shapes the same mark.
    /// </summary>
    static int _number;

    readonly Vector4[] _planes = new Vector4[6];
    readonly List<Clear> _clear = [];

    /// <summary>Of this picture; each has another.</summary>
    public int Number { get; private set; }

    public readonly List<MeshRenderer> Solid = [];

    /// <summary>Sprites, labels, particles and see-through shapes.</summary>
    public List<Clear> Others => _clear;

    /// <summary>Orders what can be seen through.</summary>
    internal readonly record struct Clear(int Layer, int Order, float Distance, int Place, Renderer Renderer) : IComparable<Clear>
    {
        /// <summary>
        /// Lower layer and order come first, then the greater distance. Place settles ties, because
        /// List.Sort may swap equal items and they would flicker.
        /// </summary>
        public int CompareTo(Clear other)
        {
            if (Layer != other.Layer) return Layer.CompareTo(other.Layer);
            if (Order != other.Order) return Order.CompareTo(other.Order);
            if (Distance != other.Distance) return other.Distance.CompareTo(Distance);
            return Place.CompareTo(other.Place);
        }
    }

    public void Find(Camera camera)
    {
        Number = ++_number;
        Solid.Clear();
        _clear.Clear();
        SetPlanes(camera.WorldToPicture);
        var eye = camera.Position;
        var forward = camera.Object.Forward;
        var layers = camera.Layers;
        var quality = Quality.Present;
        bool ordered = true;
        var renderers = RendererList.InOrder();
        for (int i = 0; i < renderers.Count; i++)
        {
            var r = renderers[i];
            if (!layers.Has(r.Object.Layer)) continue;
            if (r is SpriteRenderer s)
            {
                if (!Sees(s)) continue;
            }
            else
            {
                var box = r.Bounds;
                if (!Sees(box)) continue;
                if (r is MeshRenderer shape)
                {
                    // Measured to the nearest point of the box, so it is 0 with the eye inside: a
                    // box from x = 2 to 5 is 2 away from an eye at x = 0.
                    float away = camera.Orthographic ? 0 : Vector3.Distance(eye, Vector3.Clamp(eye, box.Min, box.Max));
                    if (away > quality.smallShapesWithin && box.Size.Length() < Small) continue;
                    // Overwritten by each camera that sees the shape, so a view has to be drawn
                    // before the next one is found.
                    shape.IsInked = shape.Outline && away <= quality.outlinesWithin;
                }
            }
            r.SeenNow = true;
            r.SeenIn = Number;
            if (r is MeshRenderer { IsSolid: true } mesh)
            {
                Solid.Add(mesh);
                continue;
            }
            var (layer, order) = r.Sorting;
            // Rounded, so that flat scenes are not shuffled by the last digit of a turned camera.
            float distance = MathF.Round(Vector3.Dot(r.Position - eye, forward), 3);
            var clear = new Clear(layer, order, distance, i, r);
            // Comparing with the last item is enough to notice disorder, and a list already in
            // order is not sorted.
            ordered &= _clear.Count == 0 || _clear[^1].CompareTo(clear) <= 0;
            _clear.Add(clear);
        }
        if (!ordered) _clear.Sort();
    }

    bool Sees(SpriteRenderer s)
    {
        var sprite = s.Sprite;
        if (sprite == null) return false;
        var scale = s.Object.Scale;
        // The longer way from pivot to edge on each axis: a pivot of 0.5 gives half the size, 0 or
        // 1 all of it. As a radius it holds however the sprite is turned.
        var reach = sprite.Size * Vector2.Max(sprite.Pivot, Vector2.One - sprite.Pivot) / Sprite.UnitsPerWorldUnit * new Vector2(scale.X,
            scale.Y);
        float radius = reach.Length();
        var at = new Vector4(s.Position, 1);
        foreach (var plane in _planes)
            if (Vector4.Dot(plane, at) < -radius) return false;
        return true;
    }

    bool Sees(Bounds box)
    {
        if (box.IsNone) return false;
        Vector3 center = box.Center, half = box.Size / 2;
        foreach (var plane in _planes)
        {
            var normal = new Vector3(plane.X, plane.Y, plane.Z);
            // Tests the corner farthest along the normal; if even that is outside, the whole box
            // is.
            if (Vector3.Dot(normal, center) + plane.W < -Vector3.Dot(Vector3.Abs(normal), half)) return false;
        }
        return true;
    }

    /// <summary>The six sides of the space that the picture shows, pointing inward.</summary>
    void SetPlanes(in Matrix4x4 m)
    {
        // Points are rows, so each column yields one coordinate; -w <= x <= w becomes w + x >= 0
        // and w - x >= 0.
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41), y = new(m.M12, m.M22, m.M32, m.M42), z = new(m.M13, m.M23, m.M33, m.M43),
            w = new(m.M14, m.M24, m.M34, m.M44);
        (_planes[0], _planes[1], _planes[2], _planes[3], _planes[4], _planes[5]) = (w + x, w - x, w + y, w - y, w + z, w - z);
        // Unit normals make the dot product a distance, which the sprite's radius is compared
        // with.
        for (int i = 0; i < 6; i++) _planes[i] /= new Vector3(_planes[i].X, _planes[i].Y, _planes[i].Z).Length();
    }
}
