namespace Ostrel.Core;

/// <summary>Writes several texts on the label beside it, each on a line of its own.</summary>
public sealed class LocalizeMultiTexts : Component
{
    public LocalizedText[] content = [];
    Label label = null!;

    protected override void Wake() => label = this.GetRequiredComponent<Label>()!;

    protected override void Enable() => label.Text = string.Concat(content.Select(text => text.Text + "\n"));
}
