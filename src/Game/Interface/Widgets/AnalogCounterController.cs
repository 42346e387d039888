namespace Ostrel.Tolvane;

/// <summary>A counter with one label for each of three digits.</summary>
public sealed class AnalogCounterController : Component
{
    /// <summary>Ones, tens and hundreds.</summary>
    [Data] Label _firstDigit, _secondDigit, _thirdDigit;

    public void SetCounterValue(int value)
    {
        if (value is < 0 or > 999) Log.Warning("This digit can't display values bigger than 999 or negative values correctly.", this);
        _firstDigit.Text = Texts.Number(value % 10);
        _secondDigit.Text = Texts.Number(value / 10 % 10);
        _thirdDigit.Text = Texts.Number(value % 1000 / 100);
    }
}
