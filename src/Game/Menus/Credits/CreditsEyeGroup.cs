namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Whose eyes: the father's or the mother's.</summary>
public enum EEyesType { NONE = 0, ORVIN = 1, TAMSELA = 2 }

/// <summary>A part of the blind in which one pair of eyes appears, each time somewhere else.</summary>
public sealed class CreditsEyeGroup : Component
{
    public EEyesType GroupEyesType;

    [Data] CreditsEyesController _orvinEyesController, _tamselaEyesController;
    [Data] Box _rectTransform;

    /// <summary>From one slat to the next, counted from the area's lower edge; 0 lets the eyes appear at any height.</summary>
    [Data] float _slatHeight;

    Vector2[]? _corners;

    public void Initialize()
    {
        var (min, max) = (_rectTransform.Area.Min, _rectTransform.Area.Max);
        _corners ??= [min, new(min.X, max.Y), max, new(max.X, min.Y)];
    }

    public Vector2 GetRandomPointInRect(Vector2[] corners)
    {
        float x = Dice.Looks.Float(corners[0].X, corners[2].X), up = Dice.Looks.Float(0, corners[2].Y - corners[0].Y);
        return new(x, corners[0].Y + (_slatHeight > 0 ? MathF.Floor(up / _slatHeight) * _slatHeight : up));
    }

    public CreditsEyesController? StartAnimationAtRandomPointAndReturnInstance()
    {
        if (GroupEyesType == EEyesType.NONE) return null;
        var eyes = GroupEyesType == EEyesType.ORVIN ? _orvinEyesController : _tamselaEyesController;
        eyes.RectTransform.AnchoredPosition = GetRandomPointInRect(_corners!);
        eyes.ShowAnimation();
        return eyes;
    }
}
