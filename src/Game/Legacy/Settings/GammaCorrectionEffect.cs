namespace Ostrel.Legacy;

/// <summary>The older gamma, as a pass over the pictures of the camera beside it.</summary>
[Dormant]
public sealed class GammaCorrectionEffect() : ImageEffect("gamma")
{
    public float gamma = 1;

    public override void OnImage(Texture source, Target destination)
    {
        Material.Set("_Gamma", 1 / gamma);
        base.OnImage(source, destination);
    }

    /// <summary>Without a window the pass would only copy a whole picture in memory in every frame.</summary>
    protected override void Wake() => SwitchedOn &= !Engine.Current.Headless;
}
