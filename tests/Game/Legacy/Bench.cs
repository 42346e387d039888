/*
 * Builds a small game for the tests of the older services, with its scene, texts and sounds
 * written out as JSON. Open has to come first, as it creates the game; Start then writes a
 * settings file and initialises the Settings found in the scene. Tests add their own objects and
 * files through the arguments of Open.
 */
using Ostrel.Legacy;

namespace MurrelKovrel.Tests.Legacy;

/// <summary>A scene with the older services and a small set of authored values.</summary>
static class Bench
{
    /// <summary>
    /// KM2 is disabled here and KM1 comes first among the control modes. Their order matters to
    /// tests that fetch a mode by index.
    /// </summary>
    const string Services = """
        { "name": "Settings", "components": [{ "type": "OldInterface" }, { "type": "InputHandler" },
          { "type": "ResolutionHandler", "_aspectRatios": [
            { "_enabled": true, "_aspectRatio": 1.77, "_localResolutionFactor": 3, "_supportedResolutions": [[1280, 720], [1600, 900]] },
            { "_enabled": true, "_aspectRatio": 1.33, "_localResolutionFactor": 4, "_supportedResolutions": [[1024, 768]] }] },
          { "type": "Ostrel.Legacy.Settings", "_supportedLanguages": ["EN", "ZH", "FR"], "_localization": { "_bookAsset": "bench/book" },
            "_profile": { "_achievements": "bench/achievements" },
            "_supportedQualitySettings": [{ "_key": "Fast" }, { "_key": "Good" }],
            "_supportedControlModes": [
              { "_key": "KM1", "_mobile": true, "_scavengeControl": "KEYBOARD" },
              { "_key": "KM2", "_mobile": true, "_enabled": false, "_scavengeControl": "KEYBOARD_MOUSE" },
              { "_key": "JOY", "_mobile": true, "_scavengeControl": "GAMEPAD" }] }] },
        { "name": "Eye", "tag": "UICamera", "components": [{ "type": "Camera", "orthographic": true }] }
        """;

    /// <summary>
    /// The quoted field in the book holds a comma that must not split it, and the last column of
    /// that row is empty.
    /// </summary>
    const string Values = """
        { "book": { "type": "OldBook", "_lines": ["KEY,EN,ZH,FR", "hello,\"Hello, you\",一二三`四五`六七八九`十,"] },
          "achievements": { "type": "TextCollection", "_texts": [{ "_text": "ACH_EASY", "_params": ["hello", "how", "cup"] }] },
          "texts": { "type": "TextCollection", "_texts": [
            { "_text": "one", "_params": ["red"], "_paramCount": 1 }, { "_text": "two", "_params": ["blue", "red"], "_paramCount": 2 },
            { "_text": "other", "_params": ["red", "green"], "_paramCount": 2 }] },
          "sounds": { "type": "AudioCollection",
            "_musicEntries": [{ "_clip": "bench/a" }, { "_clip": "bench/b" }, { "_clip": "bench/c" }],
            "_sfxEntries": [{ "_clip": "bench/a", "_group": "dust", "_baseVolume": 0.5 }] } }
        """;

    /// <summary>
    /// The volume falls from 1 to nothing in 1.8 seconds, which tells tests how long to wait for a
    /// sound to end.
    /// </summary>
    const string Tone = """{ "layers": [{ "source": "sine", "pitch": 440, "volume": [[0, 1], [1.8, 0]] }] }""";

    /// <summary>
    /// Looked up on each use, since every test opens its own game; it needs one to be open.
    /// </summary>
    public static Settings Settings => Find.First<Settings>()!;

    /// <summary>
    /// Without objects the list ends in a comma, so the reader of scenes must accept that.
    /// </summary>
    public static TestGame Open(string objects = "", params (string, string)[] files) => TestGame.Open("Bench",
    [
        ("scenes/Bench.json", $$"""{ "objects": [{{Services}}, {{objects}}] }"""), ("assets/bench.json", Values),
        ("sounds/bench.json", $$"""{ "a": {{Tone}}, "b": {{Tone}}, "c": {{Tone}} }"""), .. files,
    ]);

    /// <summary>Initialises the settings from a file with these lines.</summary>
    public static Settings Start(params string[] lines)
    {
        // Written before Initialize, which reads it. The size is one that the ResolutionHandler
        // above supports, and the caller's lines follow the fixed ones.
        File.WriteAllLines(Settings.SettingsFilepath, ["ScreenWidth=1280", "ScreenHeight=720", "FullScreen=False", .. lines]);
        Settings.Initialize();
        return Settings;
    }
}
