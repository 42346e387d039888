namespace Murrel;

/// <summary>A place on the floor that beats and sounds as long as somebody stands on it.</summary>
public sealed class ChimeMat : Component, ITriggerEnter, ITriggerExit
{
    [Data, SoundEvent] string chime = "";

    int _guests;

    public void TriggerEnter(Collider other)
    {
        if (_guests++ > 0) return;
        Sound.Play(chime);
        Tween.ScaleBy(Object, 1.15f, seconds: 0.4f, "easeInOutSine", Loop.PingPong);
    }

    public void TriggerExit(Collider other)
    {
        if (--_guests > 0) return;
        Tween.Scale(Object, Vector3.One, seconds: 0.3f, "easeOutSine");
    }
}
