namespace Ostrel.Tolvane.Scavenge;

public enum ShadowFallowType { Transform = 0 }

/// <summary>Keeps a blob on the floor below its object. The blob shrinks as the object rises.</summary>
public sealed class ShadowForActor : Component
{
    const float Height = 0.01f, ShrinksFrom = 0.1f;

    public static readonly Vector3 SHADOW_ROTATION = new(90, 0, 0);

    public SceneObject shadow;
    public ShadowFallowType fallowType;
    public bool IsParentRotating = true;

    /// <summary>Metres of height at which the blob has about half its size.</summary>
    public float scallerDivide = 3;

    /// <summary>Lays the blob flat.</summary>
    public bool RotateTo90 = true;

    Vector3 _baseScale, _basePivot;
    bool _scalesNow;

    public void HideShadow() => Object.Active = shadow.Active = false;

    public void ShowShadow() => Object.Active = shadow.Active = true;

    protected override void Wake()
    {
        if (RotateTo90) shadow.WorldAngles = SHADOW_ROTATION;
    }

    protected override void Start() => (_baseScale, _basePivot) = (shadow.LocalScale, shadow.LocalPosition with { Y = 0 });

    protected override void Frame()
    {
        _scalesNow = !_scalesNow;
        if (_scalesNow)
        {
            float risen = Position.Y / scallerDivide;
            shadow.LocalScale = risen > ShrinksFrom ? _baseScale / (risen + 1 - ShrinksFrom) : _baseScale;
        }
        if (IsParentRotating && RotateTo90) shadow.WorldAngles = SHADOW_ROTATION;
        shadow.Position = (shadow == Object ? Position : Position + _basePivot) with { Y = Height };
    }
}
