using Ostrel.Legacy;
using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The circle that opens on a house, and the dark that closes round its last picture.</summary>
public static class GUIHelper
{
    const string Cutoff = "_Cutoff";

    /// <summary>
    /// Sizes of the circle, and how long the dark takes to close round the last picture, in seconds: slowly while light must not flash.
    /// </summary>
    const float FullCircle = 6.25f, OpenIris = 3.5f, IrisSeconds = 0.35f, SlowIrisSeconds = 2;

    public delegate void Concluder(bool flag);

    /// <summary>Known from the first fade in a house on.</summary>
    public static SceneObject? Obscurer { get; private set; }
    public static SceneObject? CircleFader { get; private set; }

    /// <summary>Does nothing in a scene without an object named "CircleFader".</summary>
    public static IEnumerator<Wait> DoCircleFade(bool fadeIn, float time, float initialDelay, bool destroyCircleFader,
        bool obscurerEndDeactivate, Concluder? concluder, bool concluderFlag)
    {
        if (initialDelay > 0) yield return Wait.Seconds(initialDelay);
        if (CircleFader == null) CircleFader = Find.Named(HouseTags.CircleFader);
        if (CircleFader == null) yield break;
        Obscurer = CircleFader.Parent;

        var fader = CircleFader.Get<Image>()!;
        fader.SwitchedOn = true;
        for (float elapsed = 0; elapsed < time; elapsed += Clock.Step)
        {
            fader.Material!.Set(Cutoff, fadeIn ? elapsed / time : 1 - elapsed / time);
            yield return Wait.Frame;
        }
        fader.Material!.Set(Cutoff, fadeIn ? 1 : 0);
        concluder?.Invoke(concluderFlag);
        if (destroyCircleFader) Destroy(CircleFader);
        else if (fadeIn) fader.SwitchedOn = false;
    }

    /// <summary>Its round hole closes in from beyond the edges of the picture.</summary>
    public static void MakeObscurerVisible(bool visible)
    {
        var dark = Obscurer != null ? Obscurer.Get<Image>() : null;
        if (dark == null) return;
        dark.Alpha = visible ? 1 : 0;
        if (!visible) return;
        dark.Object.LocalScale = new(OpenIris, OpenIris, 1);
        Tween.Scale(dark.Object, Vector3.One, FlashingLight.IsAllowed ? IrisSeconds : SlowIrisSeconds, "easeOutQuad");
    }

    public static void ScaleObject(SceneObject sceneObject, float x, float y, float z, float time) =>
        Tween.Scale(sceneObject, new(x, y, z), time);

    public static Vector3 GetCircleFadeSize(bool max)
    {
        var screen = Find.First<ResolutionHandler>();
        float radius = !max ? 0 : FullCircle * (screen != null ? screen.ResizeRatio : 1);
        return new(radius, radius, 1);
    }

    /// <summary>Makes every image on and below the object transparent, so that what moves them can go on.</summary>
    public static void HideImages(SceneObject sceneObject)
    {
        foreach (var image in sceneObject.GetAllBelow<Image>(inactive: true)) image.Color = Color.Clear;
    }

    [AtStart]
    static void Begin() => Obscurer = CircleFader = null;
}
