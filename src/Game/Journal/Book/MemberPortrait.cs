namespace Ostrel.MurrelKovrel;

/// <summary>Shows a member's face and name at the head of their column, how they are, and the mark for their case.</summary>
public sealed class MemberPortrait : Component
{
    [Data] Character? _character;
    [Data] Image _face;
    [Data] Label _name;
    [Data] MemberRemark _remark;
    [Data] AbsenceMark _mark;

    protected override void Enable()
    {
        if (_character == null) return;
        _face.Sprite = _character.StaticData.Icons.JournalIcon;
        _name.Text = _character.StaticData.Name.Text;
        _remark.Tell(_character);
        _mark.Choose(_remark.IsLost(_character));
    }
}
