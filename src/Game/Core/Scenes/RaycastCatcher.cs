namespace Ostrel.Core;

/// <summary>Covers the whole screen behind a window, and tells that window when the player clicks beside it.</summary>
public sealed class RaycastCatcher : Component, IPointerClick
{
    Image? _image;
    WindowView? _clickAwayListener;
    bool _clickAwayBlocked;

    /// <summary>Whether clicks end here at present.</summary>
    public bool IsBlockingRaycasts => Blocker.Hits;

    Image Blocker
    {
        get
        {
            if (_image == null) _image = this.GetRequiredComponent<Image>()!;
            return _image;
        }
    }

    /// <summary>Catches clicks for a window, or lets them through again.</summary>
    public void SetCatchingRaycasts(bool catchingRaycasts, WindowView? windowView)
    {
        Blocker.Hits = catchingRaycasts;
        _clickAwayListener = catchingRaycasts ? windowView : null;
    }

    /// <summary>While blocked, clicks are caught and nobody is told. The hand's gamepad input is blocked with them.</summary>
    public void SetClickawayBlocked(bool block)
    {
        _clickAwayBlocked = block;
        var hand = HandCursor.Instance;
        if (hand != null) hand.IsGamepadInputBlocked = block;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button == MouseButton.Left) SendOnClickAway();
    }

    /// <summary>What a click on the cover does.</summary>
    public void SendOnClickAway()
    {
        if (_clickAwayBlocked) return;
        if (_clickAwayListener != null) _clickAwayListener.InvokeOnClickAway();
        else Log.Warning("Raycast Catcher issued ClickAway but there was no objects listening for it.", this);
    }
}
