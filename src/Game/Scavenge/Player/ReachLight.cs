using Ostrel.Kovrel.Scavenge;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// A pool of light on the floor that shows how far the player reaches: as far as his target may lie, and no further than the next wall.
/// It is there while he could take or drop something nearby. Its object lies flat on the floor, and is as wide as the pool's radius twice.
/// </summary>
public sealed class ReachLight : Component
{
    const int Rays = 16, InOne = 4;

    /// <summary>Of the sight line to a target.</summary>
    const float Height = 1;

    /// <summary>Degrees to each side.</summary>
    const float HalfAngle = 45;

    static readonly string[] Ends = ["_Ends0", "_Ends1", "_Ends2", "_Ends3"];

    [Data] Renderer _pool;
    [Data] PlayerInteraction _player;
    [Data] Layers _walls;
    [Data] float _radius = 1.6f;

    /// <summary>Metres within which there has to be something.</summary>
    [Data] float _near = 3;
    [Data] float _seconds = 0.15f;

    Color _color;
    float _share;

    protected override void Start()
    {
        _color = _pool.Material.ColorOf("_Color");
        _pool.SwitchedOn = false;
    }

    protected override void Late()
    {
        _share = Math.Clamp(_share + (IsOfUse() ? 1 : -1) * Clock.Step / _seconds, 0, 1);
        _pool.SwitchedOn = _share > 0;
        if (_share == 0) return;
        _pool.Material.Set("_Color", _color.WithAlpha(_color.A * _share));
        for (int i = 0; i < Rays; i += InOne)
            _pool.Material.Set(Ends[i / InOne], new Vector4(EndOf(i), EndOf(i + 1), EndOf(i + 2), EndOf(i + 3)));
    }

    bool IsOfUse()
    {
        if (!_player.CanAct) return false;
        var hatch = GlobalTools.GetShelter();
        if (hatch != null && IsNear(hatch.Object) && !GlobalTools.GetController<GameFlow>()!.HandsController.AreHandsEmpty()) return true;
        // Where things have no outline they are to be found, and the light must not tell them either.
        if (_player.HighlightColor.A == 0) return _player.CurrentTarget != null;
        var things = ScavengeItemManager.Instance!.ScavengeItems;
        for (int i = 0; i < things.Count; i++)
            if (things[i] != null && things[i].CanBePickedUp && IsNear(things[i].Object)) return true;
        return false;
    }

    bool IsNear(SceneObject thing) => ((thing.Position - _player.Position) with { Y = 0 }).LengthSquared() <= _near * _near;

    /// <summary>The share of the radius at which a ray ends, counted from the left.</summary>
    float EndOf(int ray)
    {
        float degrees = (ray / (Rays - 1f) * 2 - 1) * HalfAngle;
        var way = Vector3.Transform(_player.Object.Forward, Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathF.PI / 180));
        var from = _player.Position + Vector3.UnitY * Height;
        return Physics.Line(from, from + way * _radius, _walls, out var hit) ? hit.Distance / _radius : 1;
    }
}
