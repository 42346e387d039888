namespace Murrel;

/// <summary>The loading of one scene. Whoever waits for it goes on when all its components are enabled and none has started.</summary>
public sealed class SceneJob : Job
{
    /// <summary>The work may go on when its engine has ended and another one reads content of its own.</summary>
    readonly Content _content = Engine.Current.Content;
    readonly bool _replace;
    Action? _build;

    internal SceneJob(string name, bool replace) : base(true)
    {
        Scene = new Scene(name);
        _replace = replace;
        Begin();
    }

    /// <summary>The handle to exactly this load.</summary>
    public Scene Scene { get; }

    protected override bool HasWork => true;

    protected override void Work()
    {
        var file = _content.ReadScene(Scene.Name);
        _build = () => Engine.Current.Scenes.Enter(Scene, file, _replace);
    }

    protected internal override void Complete() => _build!();
}
