namespace Ostrel.Tolvane.Scavenge;

/// <summary>One hand slot: an empty hand, or the thing that it holds.</summary>
public sealed class HandUI() : HubOwner<HandUI, HandUIEvents>(new HandUIEventsComparer())
{
    [Data] Image _image;

    Wait _perWeightDelay = Wait.Frame, _pickUpDelay = Wait.Frame;
    Routine? _filling;

    public Image Image => _image;

    public void Init(float delayPerWeight, float pickUpDelay) =>
        (_perWeightDelay, _pickUpDelay) = (Wait.Seconds(delayPerWeight), Wait.Seconds(pickUpDelay));

    /// <param name="index">Which of the thing's slots this is. Later ones are filled later.</param>
    public void SetHands(ScavangeItemData kind, int index, Color color) => _filling = Run(Filling(kind, index, color));

    /// <param name="index">Its place in the row. Later ones come later.</param>
    public void Show(int index) => Run(Showing(index));

    public void Hide() => _image.SwitchedOn = false;

    /// <summary>A thing that is still on its way here never arrives.</summary>
    public void ClearHands(Sprite? emptySprite)
    {
        _filling?.Stop();
        SendEvent(HandUIEvents.ClearHands);
        (_image.Sprite, _image.Color) = (emptySprite, Color.White);
    }

    public void AboutToClearHands(Sprite? emptySprite) => SendEvent(HandUIEvents.AboutToClearHands);

    public void NotEnoughHands() => SendEvent(HandUIEvents.PickUpFail_NotEnoughHands);

    public void NoItemAvailable() => SendEvent(HandUIEvents.PickUpFail_NoItemAvailable);

    IEnumerator<Wait> Showing(int index)
    {
        for (int i = 0; i < index; i++) yield return _perWeightDelay;
        SendEvent(HandUIEvents.Show);
        _image.SwitchedOn = true;
    }

    IEnumerator<Wait> Filling(ScavangeItemData kind, int index, Color color)
    {
        for (int i = 0; i < index; i++) yield return _perWeightDelay;
        SendEvent(HandUIEvents.AboutToSetHands);
        yield return _pickUpDelay;
        SendEvent(HandUIEvents.SetHands);
        (_image.Sprite, _image.Color) = (kind.handSprite.FromPack(), color);
    }
}
