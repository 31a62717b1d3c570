using System.Buffers.Binary;
using Raylib_cs;

namespace Engine;

/// <summary>The picture with which the window system shows the program: beside its title, and among the other windows.</summary>
public static unsafe class WindowIcon
{
    private const int Head = 6, Entry = 16;

    /// <summary>Takes that of the open window from an .ico file, in all its sizes.</summary>
    /// <param name="file">Its pictures have to be PNG files.</param>
    public static void Set(ReadOnlySpan<byte> file)
    {
        // Windows on macOS have none.
        if (!Window.IsOpen || OperatingSystem.IsMacOS()) return;
        var images = new Raylib_cs.Image[BinaryPrimitives.ReadUInt16LittleEndian(file[4..])];
        for (var i = 0; i < images.Length; i++)
        {
            var entry = file[(Head + i * Entry)..];
            var (length, start) = (BinaryPrimitives.ReadInt32LittleEndian(entry[8..]), BinaryPrimitives.ReadInt32LittleEndian(entry[12..]));
            images[i] = Raylib.LoadImageFromMemory(".png", file.Slice(start, length).ToArray());
        }
        fixed (Raylib_cs.Image* first = images) Raylib.SetWindowIcons(first, images.Length);
        foreach (var image in images) Raylib.UnloadImage(image);
    }
}
