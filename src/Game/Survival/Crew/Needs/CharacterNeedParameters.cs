namespace Ostrel.Tolvane;

/// <summary>
/// One need of one member: a value from 0 to 1 and a level that follows it. Levels rise and fall at thresholds of their own,
/// so a value near a border does not flip between two. Authored needs never change, only their copies do.
/// </summary>
public class CharacterNeedParameters
{
    /// <summary>Saved as these numbers.</summary>
    public enum ECharacterNeedStatus
    {
        MIN = 0,
        LOW = 1,
        NORMAL = 2,
        HIGH = 3,
        MAX = 4,
    }

    public const string IMMUTABILITY_VIOLATION_ERROR_TEXT = "Attempting to change an immutable instance of CharacterNeedParameters.";

    [Data] bool _isMutable;
    [Data] CharacterNeed _need;
    [Data] ECharacterNeedStatus _needStatus = ECharacterNeedStatus.NORMAL;
    [Data] float _value = 0.5f;
    [Data] float _lowValueThreshold = 0.25f;
    [Data] float _highValueThreshold = 0.75f;
    [Data] float _riseToNormalValueThreshold = 0.5f;
    [Data] float _riseToLowValueThreshold = 0.25f;
    [Data] float _fallToNormalValueThreshold = 0.5f;
    [Data] float _fallToHighValueThreshold = 0.75f;
    [Data] float _dailyValueChange;
    [Data] bool _minValueStatusIrreversible;
    [Data] bool _maxValueStatusIrreversible;
    [Data] CharacterStatus? _maxValueStatus;
    [Data] CharacterStatus? _highValueStatus;
    [Data] CharacterStatus? _lowValueStatus;
    [Data] CharacterStatus? _minValueStatus;
    [Data] bool _keepPrevStatusOnEnterMin;
    [Data] bool _keepPrevStatusOnEnterMax;
    CharacterStatus? _cachedStatus;

    public CharacterNeed Need => _need;

    /// <summary>Setting it moves the level along.</summary>
    public float Value
    {
        get => _value;
        set
        {
            Change(ref _value, value < 0 || IsAbout(value, 0) ? 0 : value > 1 || IsAbout(value, 1) ? 1 : value);
            UpdateLevel();
        }
    }

    public float LowValueThreshold { get => _lowValueThreshold; set => Change(ref _lowValueThreshold, value); }
    public float HighValueThreshold { get => _highValueThreshold; set => Change(ref _highValueThreshold, value); }
    public float RiseToNormalValueThreshold { get => _riseToNormalValueThreshold; set => Change(ref _riseToNormalValueThreshold, value); }
    public float RiseToLowValueThreshold { get => _riseToLowValueThreshold; set => Change(ref _riseToLowValueThreshold, value); }
    public float FallToNormalValueThreshold { get => _fallToNormalValueThreshold; set => Change(ref _fallToNormalValueThreshold, value); }
    public float FallToHighValueThreshold { get => _fallToHighValueThreshold; set => Change(ref _fallToHighValueThreshold, value); }
    public float DailyValueChange { get => _dailyValueChange; set => Change(ref _dailyValueChange, value); }
    public CharacterStatus? MaxValueStatus { get => _maxValueStatus; set => Change(ref _maxValueStatus, value); }
    public CharacterStatus? HighValueStatus { get => _highValueStatus; set => Change(ref _highValueStatus, value); }
    public CharacterStatus? LowValueStatus { get => _lowValueStatus; set => Change(ref _lowValueStatus, value); }
    public CharacterStatus? MinValueStatus { get => _minValueStatus; set => Change(ref _minValueStatus, value); }
    public bool KeepPrevStatusOnEnterMin => _keepPrevStatusOnEnterMin;
    public bool KeepPrevStatusOnEnterMax => _keepPrevStatusOnEnterMax;

    /// <summary>The status that stayed with the member when the need reached an end.</summary>
    public CharacterStatus? CachedStatus { get => _cachedStatus; set => _cachedStatus = value; }

    public ECharacterNeedStatus GetNeedStatus() => _needStatus;

    /// <summary>Stores the level as it was saved, whatever the value says.</summary>
    public void SetNeedStatus(ECharacterNeedStatus level) => _needStatus = level;

    /// <summary>What a member has while the need is at a level; nothing at NORMAL.</summary>
    public CharacterStatus? GetCharacterStatusForNeedStatus(ECharacterNeedStatus level) => level switch
    {
        ECharacterNeedStatus.MIN => _minValueStatus,
        ECharacterNeedStatus.LOW => _lowValueStatus,
        ECharacterNeedStatus.HIGH => _highValueStatus,
        ECharacterNeedStatus.MAX => _maxValueStatus,
        _ => null,
    };

    public CharacterStatus? GetCurrentCharacterStatusForNeedStatus() => GetCharacterStatusForNeedStatus(_needStatus);

    public List<ECharacterNeedStatus> GetCharacterNeedStatusesPreventingReturningFromExpedition()
    {
        List<ECharacterNeedStatus> levels = [];
        foreach (var level in (ReadOnlySpan<ECharacterNeedStatus>)
            [ECharacterNeedStatus.MAX, ECharacterNeedStatus.HIGH, ECharacterNeedStatus.LOW, ECharacterNeedStatus.MIN])
        {
            var status = GetCharacterStatusForNeedStatus(level);
            if (status != null && status.PreventsReturnFromExpedition) levels.Add(level);
        }
        return levels;
    }

    /// <summary>False when the need has just reached an end that leaves the status of the level before it with the member.</summary>
    public bool AllowStatusRemoval(ECharacterNeedStatus previous) =>
        previous == _needStatus
        || !(_needStatus == ECharacterNeedStatus.MAX && _keepPrevStatusOnEnterMax
            || _needStatus == ECharacterNeedStatus.MIN && _keepPrevStatusOnEnterMin);

    /// <summary>The kept status is not saved. At an end that keeps one, it is the status of another level that the member holds.</summary>
    internal void FindCachedStatus(List<CharacterStatus> held) => _cachedStatus = AllowStatusRemoval(ECharacterNeedStatus.NORMAL)
        ? null
        : held.Find(status => status != GetCurrentCharacterStatusForNeedStatus()
            && (status == _lowValueStatus || status == _highValueStatus || status == _minValueStatus || status == _maxValueStatus));

    public CharacterNeedParameters GetMutableCopy()
    {
        var copy = (CharacterNeedParameters)MemberwiseClone();
        copy._isMutable = true;
        copy._cachedStatus = null;
        return copy;
    }

    /// <summary>Whoever is given nothing against it dies.</summary>
    public bool Kills => _minValueStatus != null && _minValueStatus.IsDead;

    /// <summary>Whoever is given nothing against it today dies of it this evening.</summary>
    public bool IsLastEvening => Kills && EveningsLeft(most: 1) == 0;

    /// <summary>How many evenings may pass before the one that brings the need to its end; 0 when that is tonight.</summary>
    /// <param name="most">No further evening is looked at.</param>
    public int EveningsLeft(int most)
    {
        // Graphs ask all the time, so this lives through the evenings itself instead of making a copy for it, and goes back.
        var (value, level) = (_value, _needStatus);
        int evening = 0;
        for (; evening < most; evening++)
        {
            Value += _dailyValueChange;
            if (_needStatus == ECharacterNeedStatus.MIN) break;
        }
        (_value, _needStatus) = (value, level);
        return evening;
    }

    public void CheckRiseToMaxStatus() => Enter(ECharacterNeedStatus.MAX, IsAbout(_value, 1));
    public void CheckRiseToHighStatus() => Enter(ECharacterNeedStatus.HIGH, _value < 1 && _value >= _highValueThreshold);
    public void CheckRiseToNormalStatus() =>
        Enter(ECharacterNeedStatus.NORMAL, _value >= _riseToNormalValueThreshold && _value < _highValueThreshold);
    public void CheckRiseToLowStatus() =>
        Enter(ECharacterNeedStatus.LOW, _value >= _riseToLowValueThreshold && _value < _riseToNormalValueThreshold);
    public void CheckFallToHighStatus() =>
        Enter(ECharacterNeedStatus.HIGH, _value <= _fallToHighValueThreshold && _value > _fallToNormalValueThreshold);
    public void CheckFallToNormalStatus() =>
        Enter(ECharacterNeedStatus.NORMAL, _value <= _fallToNormalValueThreshold && _value > _lowValueThreshold);
    public void CheckFallToLowStatus() => Enter(ECharacterNeedStatus.LOW, _value > 0 && _value <= _lowValueThreshold);
    public void CheckFallToMinStatus() => Enter(ECharacterNeedStatus.MIN, IsAbout(_value, 0));

    /// <summary>Unless another level is written, it follows from the value.</summary>
    internal void CompleteLevel()
    {
        if (_needStatus == ECharacterNeedStatus.NORMAL) UpdateLevel();
    }

    internal void Check(Report report)
    {
        if (_lowValueThreshold > _riseToNormalValueThreshold || _riseToNormalValueThreshold > _highValueThreshold)
            report.Fault("The thresholds must not fall from low over rise-to-normal to high.", nameof(_riseToNormalValueThreshold));
        if (_riseToLowValueThreshold > _riseToNormalValueThreshold)
            report.Fault("Rising, LOW must begin before NORMAL.", nameof(_riseToLowValueThreshold));
        if (_fallToNormalValueThreshold > _fallToHighValueThreshold)
            report.Fault("Falling, HIGH must begin before NORMAL.", nameof(_fallToHighValueThreshold));

        var start = GetMutableCopy();
        start.Value = _value;
        if (start._needStatus != _needStatus)
            report.Fault($"A value of {Texts.Number(_value)} cannot be {_needStatus}, it is {start._needStatus}.", nameof(_value));
    }

    void Enter(ECharacterNeedStatus level, bool reached)
    {
        if (reached) _needStatus = level;
    }

    void UpdateLevel()
    {
        switch (_needStatus)
        {
            case ECharacterNeedStatus.MIN when !_minValueStatusIrreversible:
                CheckRiseToMaxStatus();
                CheckRiseToHighStatus();
                CheckRiseToNormalStatus();
                CheckRiseToLowStatus();
                break;
            case ECharacterNeedStatus.LOW:
                CheckRiseToMaxStatus();
                CheckRiseToHighStatus();
                CheckRiseToNormalStatus();
                CheckFallToMinStatus();
                break;
            case ECharacterNeedStatus.NORMAL:
                CheckRiseToMaxStatus();
                CheckRiseToHighStatus();
                CheckFallToLowStatus();
                CheckFallToMinStatus();
                break;
            case ECharacterNeedStatus.HIGH:
                CheckRiseToMaxStatus();
                CheckFallToNormalStatus();
                CheckFallToLowStatus();
                CheckFallToMinStatus();
                break;
            case ECharacterNeedStatus.MAX when !_maxValueStatusIrreversible:
                CheckFallToHighStatus();
                CheckFallToNormalStatus();
                CheckFallToLowStatus();
                CheckFallToMinStatus();
                break;
        }
    }

    void Change<T>(ref T field, T value)
    {
        if (!_isMutable) throw new FieldAccessException(IMMUTABILITY_VIOLATION_ERROR_TEXT);
        field = value;
    }

    /// <summary>Equal but for what single precision loses.</summary>
    static bool IsAbout(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(0.000001f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);
}
