namespace Ostrel.MurrelKovrel;

/// <summary>Lets its box drop into place while a group fades in, and drop out of it while the group fades out.</summary>
public sealed class DropWithFade : Component
{
    [Data] CanvasGroup _group;
    [Data] float _height = 160;
    Vector3 _home;
    float _lastAlpha;

    protected override void Wake() => _home = Object.LocalPosition;

    protected override void Late()
    {
        float alpha = _group.Alpha;
        if (alpha == _lastAlpha) return;
        float way = (1 - alpha) * (1 - alpha) * (alpha > _lastAlpha ? _height : -_height);
        Object.LocalPosition = _home + new Vector3(0, way, 0);
        _lastAlpha = alpha;
    }
}
