namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Lays a second panel over the ordinary one while a run is saved.</summary>
public sealed class PanelStyleController : Component
{
    [Data] GlobalBoolVariable? _isContinueAvailable;
    [Data] SceneObject _normalPanel, _postapoPanel;

    protected override void Start()
    {
        if (_isContinueAvailable != null) (_normalPanel.Active, _postapoPanel.Active) = (true, _isContinueAvailable.Value);
    }
}
