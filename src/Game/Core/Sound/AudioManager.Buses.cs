/*
 * Reads and drives sound buses through three layers of overloads. A path is turned into a handle
 * by GetBus, the handle form does the work, and the array form applies the handle form to each
 * element. Nothing is cached here, so a call by path looks the bus up again each time. Setters on
 * an array reach all its buses, while the readers boil it down to one answer: the first valid
 * volume, or whether all are muted or paused.
 */
namespace Common;

/// <summary>Single buses, by path or handle, and any number of them. An invalid bus is passed over.</summary>
public sealed partial class AudioManager
{
    /// <summary>A path that nobody knows gives a warning and an invalid bus.</summary>
    public static SoundBus GetBus(string busName)
    {
        try
        {
            return Sound.Bus(busName);
        }
        catch (ArgumentException e)
        {
            // Only an ArgumentException ends here as an unknown path; any other exception goes on
            // to the caller.
            Log.Warning(e.Message);
            return default;
        }
    }

    public static float GetVolume(string busName) => GetVolume(GetBus(busName));
    public static float GetVolume(SoundBus bus) => bus.Volume;
    /// <summary>
    /// Array order decides: with an invalid bus, then 0.4, then 0.8, the result is 0.4. If no bus
    /// is valid, Find gives a default handle and its volume is read.
    /// </summary>
    public static float GetFirstValidBusVolume(SoundBus[] buses) => Array.Find(buses, bus => bus.IsValid).Volume;

    public static void SetVolume(string busName, float volume) => SetVolume(GetBus(busName), volume);
    public static void SetVolume(SoundBus bus, float volume) => bus.Volume = volume;
    public static void SetVolume(SoundBus[] buses, float volume) => Array.ForEach(buses, bus => SetVolume(bus, volume));

    public static void SetMuted(string busName, bool muted) => SetMuted(GetBus(busName), muted);
    public static void SetMuted(SoundBus bus, bool muted) => bus.Muted = muted;
    public static void SetMuted(SoundBus[] buses, bool muted) => Array.ForEach(buses, bus => SetMuted(bus, muted));

    /// <summary>An invalid bus counts as muted.</summary>
    public static bool IsMuted(string busName) => IsMuted(GetBus(busName));
    public static bool IsMuted(SoundBus bus) => !bus.IsValid || bus.Muted;
    /// <summary>
    /// Invalid buses count as muted and so never hold the answer back; one audible bus makes it
    /// false. An empty array gives true.
    /// </summary>
    public static bool IsMuted(SoundBus[] buses) => Array.TrueForAll(buses, IsMuted);

    public static void SetPaused(string busName, bool paused) => SetPaused(GetBus(busName), paused);
    public static void SetPaused(SoundBus bus, bool paused) => bus.Paused = paused;
    public static void SetPaused(SoundBus[] buses, bool paused) => Array.ForEach(buses, bus => SetPaused(bus, paused));

    public static bool IsPaused(string busName) => IsPaused(GetBus(busName));
    public static bool IsPaused(SoundBus bus) => bus.Paused;
    /// <summary>
    /// True for an empty array as well, so a caller that may hold one has to test for that first.
    /// </summary>
    public static bool IsPaused(SoundBus[] buses) => Array.TrueForAll(buses, IsPaused);

    public static void StopPlayingImmediately(string busName) => StopPlayingImmediately(GetBus(busName));
    public static void StopPlayingImmediately(SoundBus bus) => bus.Stop(fade: false);
    public static void StopPlayingImmediately(SoundBus[] buses) => Array.ForEach(buses, StopPlayingImmediately);

    public static void StopPlayingFadeOut(string busName) => StopPlayingFadeOut(GetBus(busName));
    public static void StopPlayingFadeOut(SoundBus bus) => bus.Stop(fade: true);
    public static void StopPlayingFadeOut(SoundBus[] buses) => Array.ForEach(buses, StopPlayingFadeOut);
}
