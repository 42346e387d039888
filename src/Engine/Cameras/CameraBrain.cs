namespace Murrel;

/// <summary>On the main camera: takes over place and lens of the live virtual camera. Without one the camera keeps its own.</summary>
public sealed class CameraBrain : Component
{
    static readonly List<CameraBrain> All = [];

    /// <summary>The one taken over in the last frame.</summary>
    public VirtualCamera? Live { get; private set; }

    void Take(VirtualCamera? live)
    {
        Live = live;
        var camera = Object.Get<Camera>();
        if (live == null || camera == null) return;
        Object.Position = live.Position;
        Object.Rotation = live.Object.Rotation;
        camera.FieldOfView = live.FieldOfView;
        camera.HalfHeight = live.HalfHeight;
    }

    protected internal override void Enable() => All.Add(this);

    protected internal override void Disable() => All.Remove(this);

    static void Run()
    {
        VirtualCamera? live = null;
        foreach (var camera in VirtualCamera.All)
        {
            camera.Place(camera.Placed ? Clock.Step : -1);
            camera.Placed = true;
            if (live == null || camera.Priority >= live.Priority) live = camera;
        }
        if (VirtualCamera.Solo is var solo && solo != null && solo.IsEnabled) live = solo;
        foreach (var brain in All) brain.Take(live);
    }

    /// <summary>After layout, before the cameras.</summary>
    [AtStart(40)]
    static void Begin(Engine engine)
    {
        All.Clear();
        engine.At(Phase.Picture, Run);
    }
}
