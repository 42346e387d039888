namespace Ostrel.Tolvane;

/// <summary>Makes its object a part of the <see cref="CharacterBody"/> above, switches the object off, and goes.</summary>
public class CharacterBodyPartInitializer : Component
{
    [Data] CharacterBodyPart _data = new();
    bool _joined;

    internal CharacterBodyPart Data => _data;

    /// <summary>The body calls this too, because a part below a base body that is already off would not wake in time.</summary>
    internal void Join()
    {
        if (_joined) return;
        _joined = true;
        _data.Handle = Object;
        _data.BodyPartName = Object.ObjectName;
        var body = Object.GetAbove<CharacterBody>();
        if (body != null) body.AddBodyPart(_data);
        Object.Active = false;
        Destroy(this);
    }

    protected override void Wake() => Join();
}
