namespace Ostrel.Tolvane;

/// <summary>The doors of the pantry: three before the tins, and one before its own item.</summary>
public sealed class SpaceshipLeftShelfController : Component
{
    public const int ItemShelf = 3;

    /// <summary>The shut door of each compartment.</summary>
    [Data] SceneObject[] _statesSprites = [];

    public void SetShelf(int id, bool closed) => _statesSprites[id].Active = closed;

    public void SetInitialStateOfShelves()
    {
        foreach (var door in _statesSprites) door.Active = false;
    }

    protected override void Wake() => SetInitialStateOfShelves();

    protected override void Check(Report report)
    {
        if (_statesSprites.Length != ItemShelf + 1) report.Fault($"The pantry has {ItemShelf + 1} doors.", nameof(_statesSprites));
    }
}
