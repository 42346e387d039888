/*
 * Enters a sound in a shared CurrentSoundToPlay slot and plays nothing itself. Each run compares
 * its priority with the one stored there, overwrites the entry if it is at least as high, and lets
 * the flow go on either way.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>
/// Chooses the sound that ends the day. Of several the highest priority is heard, of equal ones the last. With the setting it comes
/// some seconds later.
/// </summary>
[Node("EE_PlaySoundWithPriority", "Play Sound With Priority Node")]
public class PlaySoundWithPriorityNode : FlowNode
{
    [Data, SoundEvent] string? _event;
    [Data] float _volume = 0.5f;
    [Data] float _pan;
    [Data] float _pitch;
    [Data] int _offset;
    [Data] bool _offsetCheck;
    [Data] CurrentSoundToPlay? _currentSound;
    [Data] int _priority;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        if (_currentSound == null) throw new InvalidOperationException($"{Name} has no slot for its sound.");
        // After a priority of 3 another 3 takes the slot, while a 2 leaves it untouched.
        if (_priority >= _currentSound.EventPriority)
        {
            // All settings are replaced together, so the slot never mixes two nodes' sounds. A
            // node without an event still takes it, with an empty name.
            _currentSound.EventName = _event ?? "";
            _currentSound.EventPriority = _priority;
            _currentSound.Volume = _volume;
            _currentSound.Pan = _pan;
            _currentSound.Pitch = _pitch;
            _currentSound.Offset = _offset;
            _currentSound.OffsetCheck = _offsetCheck;
        }
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected internal override void Check(Report report)
    {
        if (_currentSound == null) report.Fault("The sound needs a \"_currentSound\", the slot in which it waits for the evening.");
        if (_priority < 0) report.Fault("Below 0 the sound may never be heard.", nameof(_priority));
    }
}
