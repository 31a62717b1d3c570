using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The pixels of a picture in memory: red, green, blue and alpha, a byte each, rows from the top down.</summary>
public sealed unsafe record Picture(int Width, int Height, byte[] Pixels)
{
    /// <summary>
    /// Whether pictures of the interface are read only when they are first drawn, and just their sizes before: for a game that nobody
    /// looks at. Otherwise they are ready before they are shown, so that no frame waits for them.
    /// </summary>
    internal static bool IsReadLate { get; set; }

    internal delegate T Reader<out T>(int width, int height, ReadOnlySpan<byte> pixels);

    /// <summary>Reads a picture file.</summary>
    public static Picture Decode(ReadOnlySpan<byte> file) => Decode(file, static (width, height, pixels) => new Picture(width, height, pixels.ToArray()));

    /// <summary>Shows the pixels of a picture file to somebody who takes what he needs. Large pictures are not worth a copy that nobody keeps.</summary>
    internal static T Decode<T>(ReadOnlySpan<byte> file, Reader<T> read)
    {
        var kind = file switch
        {
            [0x89, (byte)'P', ..] => ".png"u8,
            [0xFF, 0xD8, ..] => ".jpg"u8,
            [(byte)'G', (byte)'I', (byte)'F', ..] => ".gif"u8,
            [(byte)'B', (byte)'M', ..] => ".bmp"u8,
            [(byte)'q', (byte)'o', (byte)'i', (byte)'f', ..] => ".qoi"u8,
            _ => throw new InvalidDataException("No picture of a known kind"),
        };
        RaylibLog.Attach();
        Raylib_cs.Image image;
        fixed (byte* name = kind, data = file) image = Raylib.LoadImageFromMemory((sbyte*)name, data, file.Length);
        if (image.Data == null) throw new InvalidDataException("The picture cannot be read");
        try
        {
            Raylib.ImageFormat(&image, PixelFormat.UncompressedR8G8B8A8);
            return read(image.Width, image.Height, new(image.Data, image.Width * image.Height * 4));
        }
        finally { Raylib.UnloadImage(image); }
    }

    /// <summary>The size that a picture file names in its head; null when that takes more than a look.</summary>
    internal static (int Width, int Height)? FindSize(ReadOnlySpan<byte> file)
    {
        if (file is [0x89, (byte)'P', ..] && file.Length > 24) return (BinaryPrimitives.ReadInt32BigEndian(file[16..]), BinaryPrimitives.ReadInt32BigEndian(file[20..]));
        if (file is not [0xFF, 0xD8, ..]) return null;
        // A JPEG is a row of parts, each with its length. One of the kinds C0 to C2 describes the picture.
        for (var at = 2; at + 9 < file.Length && file[at] == 0xFF; at += 2 + BinaryPrimitives.ReadUInt16BigEndian(file[(at + 2)..]))
            if (file[at + 1] is >= 0xC0 and <= 0xC2) return (BinaryPrimitives.ReadUInt16BigEndian(file[(at + 7)..]), BinaryPrimitives.ReadUInt16BigEndian(file[(at + 5)..]));
        return null;
    }

    /// <summary>Writes a PNG file.</summary>
    public void Save(string path)
    {
        using var file = File.Create(path);
        PngFile.Write(file, this);
    }
}
