namespace Ostrel.Legacy;

/// <summary>How many of one medal have been earned, and how many there are.</summary>
[Dormant]
public sealed class MedalCounterController : Component
{
    public Medal? _medal;
    [Data] Label _currentAmount, _maxAmount;
    [Data] Image _medalImage;

    protected override void Start()
    {
        _medalImage.ShowOrHide(_medal!.MenuIconNormal);
        _currentAmount.Text = Texts.Number(MissionManager.Instance!.GetNumberOfMedal(_medal));
        _maxAmount.Text = "/" + Texts.Number(MissionManager.Instance.GetTotalMedalCount(_medal));
    }
}

/// <summary>Makes a counter for each medal of the game.</summary>
[Dormant]
public sealed class MedalCounters : Component
{
    [Data] MedalCounterController _counter;

    protected override void Wake()
    {
        foreach (var medal in Assets.All<Medal>()) Copy(_counter, Object)._medal = medal;
    }
}
