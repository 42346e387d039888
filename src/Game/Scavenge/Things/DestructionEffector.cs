/*
 * Takes hits off a count that starts at the authored hit points; at zero the inherited effect, the
 * sound and the object's destruction follow once.
 */
namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>A loose piece that breaks when it has been run into often enough.</summary>
public sealed class DestructionEffector : Effector
{
    [Data, SoundEvent] string _soundName = "";
    [Data] int _startHitpoints = 100;

    int _currentHitpoints;
    bool _isBroken;

    public void Hit(int points)
    {
        // Starting from 100, Hit(30) leaves 70 and Hit(80) then leaves 0, not -10.
        _currentHitpoints = Math.Clamp(_currentHitpoints - points, 0, _startHitpoints);
        if (_currentHitpoints < 1) Activate();
    }

    public override void Activate()
    {
        // Hits at zero call this again.
        if (_isBroken) return;
        _isBroken = true;
        base.Activate();
        if (_soundName.Length > 0) AudioManager.PlaySoundAtPoint(_soundName, Object, 1, 1, 0);
        Destroy(Object);
    }

    protected override void Wake()
    {
        base.Wake();
        _currentHitpoints = _startHitpoints;
        // Replaces any authored offset.
        SpawnPointOffset = Vector3.UnitY;
    }
}
