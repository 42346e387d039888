using System.Globalization;

namespace Ostrel.Core;

/// <summary>Writes a counter on the label beside it: that of a variable, else one of those over all runs.</summary>
public sealed class GetStatValue : Component
{
    public string key = "";
    public GlobalIntVariable? variable;

    /// <summary>Follows the number, as in "3/10".</summary>
    public string outOfNumber = "";

    protected override void Start()
    {
        int value = variable != null ? variable.Value : StatsManager.Instance!.GetGlobalData(key);
        this.GetRequiredComponent<Label>()!.Text = value.ToString(CultureInfo.InvariantCulture) + outOfNumber;
    }
}
