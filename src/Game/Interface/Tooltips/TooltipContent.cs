namespace Ostrel.Tolvane;

/// <summary>What a tooltip is about. It stands beside its <see cref="TooltipController"/>.</summary>
public abstract class TooltipContent : Component
{
    /// <summary>There is something to say now.</summary>
    public abstract bool IsValid();
}

/// <summary>One text.</summary>
public class TextTooltipContent : TooltipContent
{
    [Data] LocalizedText _textTerm;
    [Data] TooltipTerm? _additionalTooltipContent;

    public LocalizedText TextTerm { get => _textTerm; set => _textTerm = value; }
    public TooltipTerm? TTerm => _additionalTooltipContent;

    public override bool IsValid() => !_textTerm.IsEmpty;
}

/// <summary>One text for a control that can be used, and one that says why it cannot. It needs both.</summary>
public class UIButtonTooltipContent : TooltipContent
{
    [Data] LocalizedText _activeButtonTerm, _inactiveButtonTerm;
    [Data] TooltipTerm? _additionalTooltipContent;

    public LocalizedText ActiveButtonTerm => _activeButtonTerm;
    public LocalizedText InactiveButtonTerm => _inactiveButtonTerm;
    public TooltipTerm? ButtonUITooltipTerm => _additionalTooltipContent;

    /// <summary>What is said of a control that can be used, or cannot.</summary>
    public virtual string Say(bool usable) => (usable ? _activeButtonTerm : _inactiveButtonTerm).Text;

    public override bool IsValid() => !_activeButtonTerm.IsEmpty && !_inactiveButtonTerm.IsEmpty;
}
