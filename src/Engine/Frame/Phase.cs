namespace Murrel;

/// <summary>The parts of a frame, in order. Anything can be plugged into one with <see cref="Engine.At"/>.</summary>
public enum Phase
{
    /// <summary>Between two frames.</summary>
    None,
    /// <summary>Work left by other threads, application events, window and input events.</summary>
    Events,
    /// <summary>Finished jobs: scenes come and go, pictures and sounds arrive.</summary>
    Loads,
    Starts,
    /// <summary>Fixed steps of 1/60 s, as many as the frame is long: Step, simulation, contacts, routines waiting for a step.</summary>
    Steps,
    /// <summary>Pointer messages to scene objects, then interface events.</summary>
    Pointer,
    Frames,
    /// <summary>Routines and delayed calls that are due.</summary>
    Routines,
    /// <summary>Animation controllers, timelines, tweens, particles.</summary>
    Motion,
    Late,
    /// <summary>Layout, cameras, interface.</summary>
    Picture,
    /// <summary>Routines waiting for the end of the frame.</summary>
    End,
    /// <summary>What was destroyed in this frame goes.</summary>
    Removal,
}
