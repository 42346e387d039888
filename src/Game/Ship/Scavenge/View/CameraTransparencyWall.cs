namespace Ostrel.Tolvane.Scavenge;

/// <summary>
/// A wall that is see-through while it hides the captain. It fades by copies of its materials, since other walls share them.
/// </summary>
public sealed class CameraTransparencyWall : SeeThrough
{
    public MeshRenderer WallRenderer;
    public Wall Wall;

    Material[] _copied = [], _copies = [];

    public override void SetTransparent() => SetTransparent(true);

    /// <param name="events">Whether the walls that turn with this one are told.</param>
    public void SetTransparent(bool events)
    {
        if (!Wall.CanBeTransparent) return;
        if (events) Wall.OnTransparent.Invoke(Wall);
        base.SetTransparent();
    }

    public override void SetAlpha(float alpha)
    {
        if (alpha < 1) SetAlpha_TransparentMaterials(alpha);
        WallRenderer.SharedMaterials = alpha < 1 ? _copies : Wall.OpaqueMaterials;
    }

    public void SetAlpha_TransparentMaterials(float alpha)
    {
        if (!_copied.SequenceEqual(Wall.TransparentMaterials))
        {
            _copied = [.. Wall.TransparentMaterials];
            _copies = Array.ConvertAll(_copied, material => material == null ? null! : new Material(material));
        }
        foreach (var copy in _copies)
            if (copy != null) SetAlpha(copy, alpha);
    }

    protected override void Wake() => Wall.SetupMaterials();
}
