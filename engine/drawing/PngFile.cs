/*
 * Writes a picture to a stream as a PNG of three parts in fixed order: head, compressed rows, end.
 * Pack fills one row buffer again and again with the differences from Subtract and compresses it.
 * WritePart frames each part with length, kind and a checksum, which Check computes from a table
 * built once. The stream stays open for the caller.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;

namespace Engine;

/// <summary>Writes pictures as PNG files, many times faster than the library that reads them.</summary>
internal static class PngFile
{
    // Each row is written as its difference from the one above.
    private const byte Up = 2;

    private static readonly uint[] _remainders = [.. Enumerable.Range(0, 256).Select(static i =>
    {
        var rest = (uint)i;
        // Eight steps, one for each bit of the index, lowest first; the shift binds tighter than
        // the exclusive or.
        for (var bit = 0; bit < 8; bit++) rest = (rest & 1) != 0 ? rest >> 1 ^ 0xEDB88320 : rest >> 1;
        return rest;
    })];

    public static void Write(Stream file, Picture picture)
    {
        Span<byte> head = stackalloc byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, picture.Width);
        BinaryPrimitives.WriteInt32BigEndian(head[4..], picture.Height);
        // 8 bits each of red, green, blue and alpha.
        (head[8], head[9]) = (8, 6);
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', (byte)'\r', (byte)'\n', 0x1A, (byte)'\n']);
        WritePart(file, "IHDR"u8, head);
        WritePart(file, "IDAT"u8, Pack(picture));
        WritePart(file, "IEND"u8, []);
    }

    private static ReadOnlySpan<byte> Pack(Picture picture)
    {
        var width = picture.Width * 4;
        var packed = new MemoryStream();
        using (var packer = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
        {
            var row = new byte[1 + width];
            row[0] = Up;
            // The first row has none above, so zeros stand in and its bytes stay as they are.
            ReadOnlySpan<byte> above = new byte[width];
            for (var y = 0; y < picture.Height; y++)
            {
                var own = picture.Pixels.AsSpan(y * width, width);
                Subtract(own, above, row.AsSpan(1));
                packer.Write(row);
                above = own;
            }
        }
        // Disposing the packer wrote the last compressed bytes, so this must come after it. The
        // buffer can be longer than its content.
        return packed.GetBuffer().AsSpan(0, (int)packed.Length);
    }

    private static void Subtract(ReadOnlySpan<byte> from, ReadOnlySpan<byte> what, Span<byte> result)
    {
        var i = 0;
        for (; i <= from.Length - Vector<byte>.Count; i += Vector<byte>.Count)
            (new Vector<byte>(from[i..]) - new Vector<byte>(what[i..])).CopyTo(result[i..]);
        // What is too short for a whole vector. Differences wrap: 3 - 5 gives 254.
        for (; i < from.Length; i++) result[i] = (byte)(from[i] - what[i]);
    }

    private static void WritePart(Stream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(kind);
        file.Write(data);
        // The checksum covers kind and data, not the length. The inner result carries on into the
        // outer call, and only the last is inverted.
        BinaryPrimitives.WriteUInt32BigEndian(number, ~Check(Check(uint.MaxValue, kind), data));
        file.Write(number);
    }

    private static uint Check(uint rest, ReadOnlySpan<byte> data)
    {
        foreach (var value in data) rest = _remainders[(byte)(rest ^ value)] ^ rest >> 8;
        return rest;
    }
}
