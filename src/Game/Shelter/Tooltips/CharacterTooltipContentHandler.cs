namespace Ostrel.Tolvane;

/// <summary>Writes a member's name and, below an empty line, their visible statuses in colour.</summary>
public class CharacterTooltipContentHandler : TooltipContentHandler
{
    [Data] Label? _text;

    /// <summary>Their texts are colours, so that each language can choose its own.</summary>
    [Data] LocalizedText _positiveColor, _negativeColor, _warningColor;

    /// <summary>Of a member with the dead status nothing else is told.</summary>
    [Data] bool _specialHandlingOfDeadCharacterStatus = true;
    [Data] bool _useFullCharacterName = true;
    [Data] CharacterStatus? _deadCharacterStatus;

    /// <summary>Says of each status what comes of it and what helps.</summary>
    [Data] bool _describes;

    public override bool Fills(TooltipContent content) => content is CharacterTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not CharacterTooltipContent about || _text == null) return;
        var member = about.Character;
        if (member == null) return;

        string name = _useFullCharacterName ? member.StaticData.FullName : member.StaticData.Name.Text;
        Write(_text, string.Join(Environment.NewLine, [name, "", .. StatusLines(member)]));
    }

    List<string> StatusLines(Character about)
    {
        var member = about.RuntimeData;
        if (_specialHandlingOfDeadCharacterStatus && _deadCharacterStatus != null && member.HasStatus(_deadCharacterStatus.Id))
            return [Coloured(_deadCharacterStatus, _negativeColor)];
        var statuses = member.CurrentStatuses.FindAll(status => status.IsVisibleInUI && !member.IsOvertaken(status));
        return _describes
            ? [.. statuses.SelectMany(status => (string[])[Line(status), status.DescribeFor(about)])]
            : statuses.ConvertAll(Line);
    }

    string Line(CharacterStatus status) => (status.IsPositive, status.IsNegative) switch
    {
        (true, true) => Coloured(status, _warningColor),
        (true, false) => Coloured(status, _positiveColor),
        (false, true) => Coloured(status, _negativeColor),
        _ => status.Name.Text,
    };

    static string Coloured(CharacterStatus status, LocalizedText color) => $"<color={color.Text}>{status.Name.Text}</color>";
}
