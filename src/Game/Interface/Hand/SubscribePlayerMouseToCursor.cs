namespace Ostrel.Tolvane;

/// <summary>Hands the virtual pointer to the hand.</summary>
public sealed class SubscribePlayerMouseToCursor : Component
{
    [Data] VirtualPointer _playerMouse;

    protected override void Start()
    {
        if (HandCursor.Present != null) HandCursor.Present.SubscribePlayerMouse(_playerMouse);
    }
}
