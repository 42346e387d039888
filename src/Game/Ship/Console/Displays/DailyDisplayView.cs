namespace Ostrel.Tolvane;

/// <summary>A display whose lamp tells how far the day has come. It looks again whenever a window closes, and every evening.</summary>
public abstract class DailyDisplayView : DisplayView
{
    [Data] protected SurvivalData _survivalData;
    [Data] SystemView.Lamps _lamps = new();
    [Data] ComputerLampsListenerList _computerLampsListenerList;

    protected abstract SystemView.Lamps.ELampState WantedLampState { get; }

    public void UpdateLampColor() => _lamps.SetLampBasedOnState(WantedLampState);

    protected override void Wake()
    {
        _computerLampsListenerList.RegisterOnLampsUpdate(UpdateLampColor);
        UpdateLampColor();
    }

    protected override void TearDown() => _computerLampsListenerList.UnregisterOnLampsUpdate(UpdateLampColor);

    protected override void Check(Report report) => _lamps.Check(report);
}
