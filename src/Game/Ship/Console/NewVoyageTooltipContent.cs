namespace Ostrel.Tolvane;

/// <summary>What a button that begins a new voyage says while there is an earlier one to go back to, whose place it takes.</summary>
public sealed class NewVoyageTooltipContent : TextTooltipContent
{
    [Data] ConsoleLauncher _launcher;

    public override bool IsValid() => base.IsValid() && _launcher.CanContinue;
}
