namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The trigger in the hatch's opening. A loose piece that is kicked into it falls down the shaft and is gone.</summary>
public sealed class RandomDropController : Component, ITriggerEnter
{
    /// <summary>How far a piece falls, in metres, and for how long.</summary>
    const float Depth = 2.5f, Seconds = 0.5f;

    [Data] Shelter? _shelter;
    [Data, SoundEvent] string _dropSoundName = "";

    public void TriggerEnter(Collider other)
    {
        if (_shelter == null || other.Object.Tag == HouseTags.Player) return;
        var body = other.Body;
        if (body != null && !body.SwitchedOn) return;
        _shelter.DropIntoShelter(_dropSoundName);
        if (body == null) return;

        var piece = body.Object;
        body.SwitchedOn = false;
        foreach (var collider in piece.GetAllBelow<Collider>()) collider.SwitchedOn = false;
        Tween.Move(piece, Position - Vector3.UnitY * Depth, Seconds, "easeInBack", end: () => Destroy(piece));
    }
}
