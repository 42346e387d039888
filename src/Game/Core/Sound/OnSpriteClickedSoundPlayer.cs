namespace Ostrel.Core;

/// <summary>
/// For clickable things of a scene. The sound begins on the root object, so that it is heard even when the same click hides or
/// removes the thing.
/// </summary>
public sealed class OnSpriteClickedSoundPlayer : OnClickSoundPlayer, IMouseClick
{
    public void MouseClick()
    {
        var hand = HandCursor.Instance;
        if (hand == null || !hand.IsPointerOverSceneObject()) InvokePlaySound();
    }

    /// <summary>Whatever lies under the pointer; for a click with a gamepad.</summary>
    public void InvokePlaySound()
    {
        if (SoundSlot != null) SoundSlot.Play();
    }
}
