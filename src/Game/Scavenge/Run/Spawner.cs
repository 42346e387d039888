namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>A place where the player or a thing may begin.</summary>
public sealed class Spawner : Component
{
    [Data] SceneObject? _template;

    /// <summary>It is there for one frame only.</summary>
    [Data] bool _autoRemove;

    /// <summary>The most degrees that are added about each axis.</summary>
    [Data] Vector3 _randomRotation;
    [Data] bool _used;

    /// <summary>What it spawns when it is given nothing else.</summary>
    public SceneObject? Template { get => _template; set => _template = value; }

    public bool CanSpawn(SceneObject? template, bool log)
    {
        if (log) Log.Info($"!_used: {!_used} && (template != null: {template != null} || _template != null {_template != null})", this);
        return !_used && (template != null || _template != null);
    }

    public bool Spawn(SceneObject? template) => SpawnSceneObject(template) != null;

    public SceneObject? SpawnSceneObject(SceneObject? template)
    {
        if (!CanSpawn(template, false))
        {
            CanSpawn(template, true);
            return null;
        }
        var turn = new Vector3(Dice.Looks.Float(0, 1), Dice.Looks.Float(0, 1), Dice.Looks.Float(0, 1)) * _randomRotation;
        return Copy(template != null ? template : _template!, Position, Angles.ToRotation(Object.WorldAngles + turn));
    }

    protected override void Start()
    {
        if (_autoRemove) Destroy(Object);
    }
}
