using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Facts about the computer, and the few things asked of it.</summary>
public static partial class Machine
{
    private const uint ErrorSign = 0x10;

    public static string Platform => OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : "Linux";
    public static string System => RuntimeInformation.OSDescription;
    public static int Cores => Environment.ProcessorCount;
    public static int MemoryInMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>The language the player's system speaks.</summary>
    public static CultureInfo Language { get; set; } = CultureInfo.CurrentUICulture;

    /// <summary>The address the program was started with, if any, such as "halden-reach://open?server=staging".</summary>
    public static string? LaunchLink { get; set; }

    /// <summary>A random id that is the same for every start on this account: it says nothing about the computer.</summary>
    public static string Id
    {
        get
        {
            if (Preferences.GetText("machine_id") is { Length: > 0 } known) return known;
            var id = Guid.NewGuid().ToString("N");
            Preferences.Set("machine_id", id);
            return id;
        }
    }

    /// <summary>Whether it can only be a page, and no file or program.</summary>
    public static bool IsWebAddress(string? address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is ("http" or "https");

    /// <summary>Shows a page in the player's browser. Anything but a web address is refused, and no shell reads it.</summary>
    public static bool OpenAddress(string address)
    {
        if (!IsWebAddress(address))
        {
            Log.Warning("Only web addresses can be opened");
            return false;
        }
        try
        {
            Opener(new(address))?.Dispose();
            return true;
        }
        catch (Exception e)
        {
            Log.Warning($"No browser could be started: {e.Message}");
            return false;
        }
    }

    /// <summary>Ends the program at once, and tells the player why even where no window can be opened.</summary>
    internal static void GiveUp(string reason)
    {
        Console.Error.WriteLine(reason);
        if (OperatingSystem.IsWindows()) MessageBoxW(0, reason, null, ErrorSign);
        Environment.Exit(1);
    }

    internal static Func<Uri, Process?> Opener { get; set; } = uri =>
        OperatingSystem.IsWindows() ? Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })
        : Process.Start(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [uri.AbsoluteUri]);

    [LibraryImport("user32.dll", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string? title, uint kind);
}
