/*
 * Writes alpha to the sprites only in frames where it differs from the value last written.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Lets a clip fade several sprites together.</summary>
public sealed class AlphaChange : Component
{
    public SpriteRenderer[] spriteRenderers = [];
    public float alpha = 1;

    /// <summary>
    /// No ordinary alpha is -1, so the first frame writes.
    /// </summary>
    float _applied = -1;

    protected override void Frame()
    {
        if (alpha == _applied) return;
        _applied = alpha;
        foreach (var renderer in spriteRenderers) renderer.Alpha = alpha;
    }
}
