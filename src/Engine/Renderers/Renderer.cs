namespace Murrel;

/// <summary>
/// Shows its object to the cameras. Switching it off hides it and leaves the object alone. Whenever it comes into the view of the
/// first camera or leaves that of the last, the components beside it that are an <see cref="ISeen"/> hear of it.
/// </summary>
public abstract class Renderer : Component
{
    [Data] Material[] materials = [];

    Material[]? _own;
    bool _seen;

    internal int ListPlace = -1, TreePlace;

    /// <summary>In view of any camera of this frame.</summary>
    internal bool SeenNow;

    /// <summary>Number of the last camera picture that had this in view.</summary>
    internal int SeenIn;

    /// <summary>The materials that are shared with all who name them. Reading gives a copy of the list.</summary>
    public Material[] SharedMaterials
    {
        get => [.. materials];
        set
        {
            materials = [.. value];
            _own = null;
            LookChanged();
        }
    }

    /// <summary>
    /// Copies of the materials for this renderer alone, made at the first read: what is set in them changes nothing else. Reading gives
    /// a copy of the list.
    /// </summary>
    public Material[] Materials
    {
        get
        {
            _own ??= [.. (materials.Length > 0 ? materials : [DefaultMaterial]).Select(m => m == null ? null! : new Material(m))];
            return [.. _own];
        }
        set => _own = [.. value];
    }

    /// <summary>The first of <see cref="Materials"/>.</summary>
    public Material Material
    {
        get => Materials[0];
        set
        {
            var all = Materials;
            all[0] = value;
            Materials = all;
        }
    }

    /// <summary>The first of <see cref="SharedMaterials"/>; null when nothing but the kind's own is used.</summary>
    public Material? SharedMaterial
    {
        get => materials.Length > 0 ? materials[0] : null;
        set => SharedMaterials = value == null ? [] : [value, .. materials.Skip(1)];
    }

    /// <summary>The upright box in the world around what is drawn.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>In view of any camera in the last frame.</summary>
    public bool IsSeen => _seen;

    /// <summary>What is used without authored materials.</summary>
    private protected abstract Material DefaultMaterial { get; }

    /// <summary>Sorting layer and order, for what can be seen through.</summary>
    internal virtual (int Layer, int Order) Sorting => (0, 0);

    /// <summary>Adds what is drawn as quads, in world space.</summary>
    internal virtual void AddQuads(QuadList quads, Camera camera) { }

    internal bool HasOwnMaterials => _own is not null;

    private protected ReadOnlySpan<Material> UsedMaterials => _own ?? materials;

    internal Material? UsedMaterial(int part)
    {
        var used = UsedMaterials;
        if (used.Length == 0) return null;
        return used[Math.Min(part, used.Length - 1)];
    }

    internal Matrix4x4 ToWorld
    {
        get
        {
            var matrix = Matrix4x4.CreateScale(Object.Scale) * Matrix4x4.CreateFromQuaternion(Object.Rotation);
            matrix.Translation = Object.Position;
            return matrix;
        }
    }

    /// <summary>
    /// Begins to paint the pictures of all that is drawn below an object, also while that is inactive. Whatever is switched on later has them
    /// in its first frame then. They take memory whether or not they are ever seen.
    /// </summary>
    public static void PaintAhead(SceneObject top)
    {
        foreach (var renderer in top.GetAllBelow<Renderer>(inactive: true))
            foreach (var material in renderer.materials)
                if (material != null) material.PaintAhead();
    }

    protected internal override void Enable() => RendererList.Add(this);

    protected internal override void Disable()
    {
        RendererList.Remove(this);
        TellSeen(false);
    }

    /// <summary>Other shared materials.</summary>
    private protected virtual void LookChanged() { }

    /// <summary>After the last camera.</summary>
    internal void TellSeen(bool seen)
    {
        if (_seen == seen) return;
        _seen = seen;
        if (Object.Get<ISeen>() is null) return;
        foreach (var listener in Object.GetAll<ISeen>())
        {
            if (seen) Life.Guard((Component)listener, listener.BecameVisible);
            else Life.Guard((Component)listener, listener.BecameInvisible);
        }
    }
}
