namespace Ostrel.Core;

/// <summary>Where a scene change comes from and where it goes.</summary>
public sealed class LoadingEventArgs(string unloadedSceneName, string loadedSceneName) : EventArgs
{
    public string UnloadedSceneName => unloadedSceneName;
    public string LoadedSceneName => loadedSceneName;
}

/// <summary>Steps that bring pictures in or take them out during a scene change.</summary>
public delegate IEnumerator<Wait> AssetLoadEventHandler();
