namespace Ostrel.MurrelKovrel;

/// <summary>
/// Writes a text that takes more lines than the label's box has room for in narrower letters of the same height. Any other text stays as it
/// is. Stands behind the label and its Localise.
/// </summary>
public sealed class NarrowLetters : Widget
{
    const float Narrower = 0.02f, Narrowest = 0.5f;

    Label _label;
    float _width;
    string? _fitted;

    protected override void Wake() => (_label, _width) = (this.GetRequiredComponent<Label>()!, Box.Width);

    protected override void Enable() => Fit();

    protected override void Late() => Fit();

    void Fit()
    {
        if (_label.Text == _fitted) return;
        _fitted = _label.Text;
        int room = (int)(Box.Height / _label.LineHeight);
        float share = 1;
        while (share > Narrowest && _label.LinesOf(_fitted, _label.Size, _width / share) > room) share -= Narrower;
        (Box.Width, Object.LocalScale) = (_width / share, new(share, 1, 1));
    }
}
