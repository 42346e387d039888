namespace Murrel;

/// <summary>
/// Takes a picture of the scene once a frame, from its object's place along the object's forward. Without a target it goes on the
/// screen, over those of cameras with a lower depth.
/// <code>
/// Culling             what is in view is about to be found
/// Drawing             what is in view is about to be drawn
/// IImageHook.OnImage  on the camera's object, in order, with the finished picture
/// </code>
/// </summary>
public sealed class Camera : Component
{
    internal const string MainTag = "MainCamera";

    [Data] bool orthographic;
    [Data] float halfHeight = 5;
    [Data] float fieldOfView = 60;
    [Data] float near = 0.1f, far = 500;
    [Data] float depth;
    [Data] Layers layers = Layers.All;
    [Data] Color background = new(0.157f, 0.173f, 0.149f);
    [Data] bool clears = true;
    [Data] float aspect;
    [Data] CameraPicture? picture;

    Target? _target;

    /// <summary>Those that are switched on.</summary>
    internal static readonly List<Camera> All = [];

    Matrix4x4? _projection, _toCamera;

    /// <summary>Raised for every camera before what it sees is found.</summary>
    public static event Action<Camera>? Culling;

    /// <summary>Raised for every camera before it draws.</summary>
    public static event Action<Camera>? Drawing;

    /// <summary>The first active one on an object tagged "MainCamera"; there may be none.</summary>
    public static Camera? Main
    {
        get
        {
            Camera? main = null;
            foreach (var camera in All)
                if (camera.Object.Tag == MainTag && camera.SwitchedOn && (main == null || Index.Compare(camera, main) < 0)) main = camera;
            return main;
        }
    }

    /// <summary>Things keep their size at any distance.</summary>
    public bool Orthographic
    {
        get => orthographic;
        set => orthographic = value;
    }

    /// <summary>Half of the height that an orthographic camera sees, in world units.</summary>
    public float HalfHeight
    {
        get => halfHeight;
        set => halfHeight = value;
    }

    /// <summary>Degrees from the lower to the upper edge, for a perspective one.</summary>
    public float FieldOfView
    {
        get => fieldOfView;
        set => fieldOfView = value;
    }

    public float Near
    {
        get => near;
        set => near = value;
    }

    public float Far
    {
        get => far;
        set => far = value;
    }

    /// <summary>Cameras draw in ascending order.</summary>
    public float Depth
    {
        get => depth;
        set => depth = value;
    }

    /// <summary>Only objects of these layers are seen.</summary>
    public Layers Layers
    {
        get => layers;
        set => layers = value;
    }

    public Color Background
    {
        get => background;
        set => background = value;
    }

    /// <summary>Begins with its background, instead of what other cameras have drawn.</summary>
    public bool Clears
    {
        get => clears;
        set => clears = value;
    }

    /// <summary>The asset that it draws into, if any.</summary>
    public CameraPicture? Picture => picture;

    /// <summary>Where the picture goes; null is the screen.</summary>
    public Target? Target
    {
        get => _target == null && picture != null ? picture.Target : _target;
        set => _target = value;
    }

    /// <summary>Width through height: that of the picture, unless it has been set. 0 sets it free again.</summary>
    public float Aspect
    {
        get => aspect > 0 ? aspect : PictureSize.X / PictureSize.Y;
        set => aspect = value;
    }

    /// <summary>In pixels.</summary>
    public Vector2 PictureSize => Target == null ? Screen.Size : new(Target.Width, Target.Height);

    /// <summary>
    /// From camera space to the picture, whose corners are -1 and 1. Points are rows: a product reads from left to right. What is set
    /// stays until <see cref="ResetProjection"/>.
    /// </summary>
    public Matrix4x4 Projection
    {
        get => _projection ?? (orthographic ? Parallel(halfHeight * Aspect, halfHeight) : Perspective());
        set => _projection = value;
    }

    public void ResetProjection() => _projection = null;

    /// <summary>From the world to camera space, in which x is right, y is up and z comes toward the eye.</summary>
    public Matrix4x4 WorldToCamera
    {
        get
        {
            if (_toCamera is { } set) return set;
            var turn = Quaternion.Inverse(Object.Rotation);
            var matrix = Matrix4x4.CreateFromQuaternion(turn);
            matrix.Translation = Vector3.Transform(-Object.Position, turn);
            return matrix * Matrix4x4.CreateScale(1, 1, -1);
        }
        set => _toCamera = value;
    }

    public void ResetWorldToCamera() => _toCamera = null;

    /// <summary>That of the live virtual camera, if it has any, else the own. Null when the picture keeps its colours.</summary>
    internal ColorGrading? PresentGrading
    {
        get
        {
            var brain = Object.Get<CameraBrain>();
            var live = brain == null ? null : brain.Live;
            var grading = (live == null ? null : PostEffects.On(live.Object)) ?? PostEffects.On(Object);
            return grading is null or { ChangesNothing: true } ? null : grading;
        }
    }

    internal Matrix4x4 WorldToPicture => WorldToCamera * Projection;

    /// <summary>The point behind a pixel of the picture, at a distance along the camera's forward.</summary>
    public Vector3 ToWorld(Vector2 pixel, float distance)
    {
        var at = pixel / PictureSize * 2 - Vector2.One;
        Matrix4x4.Invert(WorldToCamera, out var back);
        var projection = Projection;
        Matrix4x4.Invert(projection, out var open);
        // The height in the picture that lies at this distance.
        var there = Vector4.Transform(new Vector4(0, 0, -distance, 1), projection);
        var seen = Vector4.Transform(new Vector4(at.X * there.W, at.Y * there.W, there.Z, there.W), open);
        return Vector3.Transform(new(seen.X / seen.W, seen.Y / seen.W, seen.Z / seen.W), back);
    }

    /// <summary>
    /// The pixel of the picture that shows a point, and as z its distance along the camera's forward; below 0 it lies behind.
    /// </summary>
    public Vector3 ToPicture(Vector3 point)
    {
        var near = Vector3.Transform(point, WorldToCamera);
        var seen = Vector4.Transform(new Vector4(near, 1), Projection);
        var at = (new Vector2(seen.X, seen.Y) / seen.W + Vector2.One) / 2 * PictureSize;
        return new(at, -near.Z);
    }

    internal void TellCulling() => Raise(Culling);

    internal void TellDrawing() => Raise(Drawing);

    void Raise(Action<Camera>? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Engine.Guard(() => listener(this));
    }

    protected internal override void Enable() => All.Add(this);

    protected internal override void Disable() => All.Remove(this);

    Matrix4x4 Perspective()
    {
        float height = 1 / MathF.Tan(fieldOfView * MathF.PI / 360);
        return new(
            height / Aspect, 0, 0, 0,
            0, height, 0, 0,
            0, 0, -(far + near) / (far - near), -1,
            0, 0, -2 * far * near / (far - near), 0);
    }

    Matrix4x4 Parallel(float halfWidth, float halfHeight) => new(
        1 / halfWidth, 0, 0, 0,
        0, 1 / halfHeight, 0, 0,
        0, 0, -2 / (far - near), 0,
        0, 0, -(far + near) / (far - near), 1);

    [AtStart(-100)]
    static void Begin()
    {
        All.Clear();
        Culling = null;
        Drawing = null;
    }
}
