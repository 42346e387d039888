namespace Murrel;

/// <summary>
/// Keeps what players have made of their maps, behaviours and calibrations. A component of this kind on the input manager's object is
/// called at the start, when pads come and go, and whenever somebody asks through <see cref="Input.Store"/>.
/// </summary>
public interface IInputStore
{
    void SaveAll();
    void SaveController(int player, ControllerKind kind, int controller);
    void SaveController(ControllerKind kind, int controller);
    void SavePlayer(int player);
    void SaveBehaviour(int player, int behaviour);

    void LoadAll();
    void LoadController(int player, ControllerKind kind, int controller);
    void LoadController(ControllerKind kind, int controller);
    void LoadPlayer(int player);
    void LoadBehaviour(int player, int behaviour);

    /// <summary>The default maps exist; input is not ready yet.</summary>
    void Initialise();

    /// <summary>A pad has its player and maps.</summary>
    void Connected(Controller controller);

    /// <summary>It has lost both.</summary>
    void Disconnected(Controller controller);

    /// <summary>It is gone, but its maps can still be read.</summary>
    void Disconnecting(Controller controller);
}
