using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The way to the loudspeakers, opened beside the game when the first sound plays.</summary>
internal static unsafe class SoundDevice
{
    private static Task? _opening;
    private static bool _hasSaid;

    public static void Open()
    {
        if (_opening is not null || Ear.IsOpen) return;
        if (!Window.IsOpen)
        {
            Say("Without a window sounds keep their time but are not heard");
            return;
        }
        // Sounds that play meanwhile wait to be mixed.
        Voices.AreHeard = true;
        _opening = Task.Run(static () =>
        {
            if (OperatingSystem.IsLinux()) HushDriver();
            Raylib.InitAudioDevice();
            if (!Raylib.IsAudioDeviceReady())
            {
                Voices.AreHeard = false;
                Loop.Post(static () => Say("There is no sound device: sounds keep their time but are not heard"));
                return;
            }
            var stream = Raylib.LoadAudioStream(Ear.Rate, 32, 2);
            Raylib.SetAudioStreamCallback(stream, &Fill);
            // The library gives each side this much of a stream in the middle; ours is in stereo already.
            Raylib.SetAudioStreamVolume(stream, 1 / 0.6875f);
            Raylib.PlayAudioStream(stream);
        });
    }

    public static void Close()
    {
        if (_opening is null) return;
        _opening.Wait();
        _opening = null;
        if (Voices.AreHeard) Raylib.CloseAudioDevice();
        Voices.AreHeard = false;
    }

    private static void Say(string message)
    {
        if (_hasSaid) return;
        _hasSaid = true;
        Log.Info(message);
    }

    /// <summary>Without a sound card the driver writes dozens of lines past the log.</summary>
    private static void HushDriver()
    {
        if (!NativeLibrary.TryLoad("libasound.so.2", out var library) || !NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var set)) return;
        ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames)
    {
        // An exception must not leave this thread, which would end the program.
        try { Voices.Mix(new(buffer, (int)frames * 2), Ear.Rate); }
        catch (Exception e) { Loop.Post(() => Log.Exception(e, "Mixing sounds")); }
    }
}
