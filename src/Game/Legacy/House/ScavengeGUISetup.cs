/*
 * Fits the older screen to the display once, when it wakes or when Process is called before that.
 * It reads the shape, corrects the images for 5:4, switches the three sets of objects and tweens,
 * and then destroys itself.
 */
namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Switches on one of three sets of the older screen, by the screen's shape, and removes itself. The usual one is 16:9.</summary>
public sealed class ScavengeGUISetup : Component
{
    [Data] SceneObject[] _43objects = [], _nativeObjects = [], _1610objects = [];
    [Data] Component[] _43tweens = [], _nativeTweens = [], _1610tweens = [];

    bool _processed;

    public void Process()
    {
        // Guards against a second run, as both Wake and an outside caller can get here.
        if (_processed) return;
        _processed = true;
        var shape = ScreenShapes.Selected();
        // 5:4 shares the 4:3 set, so the height of its images is derived from their width: 1000
        // wide becomes 1000 / 1.25 = 800 high.
        if (shape == ScreenShape.FiveToFour)
            foreach (var box in _43objects.Where(one => one.Get<Image>() != null).Select(one => one.Get<Box>()!))
                box.Size = new(box.Width, box.Width / ScreenShapes.FiveToFour);
        // An object listed in more than one set keeps the state from the last of these three
        // calls.
        Switch(_nativeObjects, _nativeTweens, shape is ScreenShape.Wide or ScreenShape.Other);
        Switch(_1610objects, _1610tweens, shape == ScreenShape.SixteenToTen);
        Switch(_43objects, _43tweens, shape is ScreenShape.FourToThree or ScreenShape.FiveToFour);
        Destroy(this);
    }

    protected override void Wake() => Process();

    static void Switch(SceneObject[] objects, Component[] tweens, bool on)
    {
        foreach (var one in objects) one.Active = on;
        foreach (var tween in tweens) tween.SwitchedOn = on;
    }
}
