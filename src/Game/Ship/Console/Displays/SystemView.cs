/*
 * Shows a system's level and lamp from the properties that its subclasses derive from their data.
 * Waking subscribes two separate paths and then runs both once: the end of the day refreshes the
 * level objects, and the lamp list refreshes the light. TearDown takes both registrations back.
 */
namespace Ostrel.Tolvane;

/// <summary>One of the ship's systems in the cabin: an object for each of its levels, and a lamp.</summary>
public abstract partial class SystemView : DisplayView
{
    /// <summary>From the first level on.</summary>
    [Data] SceneObject[] _levels = [];

    /// <summary>Only the present level's object shows, instead of all up to it.</summary>
    [Data] bool _disableOtherLevelsObjects;
    [Data] EndOfDayListenerList _endOfDayListenerList;
    /// <summary>
    /// Without this list the lamp is set on waking, and afterwards only when something calls
    /// UpdateSystemLights.
    /// </summary>
    [Data] ComputerLampsListenerList? _computerLampsListenerList;
    [Data] Lamps _lamps = new();

    public abstract bool Visible { get; }
    public abstract int SystemLevel { get; }
    public abstract int MaxSystemLevel { get; }
    public abstract Lamps.ELampState GetLampState { get; }

    public void Refresh()
    {
        // Levels count from 1, the array from 0, and it needs an entry for each level up to the
        // highest. At level 2 of 3 the first two objects show, or only the second when the others
        // are disabled; at level 0 none does.
        for (int level = 1; level <= MaxSystemLevel; level++)
            _levels[level - 1].Active = Visible && (_disableOtherLevelsObjects ? level == SystemLevel : level <= SystemLevel);
    }

    public void RefreshVisiblity() => Refresh();
    public void UpdateSystemLights() => _lamps.SetLampBasedOnState(GetLampState);

    protected override void Wake()
    {
        _endOfDayListenerList.RegisterOnEndOfDay(RefreshVisiblity, EndOfDayListenerList.VISUALS_LAYER, EndOfDayOrders.Visuals.Systems, this,
            true);
        if (_computerLampsListenerList != null) _computerLampsListenerList.RegisterOnLampsUpdate(UpdateSystemLights);
        Refresh();
        UpdateSystemLights();
    }

    protected override void TearDown()
    {
        _endOfDayListenerList.UnregisterOnEndOfDay(RefreshVisiblity, EndOfDayListenerList.VISUALS_LAYER);
        if (_computerLampsListenerList != null) _computerLampsListenerList.UnregisterOnLampsUpdate(UpdateSystemLights);
    }

    protected override void Check(Report report)
    {
        _lamps.Check(report);
        if (_levels.Length != MaxSystemLevel)
            report.Fault($"The system has {MaxSystemLevel} levels, and there are objects for {_levels.Length}.", nameof(_levels));
    }
}
