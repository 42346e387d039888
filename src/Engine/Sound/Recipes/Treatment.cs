namespace Murrel;

/// <summary>What is done to a sound once it is made. Strengths go from 0 to 1.</summary>
internal abstract class Treatment
{
    public float drive, radio, chorus, room;

    /// <summary>Seconds to the first answer, and its strength below 1; each further one is weaker by the same.</summary>
    public Vector2 echo;

    /// <summary>Seconds that the sound rings on after its end.</summary>
    public float Tail => (echo.Y > 0 ? Echo.TailOf(echo) : 0) + (room > 0 ? Room.TailOf(room) : 0) + (chorus > 0 ? 0.03f : 0);

    public bool DoesNothing => drive <= 0 && radio <= 0 && chorus <= 0 && room <= 0 && echo.Y <= 0;

    public void Treat(Track track)
    {
        if (drive > 0) track.Run(new Drive(drive, track.Peak), 0);
        if (radio > 0) track.Run(new Radio(radio, track.Peak), 0.01f);
        if (chorus > 0) track.Run(new Chorus(chorus, track.Whole), 0.03f);
        if (echo.Y > 0) track.Run(new Echo(echo), Echo.TailOf(echo));
        if (room > 0) track.Run(new Room(room), Room.TailOf(room));
    }

    /// <summary>A sentence for the author, or null.</summary>
    protected string? TreatmentFault()
    {
        if (echo.Y is < 0 or >= 0.95f) return "The strength of an echo lies from 0 to 0.95, or it never ends.";
        if (echo.Y > 0 && echo.X is <= 0 or > 2) return "An echo comes within 2 seconds.";
        return null;
    }
}
