namespace Ostrel.Tolvane.Scavenge;

/// <summary>Gives a camera and its virtual camera the profile that is listed for the present quality, if there is one.</summary>
public sealed class PostProcessSettingsSelector : Component
{
    [Data] public PostEffects? PostEffectsBehaviour, VirtualCameraPostFX;
    [Data] public List<PostProcessSettingsLevel> Levels = [];

    protected override void Wake()
    {
        if (Levels.Find(level => level.Name == Quality.Name) is not { } present) return;
        if (PostEffectsBehaviour != null) PostEffectsBehaviour.Profile = present.Profile;
        if (VirtualCameraPostFX != null) VirtualCameraPostFX.Profile = present.Profile;
    }
}

public class PostProcessSettingsLevel
{
    public string Name = "";
    public PostEffectsProfile? Profile;
}
