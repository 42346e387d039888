/*
 * Drops the Instance it was authored with, waits a frame, then copies a random entry of Range
 * under its own object. Instance stays null and Spawned is not raised when Range is empty or the
 * drawn entry is null.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>One frame after its start, makes a copy of one of its templates as its child.</summary>
public sealed class RandomTemplateSpawner : Component
{
    [Data] public SceneObject?[] Range = [];
    [Data] public SceneObject? Instance;
    [Data] public bool InheritRotation, Scale111;

    public GenericEvent<RandomTemplateSpawner, SceneObject> Spawned { get; } = new();

    protected override void Start() => Run(Spawn());

    IEnumerator<Wait> Spawn()
    {
        Destroy(Instance);
        Instance = null;
        yield return Wait.Frame;
        if (Range.Length == 0)
        {
            Log.Error($"Prop: {Object.ObjectName} has no sprites assigned.", this);
            yield break;
        }
        var template = Range[Dice.Looks.Int(0, Range.Length)];
        if (template == null) yield break;
        // Without InheritRotation the template's own local turn is added to the spawner's; with
        // it, the template's turn is ignored.
        Instance = Copy(template, Position, InheritRotation ? Object.Rotation : Object.Rotation * template.LocalRotation, Object);
        bool inInterface = Object.Get<Box>() != null;
        if (inInterface && Instance.Get<Box>() is var box && box != null) box.AnchoredPosition = Vector2.Zero;
        if (inInterface || Scale111) Instance.LocalScale = Vector3.One;
        Spawned.Invoke(this, Instance);
    }
}
