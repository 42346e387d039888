namespace Ostrel.Tolvane;

/// <summary>The airlock: red while nobody can go out, yellow while somebody could, green when somebody does.</summary>
public sealed class ExpeditionSystemView : SystemView
{
    [Data] ExpeditionData _expeditionData;

    public override bool Visible => true;
    public override int SystemLevel => _expeditionData.SystemLevel;
    public override int MaxSystemLevel => _expeditionData.MaxLevel();

    public override Lamps.ELampState GetLampState
    {
        get
        {
            var trip = _expeditionData.RuntimeData;
            if (!trip.IsActive || trip.CurrentPlanetDeck == null || IsGameEnding) return Lamps.ELampState.RED;
            if (trip.IsPlanned || trip.IsOngoing) return Lamps.ELampState.GREEN;
            return trip.IsFocusedByDesign ? Lamps.ELampState.YELLOW_BLINKING : Lamps.ELampState.YELLOW;
        }
    }
}
