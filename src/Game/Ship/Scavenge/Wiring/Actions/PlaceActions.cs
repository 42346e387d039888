namespace Ostrel.Tolvane.Scavenge;

/// <summary>Puts some of its templates on as many of its targets, none of either twice.</summary>
public sealed class SpawnMultipleObjectsAction : EventAction
{
    public List<SceneObject> Templates = [];
    public IntRange HowMuch = new();
    public List<SceneObject> Targets = [];

    protected override void Act(EventActionArgs? args)
    {
        List<SceneObject> templates = [.. Templates], targets = [.. Targets];
        for (int left = HowMuch.RandomValue; left > 0 && templates.Count > 0 && targets.Count > 0; left--)
        {
            var instance = Copy(TakeAny(templates));
            instance.SetParent(TakeAny(targets));
            instance.LocalPosition = Vector3.Zero;
        }
    }

    static SceneObject TakeAny(List<SceneObject> objects)
    {
        var taken = objects.RandomElement();
        objects.Remove(taken);
        return taken;
    }
}

/// <summary>Puts its own actor, or that of the event, somewhere else.</summary>
public sealed class TeleportAction : EventAction
{
    public ActorBrain? Actor;
    public SceneObject? Target;

    /// <summary>Counts without a target.</summary>
    public Vector3 TargetPosition;

    protected override void Act(EventActionArgs? args)
    {
        var actor = Actor != null ? Actor : args?.Actor as ActorBrain;
        if (actor != null) actor.Position = Target != null ? Target.Position : TargetPosition;
    }
}

/// <summary>Turns its object over about each chosen axis, one time in two.</summary>
public sealed class SetRandomFlipAction : EventAction
{
    public bool flipX, flipY, flipZ;

    public void Test() => Act(null);

    protected override void Act(EventActionArgs? args) => Object.WorldAngles += new Vector3(Flip(flipX), Flip(flipY), Flip(flipZ));

    static float Flip(bool chosen) => chosen && Dice.Float(0, 1) > 0.5f ? 180 : 0;
}

/// <summary>Base of the actions that draw a new value for each chosen axis of their object.</summary>
public abstract class RandomAxesAction : EventAction
{
    public bool useX, useY, useZ;
    public Range rangeX = new(), rangeY = new(), RangeZ = new();

    private protected Vector3 Drawn(Vector3 now) =>
        new(useX ? rangeX.RandomValue : now.X, useY ? rangeY.RandomValue : now.Y, useZ ? RangeZ.RandomValue : now.Z);
}

public sealed class SetRandomLocalPositionAction : RandomAxesAction
{
    protected override void Act(EventActionArgs? args) => Object.LocalPosition = Drawn(Object.LocalPosition);
}

public sealed class SetRandomPositionAction : RandomAxesAction
{
    protected override void Act(EventActionArgs? args) => Position = Drawn(Position);
}

public sealed class SetRandomRotationAction : RandomAxesAction
{
    protected override void Act(EventActionArgs? args) => Object.WorldAngles = Drawn(Object.WorldAngles);
}

public sealed class SetRandomScaleAction : RandomAxesAction
{
    /// <summary>One draw serves all three axes.</summary>
    public bool useUniform;

    public Range RangeUniform = new();

    protected override void Act(EventActionArgs? args) =>
        Object.LocalScale = useUniform ? new(RangeUniform.RandomValue) : Drawn(Object.LocalScale);
}
