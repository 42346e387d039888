namespace Ostrel.Tolvane;

/// <summary>Shows a text of the ending that an event has chosen during the run.</summary>
public class DynamicEndGameTextController : Component
{
    [Data] Label _text;
    public DynamicEndGameText? DynamicEndGameText;

    public void RefreshText()
    {
        if (DynamicEndGameText != null && !DynamicEndGameText.RuntimeData.RuntimeValue.IsEmpty)
        {
            _text.Text = DynamicEndGameText.RuntimeData.RuntimeValue.Text;
            return;
        }
        Log.Warning($"Runtime term is null/empty in dynamic text {Object.ObjectName}", this);
        HideText();
    }

    public void HideText() => _text.Text = "";

    protected override void Wake() => RefreshText();
}
