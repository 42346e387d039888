namespace Ostrel.Tolvane;

/// <summary>Plays a sound, on request some seconds later. The graph does not wait.</summary>
public abstract class SoundNode : FlowNode
{
    [Data, SoundEvent] string? _event;
    [Data] float _volume = 0.5f;
    [Data] float _pan;
    [Data] float _pitch;
    [Data] int _offset;
    [Data] bool _offsetCheck;

    protected override void Execute()
    {
        // On the root object it outlives the graph and the scene.
        InScene(GameManager.Instance).PlaySoundInvoke(Play());
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    IEnumerator<Wait> Play()
    {
        var sound = Sound.Create(_event);
        sound.Set("Pitch", _pitch == 0 ? 1 : _pitch);
        sound.Set("Pan", _pan);
        sound.Volume = _volume;
        if (_offsetCheck) yield return Wait.Seconds(_offset);
        sound.Start();
        sound.Release();
    }
}

/// <summary>An older form, which only one way can lead to.</summary>
[Node("EE_PlaySoundNode", "Play Sound"), Outdated]
public class PlaySoundNode : SoundNode
{
    protected override void Create()
    {
        CreateInput("In", "Flow");
        CreateOutput("Out", "Flow");
    }
}

[Node("EE_PlaySoundNodeV2", "Play Sound")]
public class PlaySoundNodeV2 : SoundNode
{
    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
    }
}

/// <summary>Changes what a sound slot plays, for the rest of the run.</summary>
[Node("EE_setSoundSlotEventNode", "Set sound slot")]
public class SetSoundSlotEventNode : EventNode
{
    [Data] SoundSlot? _soundSlot;
    [Data, SoundEvent] string? _eventToSet;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Sound slot", "SoundSlot").Needed(nameof(_soundSlot));
        CreateInput("Event to set", "String");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _soundSlot);
        Given(_soundSlot, "a sound slot").SoundEventName = GetInputValue(2, ref _eventToSet);
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>The sound slot with a member's voice.</summary>
[Node("EE_getSoundSlotForCharacterNode", "Get sound slot for char")]
public class GetSoundSlotForCharacterNode : EventNode
{
    [Data] Character? _character;

    protected override void Create()
    {
        CreateInput("Character", "Character").Needed(nameof(_character));
        CreateOutput("Sound slot", "SoundSlot");
    }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(0, ref _character);
        if (_character == null) throw new InvalidOperationException("No character provided for Get Sound Slot For Character Node!");
        return _character.StaticData.VoiceOver;
    }
}
