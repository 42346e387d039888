namespace Ostrel.Tolvane;

/// <summary>What is told when a certain member gains, keeps or loses a certain status.</summary>
public class CharacterStatusBehaviour
{
    [Data] CharacterStatus _status;
    [Data] SystemStatusEvent? _onStatusEnterEvent;
    [Data] SystemStatusEvent? _onStatusPersistEvent;
    [Data] SystemStatusEvent? _onStatusExitEvent;

    public CharacterStatusBehaviour() { }

    /// <summary>Nothing is told.</summary>
    internal CharacterStatusBehaviour(CharacterStatus status) => _status = status;

    public CharacterStatus Status => _status;
    public SystemStatusEvent? OnStatusEnterEvent => _onStatusEnterEvent;
    public SystemStatusEvent? OnStatusPersistEvent => _onStatusPersistEvent;
    public SystemStatusEvent? OnStatusExitEvent => _onStatusExitEvent;
}
