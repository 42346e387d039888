namespace Ostrel.Tolvane;

/// <summary>Gives the scrollbar beside it a handle of a fixed size, shortly after its view has set one.</summary>
public sealed class SetScrollbarHandleSize : OstrelComponent
{
    const float Delay = 0.05f;

    [Data] float _scrollbarHandleSize;
    Scrollbar _scrollbar;

    public void SetSize() => _scrollbar.HandleSize = _scrollbarHandleSize;

    public void ResetScrollbar()
    {
        SetSize();
        _scrollbar.Value = 1;
    }

    public void ResetScrollbarDelayed(float delay) => Later(delay, ResetScrollbar);

    protected override void CustomAwake()
    {
        _scrollbar = this.GetRequiredComponent<Scrollbar>()!;
        Later(Delay, SetSize);
    }

    protected override void Enable() => Later(Delay, SetSize);
}
