namespace Ostrel.Tolvane.Scavenge;

/// <summary>Whatever raises events aboard: the captain, a thing, the clock.</summary>
public interface IActorBrain
{
    /// <summary>What gives it its place.</summary>
    SceneObject Transform { get; }

    SceneObject SceneObject { get; }
    string Name { get; }

    /// <summary>Stands for its place, if there is one.</summary>
    SceneObject? PositionMarker { get; }

    /// <summary>Who steers it, if anybody does.</summary>
    InputPlayer? Player { get; }
}

public static class IActorBrainExtensions
{
    public static Vector3 GetPosition(this IActorBrain actor) =>
        actor.PositionMarker != null ? actor.PositionMarker.Position : actor.Transform.Position;
}
