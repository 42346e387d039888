namespace Ostrel.Tolvane;

/// <summary>The suit on its stand. It is gone while somebody wears it.</summary>
public sealed class SuitSystemView : SystemView
{
    [Data] SuitData _suitData;

    public override bool Visible => _suitData.RuntimeData.IsActive;
    public override int SystemLevel => _suitData.SuitLevel;
    public override int MaxSystemLevel => _suitData.MaxLevel();
    public override Lamps.ELampState GetLampState => Lamps.ELampState.NONE;
}
