using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.Tolvane.Scavenge;

/// <summary>Brings the captain aboard, points the cameras at him, and passes on to him what the run decides.</summary>
public sealed class ScavengePlayersManager : Component
{
    /// <summary>The captain starts at the first.</summary>
    [Data(Required = true)] public SceneObject[] SpawnPoints = [];

    public CameraTransparency CameraTransparency;
    public CameraTransparency[] AdditionalCameraTransparency = [];
    public VirtualCamera VirtualCamera;
    public VirtualCamera[] AdditionalVirtualCameras = [];
    public HandsController HandsController;

    /// <summary>One template for everybody who can be captain.</summary>
    public List<PlayerController> availableCharacters = [];

    readonly List<PlayerController> _players = [];

    /// <summary>The one that woke last. While there is one, a change of scenes waits for its manager to have loaded.</summary>
    public static ScavengePlayersManager? Instance { get; private set; }

    /// <summary>None until the ship has been built, or has failed to be.</summary>
    public ScavengeManager? ScavengeManager { get; internal set; }

    public PlayerController? PlayerController => _players.FirstOrDefault();

    /// <summary>The template of whoever is marked as captain; none, with an error, when there is no such template.</summary>
    public PlayerController? SetCaptain()
    {
        var captain = availableCharacters.Find(one => one.Actor.Character != null && one.Actor.Character.RuntimeData.IsCaptain);
        if (captain == null) Log.Error("Captain not found", this);
        else Log.Info("Current captain is " + captain.Actor.Character!.StaticData.Surname.Text, this);
        return captain;
    }

    public void Init(ScavengeManager manager)
    {
        ScavengeManager = manager;
        if (SetCaptain() is var template && template == null) return;
        var player = Copy(template, SpawnPoints[0].Position, Quaternion.Identity, SpawnPoints[0]);
        player.Actor.InitAttributes();
        _players.Add(player);
        player.Init(ControlModes.Player, manager, HandsController);
        foreach (var caster in AdditionalCameraTransparency.Prepend(CameraTransparency)) caster.SetTarget(player.Object);
        foreach (var camera in AdditionalVirtualCameras) (camera.Follow, camera.LookAt) = (_players[0].CameraTarget, player.CameraTarget);
        VirtualCamera.Follow = VirtualCamera.LookAt = player.CameraTarget;
    }

    public float GetExplorationTime(float baseTime) => baseTime + _players[0].Actor.Intelligence;

    public void StartTheHunt()
    {
        HandsController.Show();
        foreach (var player in _players) player.Actor.SendEvent(ActorEvents.StartedTheHunt);
    }

    public void PauseGameplay() => _players.ForEach(player => player.PauseCharacter());
    public void UnpauseGameplay() => _players.ForEach(player => player.UnpauseCharacter());
    public void StopMovement() => _players.ForEach(player => player.StopMovement());
    public void Jump(Vector3 position) => _players.ForEach(player => player.Jump(position));
    public bool IsNearRescuePod() => _players.Exists(player => player.isNearRescuePod);

    protected override void Wake()
    {
        if (Instance != null) Log.Error("ScavangePlayersManager is not null", this);
        Instance = this;
    }

    protected override void TearDown()
    {
        ScavengeManager = null;
        if (ReferenceEquals(Instance, this)) Instance = null;
    }

    [AtStart]
    static void Begin() => Instance = null;
}
