namespace Ostrel.MurrelKovrel;

/// <summary>Alone in the first scene of the program, which is there at once: goes on to the scene where everything begins.</summary>
public sealed class PreStartup : Component
{
    protected override void Start()
    {
        Job.Priority = JobPriority.High;
        Scenes.Load("Startup");
    }
}
