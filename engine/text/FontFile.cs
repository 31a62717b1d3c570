/*
 * Reads a TrueType font straight from its bytes, which stay in memory and are decoded on demand.
 * The constructor first indexes the tables by name, then keeps the offsets and measures that later
 * calls rely on. A character goes through GlyphOf to a glyph number, which AdvanceOf turns into a
 * width and Trace into lines and curves for a sink. Trace calls itself through TraceParts for
 * glyphs built from others, and passes simple ones to TraceSimple, which hands each contour to
 * TraceContour.
 */
using System.Buffers.Binary;
using System.Text;

namespace Engine;

/// <summary>The tables of a TrueType file: which glyph shows a character, how wide it is, and its outline.</summary>
internal sealed class FontFile
{
    private readonly byte[] _data;
    private readonly Dictionary<string, int> _tables = [];
    private readonly int _characterMap;
    private readonly int _characterFormat;
    private readonly int _outlines;
    private readonly int _outlineOffsets;
    private readonly bool _longOffsets;
    private readonly int _widths;
    private readonly int _widthCount;

    public FontFile(byte[] data)
    {
        _data = data;
        var tables = UShort(4);
        for (var i = 0; i < tables; i++)
        {
            // The directory starts after 12 bytes and has 16 per table: the name comes first, the
            // table's offset 8 bytes in.
            var entry = 12 + 16 * i;
            _tables[Encoding.ASCII.GetString(data, entry, 4)] = (int)UInt(entry + 8);
        }

        var head = Table("head");
        UnitsPerEm = UShort(head + 18);
        _longOffsets = UShort(head + 50) != 0;
        var horizontal = Table("hhea");
        Ascent = Short(horizontal + 4);
        // The file counts downwards as negative; turned round, the depth is a positive number that
        // Font can add to the ascent.
        Descent = -Short(horizontal + 6);
        LineGap = Short(horizontal + 8);
        _widthCount = UShort(horizontal + 34);
        _widths = Table("hmtx");
        GlyphCount = UShort(Table("maxp") + 4);
        _outlines = Table("glyf");
        _outlineOffsets = Table("loca");
        (_characterMap, _characterFormat) = FindCharacterMap();
        // Kerning receives this reader, so it comes last, when the tables and measures are in
        // place.
        Kerning = new(this);
    }

    public int UnitsPerEm { get; }
    public int Ascent { get; }
    public int Descent { get; }
    public int LineGap { get; }
    public int GlyphCount { get; }
    public Kerning Kerning { get; }

    /// <summary>The glyph of a character, or 0 when the font lacks it.</summary>
    public int GlyphOf(int character)
    {
        if (_characterFormat == 12)
        {
            // Groups of 12 bytes hold a first character, a last one and the first one's glyph,
            // sorted so that halving works. If a group runs from 65 to 90 and starts at glyph 36,
            // character 67 gives 38.
            var (low, high) = (0, (int)UInt(_characterMap + 12) - 1);
            while (low <= high)
            {
                var middle = (low + high) / 2;
                var group = _characterMap + 16 + 12 * middle;
                if (character < UInt(group)) high = middle - 1;
                else if (character > UInt(group + 4)) low = middle + 1;
                else return (int)UInt(group + 8) + character - (int)UInt(group);
            }
            return 0;
        }

        if (character > 0xFFFF) return 0;
        // Format 4 stores twice the number of segments, which is also the length in bytes of each
        // of its four arrays: ends, starts, deltas and offsets. Two spare bytes follow the ends.
        var doubled = UShort(_characterMap + 6);
        var ends = _characterMap + 14;
        var starts = ends + doubled + 2;
        for (var i = 0; i < doubled; i += 2)
        {
            // Ends are in rising order, so the first that reaches the character settles it: if its
            // start lies higher, the character falls in a gap.
            if (character > UShort(ends + i)) continue;
            var start = UShort(starts + i);
            if (character < start) return 0;
            var delta = UShort(starts + doubled + i);
            var offsetAt = starts + 2 * doubled + i;
            var offset = UShort(offsetAt);
            // Sums wrap at 65536, which lets a delta act as negative: 65 + 65507 gives 36.
            if (offset == 0) return (character + delta) & 0xFFFF;
            // The offset counts from the place where it is itself stored, not from the start of
            // the table.
            var glyph = UShort(offsetAt + offset + 2 * (character - start));
            return glyph == 0 ? 0 : (glyph + delta) & 0xFFFF;
        }
        return 0;
    }

    /// <summary>
    /// Glyphs past the last entry share its width: with 3 entries, glyph 10 reads entry 2. Each
    /// entry takes 4 bytes, the advance first.
    /// </summary>
    public int AdvanceOf(int glyph) => UShort(_widths + 4 * Math.Min(glyph, _widthCount - 1));

    /// <summary>Draws a glyph's curves, in font units.</summary>
    public void Trace(int glyph, IOutlineSink sink) => Trace(glyph, sink, System.Numerics.Matrix3x2.Identity, 0);

    public int Table(string name) => FindTable(name) ?? throw new InvalidDataException($"the font has no table '{name}'");
    public int? FindTable(string name) => _tables.TryGetValue(name, out var offset) ? offset : null;

    /// <summary>
    /// Numbers are stored high byte first. Reading past the end throws ArgumentOutOfRangeException,
    /// which Font's constructor catches when it happens during loading.
    /// </summary>
    public ushort UShort(int at) => BinaryPrimitives.ReadUInt16BigEndian(_data.AsSpan(at));
    public short Short(int at) => BinaryPrimitives.ReadInt16BigEndian(_data.AsSpan(at));
    public uint UInt(int at) => BinaryPrimitives.ReadUInt32BigEndian(_data.AsSpan(at));

    private (int Offset, int Format) FindCharacterMap()
    {
        var table = Table("cmap");
        var best = (Offset: 0, Format: 0);
        for (var i = 0; i < UShort(table + 2); i++)
        {
            var entry = table + 4 + 8 * i;
            // 0 is Unicode, 3 is Windows; its encoding 0 holds symbols under numbers of their own.
            if (UShort(entry) is not (0 or 3) || (UShort(entry) == 3 && UShort(entry + 2) == 0)) continue;
            var offset = table + (int)UInt(entry + 4);
            var format = UShort(offset);
            // Format 12 wins over 4 wherever it stands in the list, as it also reaches characters
            // above 0xFFFF.
            if (format is 4 or 12 && format > best.Format) best = (offset, format);
        }
        return best.Format == 0 ? throw new InvalidDataException("the font has no Unicode character map") : best;
    }

    private void Trace(int glyph, IOutlineSink sink, System.Numerics.Matrix3x2 matrix, int depth)
    {
        // The depth limit ends the recursion when a damaged font has glyphs that contain each
        // other.
        if (glyph < 0 || glyph >= GlyphCount || depth > 8) return;
        // An outline ends where the next glyph's begins, and equal offsets mean there is nothing
        // to draw, as for a space. Short offsets are stored halved.
        var (from, to) = _longOffsets
            ? ((int)UInt(_outlineOffsets + 4 * glyph), (int)UInt(_outlineOffsets + 4 * glyph + 4))
            : (UShort(_outlineOffsets + 2 * glyph) * 2, UShort(_outlineOffsets + 2 * glyph + 2) * 2);
        if (from == to) return;
        var at = _outlines + from;
        var contours = Short(at);
        if (contours >= 0) TraceSimple(at, contours, sink, matrix);
        else TraceParts(at + 10, sink, matrix, depth);
    }

    private void TraceParts(int at, IOutlineSink sink, System.Numerics.Matrix3x2 matrix, int depth)
    {
        const int wordArguments = 1, argumentsAreOffsets = 2, oneScale = 8, more = 32, twoScales = 64, fullMatrix = 128;
        int flags;
        do
        {
            flags = UShort(at);
            var glyph = UShort(at + 2);
            at += 4;
            var part = System.Numerics.Matrix3x2.Identity;
            if ((flags & wordArguments) != 0)
            {
                if ((flags & argumentsAreOffsets) != 0) (part.M31, part.M32) = (Short(at), Short(at + 2));
                at += 4;
            }
            else
            {
                if ((flags & argumentsAreOffsets) != 0) (part.M31, part.M32) = ((sbyte)_data[at], (sbyte)_data[at + 1]);
                at += 2;
            }

            if ((flags & oneScale) != 0)
            {
                part.M11 = part.M22 = Fixed(at);
                at += 2;
            }
            else if ((flags & twoScales) != 0)
            {
                (part.M11, part.M22) = (Fixed(at), Fixed(at + 2));
                at += 4;
            }
            else if ((flags & fullMatrix) != 0)
            {
                (part.M11, part.M12, part.M21, part.M22) = (Fixed(at), Fixed(at + 2), Fixed(at + 4), Fixed(at + 6));
                at += 8;
            }
            // The part's own matrix comes first, so its points are scaled and moved within the
            // parent before the parent's matrix applies.
            Trace(glyph, sink, part * matrix, depth + 1);
        }
        while ((flags & more) != 0);
    }

    private void TraceSimple(int at, int contours, IOutlineSink sink, System.Numerics.Matrix3x2 matrix)
    {
        const int shortX = 2, shortY = 4, repeat = 8, sameX = 16, sameY = 32;
        var ends = at + 10;
        // The last contour's end is the highest point index, so one more is the number of points.
        var count = contours == 0 ? 0 : UShort(ends + 2 * contours - 2) + 1;
        at = ends + 2 * contours;
        // Skips the hinting instructions, whose length stands before them.
        at += 2 + UShort(at);

        var flags = new byte[count];
        for (var i = 0; i < count; i++)
        {
            var flag = _data[at++];
            flags[i] = flag;
            if ((flag & repeat) == 0) continue;
            // A repeated flag is stored once with a count; the check against count keeps a wrong
            // one from running past the array.
            for (var times = _data[at++]; times > 0 && i + 1 < count; times--) flags[++i] = flag;
        }

        var points = new Vector2[count];
        var value = 0;
        // Coordinates are steps from the point before. All X steps precede the Y steps and Step
        // moves the shared position on, so these loops cannot swap places.
        for (var i = 0; i < count; i++) points[i].X = value += Step(flags[i], shortX, sameX);
        value = 0;
        for (var i = 0; i < count; i++) points[i].Y = value += Step(flags[i], shortY, sameY);
        foreach (ref var point in points.AsSpan()) point = System.Numerics.Vector2.Transform(point, matrix);

        var start = 0;
        for (var contour = 0; contour < contours; contour++)
        {
            var end = UShort(ends + 2 * contour);
            // Fewer than three points enclose no area.
            if (end - start >= 2) TraceContour(points.AsSpan(start..(end + 1)), flags.AsSpan(start..(end + 1)), sink);
            start = end + 1;
        }

        int Step(int flag, int isShort, int isSame)
        {
            // A short step is one byte whose sign sits in the other flag; for a long one, that
            // same flag means no movement and no bytes.
            if ((flag & isShort) != 0) return (flag & isSame) != 0 ? _data[at++] : -_data[at++];
            if ((flag & isSame) != 0) return 0;
            at += 2;
            return Short(at - 2);
        }
    }

    /// <summary>Between two points off the curve lies one on it that the file leaves out.</summary>
    private static void TraceContour(ReadOnlySpan<Vector2> points, ReadOnlySpan<byte> flags, IOutlineSink sink)
    {
        bool OnCurve(byte flag) => (flag & 1) != 0;
        var last = points.Length - 1;
        // The path must start on the curve. If neither end lies on it, the middle between them
        // does: (0, 0) and (10, 0) give (5, 0).
        var first = OnCurve(flags[0]) ? points[0] : OnCurve(flags[last]) ? points[last] : (points[0] + points[last]) / 2;
        var at = first;
        Vector2? control = null;
        for (var i = 0; i <= last; i++)
        {
            var point = points[i];
            if (OnCurve(flags[i]))
            {
                // Go reads control to choose between curve and line, so it is cleared only
                // afterwards.
                Go(point);
                control = null;
            }
            else
            {
                if (control is { } before) Go((before + point) / 2);
                control = point;
            }
        }
        Go(first);

        void Go(Vector2 to)
        {
            if (control is { } bend) sink.Curve(at, bend, to);
            else sink.Line(at, to);
            at = to;
        }
    }

    /// <summary>
    /// Scales are signed numbers with 14 bits of fraction: 16384 is 1 and 8192 is 0.5.
    /// </summary>
    private float Fixed(int at) => Short(at) / 16384f;
}
