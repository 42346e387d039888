/*
 * Keeps a list of the looks below its object and activates those whose id equals the one in the
 * data's runtime state. Waking collects the list, applies the data once and then joins the
 * VisualsManager, which refreshes, hides or resets the registered groups. Resetting writes only
 * the data and hiding touches only the objects, so the two agree again at the next refresh.
 */
namespace Ostrel.Tolvane;

/// <summary>A group of looks: of all <see cref="Visual"/>s below it, only those that its data name are active.</summary>
public class VisualsController : Component
{
    [Data] VisualsData? _visualsData;
    [Data] bool _isAffectedByVisualsReset;
    List<Visual> _visuals = [];
    VisualsManager? _manager;

    public VisualsData? VisualsData => _visualsData;

    /// <summary>
    /// Inactive objects count too, since a look that is switched off must still be found to be
    /// switched on again.
    /// </summary>
    public void GetVisualsList() => _visuals = Object.GetAllBelow<Visual>(inactive: true);

    public virtual void RefreshVisualsState()
    {
        if (_visualsData == null) return;
        for (int i = 0; i < _visuals.Count; i++) _visuals[i].Object.Active = ShouldVisualBeShown(i);
    }

    /// <summary>
    /// Needs data and an index within the collected list. While no look is chosen, the answer is
    /// false.
    /// </summary>
    public bool ShouldVisualBeShown(int index)
    {
        var chosen = _visualsData!.RuntimeData.VisualToDisplay;
        return chosen != null && chosen.Equals(_visuals[index].Id);
    }

    public bool IsVisualActive() => _visuals.Exists(visual => visual.Object.Active);

    public void ResetVisualsData()
    {
        if (_isAffectedByVisualsReset && _visualsData != null) _visualsData.ResetToInitialState();
    }

    public void HideVisuals()
    {
        foreach (var visual in _visuals) visual.Object.Active = false;
    }

    protected override void Wake()
    {
        GetVisualsList();
        RefreshVisualsState();
        // Kept for TearDown, which can then leave without asking Instance, whose getter may search
        // the scenes and log a warning.
        _manager = VisualsManager.Instance;
        if (_manager != null) _manager.RegisterVisualsController(this);
    }

    protected override void TearDown()
    {
        if (_manager != null) _manager.UnregisterVisualsController(this);
    }

    protected override void Check(Report report)
    {
        if (Object.Parent != null && Object.Parent.GetAbove<VisualsController>() != null)
            report.Fault("This group lies below another VisualsController, which would switch its looks too.");
    }
}
