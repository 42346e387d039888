using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Murrel;

/// <summary>
/// The machine's loudspeakers. While it is open they take the sound from the mixer at their own pace; without one the frames keep the
/// time, and the game runs the same, only silent.
/// </summary>
public sealed unsafe class SoundDevice : IDisposable
{
    /// <summary>Samples that are asked for at once: about 23 ms.</summary>
    const int Portion = 1024;

    /// <summary>Milliseconds between two looks at what the voices need.</summary>
    const int Nap = 50;

    static Mixer? _mixer;

    readonly AudioStream _stream;
    readonly SoundBoard _board = SoundBoard.Current;
    volatile bool _open;

    /// <summary>Opens it for the running engine. Without one it says so and does nothing.</summary>
    public SoundDevice()
    {
        HushSearch();
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("There is no sound device. The game runs without sound.");
            return;
        }
        Raylib.SetAudioStreamBufferSizeDefault(Portion);
        _stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        _board.HasDevice = true;
        Volatile.Write(ref _mixer, _board.Mixer);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
        _open = true;
        new Thread(Supply) { Name = "Sounds", IsBackground = true }.Start();
    }

    public void Dispose()
    {
        if (!_open) return;
        _open = false;
        Volatile.Write(ref _mixer, null);
        _board.HasDevice = false;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    /// <summary>On a thread of its own, so that music goes on while the game stands still, as when its window is dragged.</summary>
    void Supply()
    {
        for (; _open; Thread.Sleep(Nap)) _board.Mixer.Supply.Run();
    }

    /// <summary>Linux looks for devices under many names and prints a line for each that is not there.</summary>
    static void HushSearch()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)set)(&SayNothing);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void SayNothing() { }

    /// <summary>Comes on the device's own thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        var sound = new Span<float>(buffer, 2 * (int)frames);
        if (Volatile.Read(ref _mixer) is { } mixer) mixer.Run(sound);
        else sound.Clear();
    }
}
