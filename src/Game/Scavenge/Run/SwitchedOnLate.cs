namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Switches an object on when so many seconds of the run are left, such as a neighbour's blind.</summary>
public sealed class SwitchedOnLate : Component
{
    [Data] SceneObject _what;
    [Data] int _secondsLeft = 5;

    public void Note(int secondsLeft)
    {
        if (secondsLeft <= _secondsLeft) _what.Active = true;
    }
}
