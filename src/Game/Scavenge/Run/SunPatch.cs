namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The light that a window throws on the floor. The room round it is lit from here unless it has a lamp or a fire.</summary>
public sealed class SunPatch : Component
{
    protected override void Start()
    {
        var room = Find.All<RoomLight>().Find(room => room.IsOver(Position));
        if (room != null && room.Source == null) room.Source = Object;
    }
}
