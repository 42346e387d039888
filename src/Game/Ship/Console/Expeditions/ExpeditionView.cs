namespace Ostrel.Tolvane;

/// <summary>
/// The window in which the day's expedition is planned. Whatever is chosen is reserved at once; closing the window before the last
/// step has been accepted gives it all back.
/// </summary>
public class ExpeditionView : WindowView
{
    /// <summary>Time to see the finished postcard.</summary>
    const float CloseDelay = 0.8f;

    [Data] ExpeditionData _expeditionData;
    [Data] DamagedExpeditionPanelController _damagedPanel;
    [Data] RepairedExpeditionPanelController _repairedPanel;
    [Data] SceneObject _redLightExpedition, _greenLightExpedition, _yellowLightExpedition;

    /// <summary>The note on the console.</summary>
    [Data] SceneObject? _expeditionPaper;

    Routine? _closing;

    ExpeditionRuntimeData State => _expeditionData.RuntimeData;

    public void OnAcceptButtonPressed()
    {
        if (!State.IsActive) Hide(true);
        else if (_repairedPanel.CanShowNextPanel) _repairedPanel.ShowNextPanel();
        else
        {
            State.IsPlanned = true;
            _repairedPanel.PrintLastSummary();
            _closing ??= Run(CloseSoon());
            ShowLights();
        }
    }

    /// <summary>A plan that has been taken apart again since it was accepted is dropped.</summary>
    public void CloseWindow()
    {
        PrepareWindowClose();
        Hide(true);
    }

    public void OnCloseWindowButtonPressed() => CloseWindow();

    /// <summary>Drops the plan, unless it is complete and accepted.</summary>
    public void PrepareWindowClose()
    {
        var plan = State.PlannedExpeditionData;
        if (State.IsOngoing || State.IsPlanned && plan.ExpeditionCharacter != null && plan.ChosenDestination != null) return;
        // The panels give back what the plan lists, so they come first.
        _repairedPanel.ResetPanel();
        (plan.ExpeditionCharacter, plan.ChosenDestination) = (null, null);
        plan.ExpeditionItems.Clear();
        State.IsPlanned = false;
        ShowLights();
    }

    /// <summary>Every evening, when the plan has left or has been dropped. A broken airlock is mended now.</summary>
    public void ResetView()
    {
        if (State.IsActive) _repairedPanel.ResetPanel();
        else if (State.ShouldReactivate) _damagedPanel.RepairExpedition();
        ShowLights();
    }

    /// <summary>The expedition is over.</summary>
    public void HideExpeditionPaper() => ShowLights();

    protected override void OnShow()
    {
        bool works = State.IsActive || State.IsRepaired;
        if (works) _repairedPanel.Initialize();
        else _damagedPanel.Initialize();
        (_repairedPanel.Object.Active, _damagedPanel.Object.Active) = (works, !works);
        ShowLights();
    }

    protected override void OnHide()
    {
        _closing?.Stop();
        _closing = null;
    }

    protected override void OnClickAway() => CloseWindow();

    IEnumerator<Wait> CloseSoon()
    {
        yield return Wait.Seconds(CloseDelay);
        _closing = null;
        CloseWindow();
    }

    void ShowLights()
    {
        bool busy = State.IsOngoing || State.IsPlanned;
        _yellowLightExpedition.Active = State.IsOngoing;
        _greenLightExpedition.Active = busy && !State.IsOngoing;
        _redLightExpedition.Active = !busy;
        if (_expeditionPaper != null) _expeditionPaper.Active = busy;
    }
}
