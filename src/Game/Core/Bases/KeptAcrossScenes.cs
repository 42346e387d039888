namespace Ostrel.Core;

/// <summary>Its object stays when its scene goes.</summary>
public sealed class KeptAcrossScenes : Component
{
    protected override void Wake() => Scenes.Keep(this);
}
