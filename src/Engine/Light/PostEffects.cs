namespace Murrel;

/// <summary>Gives the pictures of the camera or virtual camera on its object the colours of a profile.</summary>
public sealed class PostEffects : Component
{
    [Data] PostEffectsProfile? profile;

    /// <summary>Null changes nothing.</summary>
    public PostEffectsProfile? Profile
    {
        get => profile;
        set => profile = value;
    }

    internal static ColorGrading? On(SceneObject o)
    {
        var effects = o.Get<PostEffects>();
        return effects == null || !effects.IsEnabled || effects.profile == null ? null : effects.profile.Present;
    }
}
