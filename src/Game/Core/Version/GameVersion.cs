using static System.FormattableString;

namespace Ostrel.Core.GameVersion;

/// <summary>The version of the game, for people and for shops.</summary>
public sealed class GameVersion : Asset
{
    public int Major, Minor, Patch, Build;
    public string BuildName = "";

    public string GetReadableVersion() => Invariant($"{BuildName}\n{Major}.{Minor}.{Patch} Build {Build}");
    public string GetBundleVersion() => Invariant($"{Major}.{Minor}.{Patch}");
    public string GetBuildNumber() => Invariant($"{Build}");
}

/// <summary>Shows the version on the label beside it, to developers only.</summary>
public sealed class SetGameVersion : Component
{
    public GameVersion GameVersion;
    Label _text = null!;

    protected override void Wake()
    {
        Object.Active = App.DevelopmentBuild;
        _text = this.GetRequiredComponent<Label>()!;
    }

    protected override void Start() => _text.Text = GameVersion.GetReadableVersion();
}
