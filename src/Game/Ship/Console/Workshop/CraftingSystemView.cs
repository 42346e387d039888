namespace Ostrel.Tolvane;

/// <summary>The workshop in the cabin: red while it cannot be used, yellow while it is idle, green when it has work.</summary>
public sealed class CraftingSystemView : SystemView
{
    [Data] CraftingData _craftingData;

    public override bool Visible => true;
    public override int SystemLevel => _craftingData.SystemLevel;
    public override int MaxSystemLevel => _craftingData.MaxLevel();

    public override Lamps.ELampState GetLampState => _craftingData.RuntimeData switch
    {
        var state when !state.IsActive || IsGameEnding => Lamps.ELampState.RED,
        { IsPlanned: true } or { IsOngoing: true } => Lamps.ELampState.GREEN,
        { IsFocusedByDesign: true } => Lamps.ELampState.YELLOW_BLINKING,
        _ => Lamps.ELampState.YELLOW,
    };
}
