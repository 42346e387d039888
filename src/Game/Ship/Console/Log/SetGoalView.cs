namespace Ostrel.Tolvane;

/// <summary>One goal in the log, with a box that is ticked or crossed out.</summary>
public sealed class SetGoalView : Component
{
    public enum EGoalStatus { FINISHED = 0, IN_PROGRESS = 1, FAILED = 2 }

    /// <summary>The box. It loses its tint when the goal is settled.</summary>
    [Data] Image _imgae;
    [Data] Label _text;

    /// <summary>What an open goal takes.</summary>
    [Data] Label _how;
    [Data] SceneObject _done, _fail;

    public void SetGoalViewData(EGoalStatus status, string goalName, string description)
    {
        (_done.Active, _fail.Active) = (status == EGoalStatus.FINISHED, status == EGoalStatus.FAILED);
        if (status != EGoalStatus.IN_PROGRESS) _imgae.Color = Color.White;
        _text.Text = goalName;
        _how.Object.Active = status == EGoalStatus.IN_PROGRESS && description.Length > 0;
        _how.Text = description;
    }
}
