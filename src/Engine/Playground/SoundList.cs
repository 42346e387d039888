namespace Murrel;

/// <summary>A button for every sound event that is loaded. Another press stops what still plays.</summary>
public sealed class SoundList : Component
{
    /// <summary>Copied for each event; its label takes the path.</summary>
    [Data(Required = true)] SceneObject? button;

    readonly Dictionary<string, SoundInstance> _playing = [];

    protected internal override void Start()
    {
        foreach (string path in Sound.Events)
        {
            var row = Copy(button!, Object);
            row.GetBelow<Label>()!.Text = path["event:/".Length..];
            row.Get<Button>()!.Clicked.Add(() => Toggle(path));
        }
    }

    void Toggle(string path)
    {
        if (_playing.TryGetValue(path, out var sound) && sound.IsValid) sound.Stop();
        else _playing[path] = Sound.Play(path);
    }
}
