namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Has a graph choose the looks of the room: as it is on any morning, or as it is while a run is saved.</summary>
public sealed class MenuVisualsManager : Component
{
    [Data] GlobalBoolVariable? _isContinueAvailable;
    [Data] NodeFunction? _regularVisualsSetupFuntion, _postapoVisualsSetupFuntion;
    [Data] List<SceneObject> _objectsToActivateInPostapo = [];

    protected override void Start()
    {
        if (_isContinueAvailable != null && _isContinueAvailable.Value && _postapoVisualsSetupFuntion != null)
        {
            foreach (var thing in _objectsToActivateInPostapo) thing.Active = true;
            _postapoVisualsSetupFuntion.Execute(null);
        }
        else if (_regularVisualsSetupFuntion != null) _regularVisualsSetupFuntion.Execute(null);
        if (VisualsManager.Instance != null) VisualsManager.Instance.RefreshVisualsState();
    }
}
