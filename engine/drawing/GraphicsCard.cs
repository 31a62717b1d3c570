using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The graphics card, in the words of its driver. Empty without a window.</summary>
public static unsafe class GraphicsCard
{
    public static string Vendor => Read(0x1F00);
    public static string Name => Read(0x1F01);

    /// <summary>The version of OpenGL.</summary>
    public static string Version => Read(0x1F02);

    private static string Read(int name) => Window.IsOpen ? Marshal.PtrToStringUTF8((nint)Gl.GetString(name)) ?? "" : "";
}
