namespace Ostrel.Tolvane;

/// <summary>A flag of the whole game.</summary>
public sealed class GlobalBoolVariable : OstrelDataAsset
{
    public bool Value;

    public void SetValue(bool value) => Value = value;
}

/// <summary>A number of the whole game.</summary>
public sealed class GlobalIntVariable : OstrelDataAsset
{
    public int Value;

    public void SetValue(int value) => Value = value;
}
