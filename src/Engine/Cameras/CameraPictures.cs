namespace Murrel;

/// <summary>Lets all cameras take their pictures, those of the screen one over the other.</summary>
internal static class CameraPictures
{
    static readonly View View = new();
    static readonly List<Camera> Cameras = [];
    static readonly List<Renderer> Changed = [];
    static readonly List<IImageHook> Hooks = [];
    static readonly ColorGrading OnlyExposure = new();
    static readonly Material Smoothing = new("smooth");
    static Target? _screen;

    /// <summary>What the cameras have drawn for the screen; the interface and captures go on with it.</summary>
    public static Target OfScreen
    {
        get
        {
            if (_screen != null && (_screen.Width, _screen.Height) == (Screen.Width, Screen.Height)) return _screen;
            Free();
            return _screen = new Target(Screen.Width, Screen.Height, depth: true);
        }
    }

    static void Draw()
    {
        QuadList.NextFrame();
        foreach (var r in RendererList.InOrder()) r.SeenNow = false;
        Cameras.Clear();
        Cameras.AddRange(Camera.All);
        // Few enough, and the order of switching on must stay among equals.
        for (int i = 1; i < Cameras.Count; i++)
            for (int j = i; j > 0 && Cameras[j - 1].Depth > Cameras[j].Depth; j--)
                (Cameras[j - 1], Cameras[j]) = (Cameras[j], Cameras[j - 1]);
        // A camera that keeps what is there finds nothing yet, and without cameras there is only the interface.
        if (Card.Ready && !Card.Resting && !Cameras.Exists(c => c.Target == null && c.Clears)) OfScreen.Clear(Color.Black);
        foreach (var camera in Cameras)
        {
            // An earlier camera's hook may have switched it off.
            if (!camera.IsEnabled) continue;
            camera.TellCulling();
            View.Find(camera);
            camera.TellDrawing();
            if (!Card.Ready) SceneDrawing.Gather(camera, View);
            Take(camera);
        }
        TellSeen();
    }

    /// <summary>Whoever hears of it may switch renderers on and off.</summary>
    static void TellSeen()
    {
        Changed.Clear();
        foreach (var r in RendererList.InOrder())
            if (r.SeenNow != r.IsSeen) Changed.Add(r);
        foreach (var r in Changed)
            if (r.IsEnabled) r.TellSeen(r.SeenNow);
    }

    /// <summary>Exposure is the player's brightness, so it holds at levels without effects too.</summary>
    static ColorGrading? ExposureOf(ColorGrading? grading)
    {
        if (grading is null or { exposure: 0 }) return null;
        OnlyExposure.exposure = grading.exposure;
        return OnlyExposure;
    }

    /// <summary>Draws, then effects, then the hooks, each into the next picture, the last one into the camera's target.</summary>
    static void Take(Camera camera)
    {
        Hooks.Clear();
        foreach (var c in camera.Object.ComponentList)
            if (c is IImageHook hook && c.IsEnabled) Hooks.Add(hook);
        var grading = Quality.Present.effects ? camera.PresentGrading : ExposureOf(camera.PresentGrading);
        if ((!Card.Ready || Card.Resting) && Hooks.Count == 0 && camera.Target == null) return;

        var goal = camera.Target == null ? OfScreen : camera.Target;
        float fine = Quality.Edges(goal.Height);
        bool smooths = Quality.Smooths && View.Solid.Count > 0;
        if (fine == 1 && !smooths && grading is null && Hooks.Count == 0)
        {
            DrawOn(camera, goal);
            return;
        }

        int left = Hooks.Count + (grading is null ? 0 : 1);
        var picture = Spare.Take((int)(goal.Width * fine), (int)(goal.Height * fine), depth: true);
        if (!camera.Clears) goal.CopyTo(picture);
        DrawOn(camera, picture);
        if (smooths || fine != 1 && grading is null)
        {
            // The steps at the edges of solid shapes go before anything sharpens them.
            var next = left == 0 ? goal : Spare.Take(goal.Width, goal.Height);
            picture.CopyTo(next, smooths ? Smoothing : null);
            Spare.Return(picture);
            picture = next;
        }
        if (grading is not null)
        {
            var next = --left == 0 ? goal : Spare.Take(goal.Width, goal.Height);
            if (Card.Ready) Grading.Apply(grading, picture, next);
            else picture.CopyTo(next);
            Spare.Return(picture);
            picture = next;
        }
        foreach (var hook in Hooks)
        {
            var next = --left == 0 ? goal : Spare.Take(goal.Width, goal.Height);
            var source = picture;
            // What the hook leaves out would be the picture of some earlier frame.
            next.Clear(Color.Black);
            Life.Guard((Component)hook, () => hook.OnImage(source, next));
            Spare.Return(picture);
            picture = next;
        }
    }

    static void DrawOn(Camera camera, Target target)
    {
        if (target.Surface is CardSurface surface) SceneDrawing.Draw(camera, View, surface);
        else if (camera.Clears) target.Clear(camera.Background);
    }

    static void Free()
    {
        if (_screen == null) return;
        _screen.Drop();
        _screen = null;
    }

    /// <summary>After layout, before the interface.</summary>
    [AtStart(50)]
    static void Begin(Engine engine)
    {
        _screen = null;
        engine.At(Phase.Picture, Draw);
    }
}
