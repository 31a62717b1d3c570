using Raylib_cs;

namespace Engine;

/// <summary>The screen that the window is on.</summary>
public static class Screen
{
    private const float MillimetresPerInch = 25.4f;

    /// <summary>In pixels; without a window, the size of the picture.</summary>
    public static Vector2 Size => Window.IsOpen
        ? new Vector2(Raylib.GetMonitorWidth(Raylib.GetCurrentMonitor()), Raylib.GetMonitorHeight(Raylib.GetCurrentMonitor())) * UnitPixels
        : Window.Size;

    /// <summary>Pixels, along one side, of what the window system counts in: only macOS has units that hold several.</summary>
    internal static float UnitPixels => OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI().X : 1;

    /// <summary>From corner to corner; 0 when it is not known.</summary>
    public static float DiagonalInInches => Window.IsOpen
        ? new Vector2(Raylib.GetMonitorPhysicalWidth(Raylib.GetCurrentMonitor()), Raylib.GetMonitorPhysicalHeight(Raylib.GetCurrentMonitor())).Length / MillimetresPerInch
        : 0;
}
