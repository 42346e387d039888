namespace Ostrel.Legacy;

/// <summary>
/// Sees to it that nothing done with the old stock reaches the player's own files. The first one to wake diverts the player's
/// folder and puts up a strip, both until the program ends; there is no way back, because what is in memory has been changed.
/// </summary>
[Dormant]
public sealed class ShelfKeeper : Component
{
    public const string Folder = "Shelf";

    [Data] GlobalBoolVariable _continue, _keepRun;
    [Data] string[] _atlases = [];

    /// <summary>What stays on the screen from now on.</summary>
    [Data] SceneObject _strip;

    /// <summary>The strip's canvas, on which the routines run that have to outlive a scene.</summary>
    static Component Kept { get; set; } = null!;

    /// <summary>The folder has been diverted.</summary>
    public static bool IsKeeping { get; private set; }

    protected override void Wake()
    {
        if (!IsKeeping && !TryDivert())
        {
            foreach (var other in Object.Scene!.Roots.Where(root => root != Object.Root).ToArray()) other.Active = false;
            Run(GoingBack());
            return;
        }
        foreach (string tag in _atlases) Kept.Run(Loading(Art.Atlas(tag)!));
    }

    protected override void Check(Report report)
    {
        foreach (string tag in _atlases.Where(tag => Art.Atlas(tag) == null))
            report.Fault($"There is no atlas \"{tag}\".", nameof(_atlases));
    }

    static IEnumerator<Wait> Loading(Atlas atlas)
    {
        yield return atlas.Load();
        StorageManager.Answer(atlas);
    }

    static IEnumerator<Wait> GoingBack()
    {
        var game = GameManager.Instance;
        if (game == null) yield break;
        yield return Wait.Until(() => !game.LoadingManager.CurrentlyLoading);
        game.LoadMenu();
    }

    bool TryDivert()
    {
        // A film that was never shown is deleted sooner or later, and that must not happen outside the shelf.
        foreach (var film in Assets.All<Ostrel.Sharing.GrabRecorderDataSystem>()) film.DeleteGIF();
        try
        {
            Files.Divert(Folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The old stock stays shut, because its folder cannot be made: {e.Message}", this);
            return false;
        }
        (IsKeeping, _continue.Value, _keepRun.Value) = (true, false, true);
        Kept = Copy(_strip).Get<Canvas>()!;
        Scenes.Keep(Kept);
        return true;
    }

    [AtStart]
    static void Begin() => (IsKeeping, Kept) = (false, null!);
}
