namespace Ostrel.MurrelKovrel;

/// <summary>
/// How a member is, in the few words that fit below a portrait. Whoever is away or lost is only that. For all others stands first what
/// kills whoever is given nothing against it, then whatever else is the matter: no status can hide a need.
/// </summary>
public sealed class MemberRemark : Component
{
    [Data] Label _text;

    /// <summary>Letters and lines shrink until everything fits, and letters are never lower than this.</summary>
    [Data] float _small;
    [Data] LocalizedText _lost, _visiting, _well;

    /// <summary>While it is set, whoever is not in the game is with relatives. Otherwise they have never come down.</summary>
    [Data] GlobalBoolVariable _othersVisit;

    /// <summary>With everything that is the matter in the place of {0}.</summary>
    [Data] LocalizedText _ailing;

    /// <summary>Out, with the last day on which they are due in the place of {0}.</summary>
    [Data] LocalizedText _due;

    /// <summary>On duty, with the day on which that ends.</summary>
    [Data] LocalizedText _onDutyUntil;

    /// <summary>Each ends the duty of the member it is about, on the evening before that day.</summary>
    [Data] ReportEvent[] _endsOfDuty = [];

    float _usual, _usualSpacing;

    public void Tell(Character member)
    {
        if (_usual == 0) (_usual, _usualSpacing) = (_text.Size, _text.LineSpacing);
        _text.Text = Describe(member);
        Write(_usual);
        while (_text.PreferredHeight > _text.Box.Height && _text.Size > _small) Write(_text.Size - 2);

        // Lines move together only as far as they have to.
        _text.LineSpacing = MathF.Min(_usualSpacing, _text.Box.Height / _text.Lines.Count);

        void Write(float size) => (_text.Size, _text.LineSpacing) = (size, _usualSpacing * size / _usual);
    }

    /// <summary>Dead, given up, or never come down.</summary>
    public bool IsLost(Character member) => IsInGame(member) ? !member.RuntimeData.IsAlive() : !_othersVisit.Value;

    static bool IsInGame(Character member) => CharacterManager.Instance!.GetCharacterList().CharactersInGame.Contains(member);

    string Describe(Character member)
    {
        var state = member.RuntimeData;
        if (!IsInGame(member)) return (_othersVisit.Value ? _visiting : _lost).Text;
        var away = state.CurrentStatuses.Where(status => !status.AllowsRationing && !state.IsOvertaken(status)).MaxBy(status => status.IsDead);
        if (away != null && !away.IsDead)
        {
            if (ExpeditionManager.Instance!.DueBy(member) is { } day) return _due.Format(day);
            if (OffDuty(member) is { } morning) return _onDutyUntil.Format(morning);
        }
        if (away != null) return away.Remark.Text;

        string[] lines = [.. state.CurrentStatuses
            .Where(status => !status.Remark.IsEmpty && !state.IsOvertaken(status))
            .OrderBy(Urgency).ThenBy(PlaceWithTheMember).GroupBy(status => Urgency(status) < state.CurrentNeeds.Count)
            .Select(line => string.Join(", ", line.Select(status => status.Remark.Text).Distinct()))];
        return lines.Length == 0 ? _well.Text : _ailing.Format(string.Join('\n', lines));

        int Urgency(CharacterStatus status)
        {
            int need = state.CurrentNeeds.FindIndex(need => need.Kills && need.LowValueStatus == status);
            return need < 0 ? state.CurrentNeeds.Count : need;
        }

        int PlaceWithTheMember(CharacterStatus status) =>
            Array.FindIndex(member.StaticData.StatusBehaviours, behaviour => behaviour.Status == status);
    }

    /// <summary>None for whoever is not on duty, or for as long as it takes.</summary>
    int? OffDuty(Character member) => _endsOfDuty.Min(end => SchedulerManager.Instance!.Scheduler.DaysUntil(end, member))
        is { } days ? EndOfDayManager.Instance!.AcutalDay + days + 1 : null;
}
