namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>What a face says.</summary>
public enum Expression { Calm, Calling, Alarmed, Glad }

/// <summary>
/// Lays the faces that the shelter shows on the head beside it, whose shape has its eyes at the origin and is as large as the drawings.
/// Clips choose with <c>expression</c> and <c>blinks</c>.
/// </summary>
public sealed class DrawnFace : Component
{
    [Data] Sprite? _calm, _calling, _alarmed, _glad, _eyelids;

    Material? _skin;
    Expression _expression;
    bool _blinks;

    public Expression Expression
    {
        get => _expression;
        set
        {
            if (_expression == value) return;
            _expression = value;
            Lay("_Front", Drawing);
        }
    }

    /// <summary>The eyes are shut.</summary>
    public bool Blinks
    {
        get => _blinks;
        set
        {
            if (_blinks == value) return;
            _blinks = value;
            Lay("_Over", value ? _eyelids : null);
        }
    }

    Sprite? Drawing => _expression switch
    {
        Expression.Calling => _calling,
        Expression.Alarmed => _alarmed,
        Expression.Glad => _glad,
        _ => _calm,
    };

    protected override void Wake()
    {
        _skin = Object.Get<MeshRenderer>()!.Material;
        // Each is painted at its first use, and no face may be missing when it changes.
        foreach (var drawing in new[] { _calling, _alarmed, _glad, _eyelids, _calm }) Lay("_Front", drawing);
        Lay("_Front", Drawing);
        Lay("_Over", _blinks ? _eyelids : null);
    }

    protected override void Check(Report report)
    {
        var head = Object.Get<MeshRenderer>();
        if (head == null || head.SharedMaterial == null || head.SharedMaterial.ShaderName != "drawn")
            report.Fault("It lies beside a MeshRenderer whose first material has the shader \"drawn\".");
    }

    void Lay(string side, Sprite? drawing)
    {
        if (_skin == null) return;
        var size = drawing == null ? Vector2.One : drawing.Size / Sprite.UnitsPerWorldUnit;
        _skin.Set(side, drawing, Vector2.One / size, drawing == null ? default : drawing.Pivot);
    }
}
