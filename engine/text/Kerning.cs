/*
 * Turns a font's kerning data into a distance for a pair of glyphs. The constructor does the
 * searching and fills one of two stores, the lookups or the plain pairs, and Between answers from
 * whichever is filled. The plain pairs hold finished values. A PairTable holds only arrays by
 * glyph index and offsets into the file, so Between goes on reading the font for as long as it is
 * used.
 */
namespace Engine;

/// <summary>How much closer two glyphs stand than their widths say: pair adjustments of the GPOS table, else the older kern table.</summary>
internal sealed class Kerning
{
    private readonly FontFile _font;
    /// <summary>
    /// One entry per lookup, in rising order of lookup index, with its subtables in file order,
    /// since the first match wins.
    /// </summary>
    private readonly List<PairTable[]> _lookups = [];
    /// <summary>
    /// The left glyph is in the upper 16 bits of the key, the right one in the lower.
    /// </summary>
    private readonly Dictionary<uint, short> _pairs = [];

    public Kerning(FontFile font)
    {
        _font = font;
        if (font.FindTable("GPOS") is { } positioning) ReadPositioning(positioning);
        // A GPOS table that yields no pair subtable still leads here, so the two stores are never
        // both filled.
        if (_lookups.Count == 0 && font.FindTable("kern") is { } kern) ReadPairs(kern);
    }

    /// <summary>The distance between two glyphs in font units; mostly negative.</summary>
    public int Between(int left, int right)
    {
        // Left 5 and right 7 give the key 0x00050007; an unlisted pair gives 0.
        if (_pairs.Count > 0) return _pairs.GetValueOrDefault((uint)left << 16 | (uint)right);
        var sum = 0;
        foreach (var tables in _lookups)
        {
            // Of one lookup, only the first table that knows the pair counts.
            foreach (var table in tables)
            {
                if (!table.TryFind(_font, left, right, out var distance)) continue;
                sum += distance;
                break;
            }
        }
        return sum;
    }

    private void ReadPositioning(int table)
    {
        const int pairAdjustment = 2, extension = 9;
        var features = table + _font.UShort(table + 6);
        var lookups = table + _font.UShort(table + 8);
        // Several features may name the same lookup. The set keeps it from being added twice and
        // puts the lookups in order.
        var wanted = new SortedSet<int>();
        for (var i = 0; i < _font.UShort(features); i++)
        {
            var entry = features + 2 + 6 * i;
            if (_font.UInt(entry) != 0x6B65726E) continue; // "kern"
            var feature = features + _font.UShort(entry + 4);
            for (var k = 0; k < _font.UShort(feature + 2); k++) wanted.Add(_font.UShort(feature + 4 + 2 * k));
        }

        foreach (var index in wanted)
        {
            var lookup = lookups + _font.UShort(lookups + 2 + 2 * index);
            var tables = new List<PairTable>();
            for (var i = 0; i < _font.UShort(lookup + 4); i++)
            {
                var kind = _font.UShort(lookup);
                var at = lookup + _font.UShort(lookup + 6 + 2 * i);
                // An extension subtable only wraps another: it names the real kind and a 32-bit
                // offset counted from its own start, so both are replaced before the kind is
                // tested.
                if (kind == extension)
                {
                    kind = _font.UShort(at + 2);
                    at += (int)_font.UInt(at + 4);
                }
                if (kind == pairAdjustment) tables.Add(new(_font, at));
            }
            if (tables.Count > 0) _lookups.Add([.. tables]);
        }
    }

    /// <summary>
    /// The key is read in one go, as a record stores left and right glyph side by side, followed by
    /// the distance. A pair that comes again replaces the earlier one.
    /// </summary>
    private void ReadPairs(int table)
    {
        var at = table + 4;
        for (var i = 0; i < _font.UShort(table + 2); i++)
        {
            // Only horizontal distances in the ordered format.
            if ((_font.UShort(at + 4) & 0xFF07) == 1)
                for (var k = 0; k < _font.UShort(at + 6); k++)
                    _pairs[_font.UInt(at + 14 + 6 * k)] = _font.Short(at + 18 + 6 * k);
            // The length includes the subtable's header, and skipped subtables must be stepped
            // over too.
            at += _font.UShort(at + 2);
        }
    }

    /// <summary>One subtable: pairs listed glyph by glyph, or a matrix of classes.</summary>
    private sealed class PairTable
    {
        private readonly int _at;
        private readonly bool _byClass;
        private readonly int _recordSize;
        private readonly int _advanceOffset;
        /// <summary>
        /// For each glyph its coverage index, or -1 where this subtable has nothing for it as the
        /// left one.
        /// </summary>
        private readonly short[] _coverage;
        private readonly ushort[] _leftClass = [];
        private readonly ushort[] _rightClass = [];
        private readonly int _rightClasses;

        public PairTable(FontFile font, int at)
        {
            _at = at;
            _byClass = font.UShort(at) == 2;
            var first = font.UShort(at + 4);
            // Each bit set in a value format stands for one two-byte value in every record, for
            // the left and the right glyph.
            _recordSize = 2 * (int.PopCount(first) + int.PopCount(font.UShort(at + 6)));
            // The advance is the third of the values that may be there.
            _advanceOffset = (first & 4) != 0 ? 2 * int.PopCount(first & 3) : -1;
            _coverage = ReadCoverage(font, at + font.UShort(at + 2));
            if (!_byClass) return;
            _leftClass = ReadClasses(font, at + font.UShort(at + 8));
            _rightClass = ReadClasses(font, at + font.UShort(at + 10));
            _rightClasses = font.UShort(at + 14);
        }

        /// <summary>
        /// True means that the pair is known, even at distance 0, and that ends the search in this
        /// lookup.
        /// </summary>
        public bool TryFind(FontFile font, int left, int right, out int distance)
        {
            distance = 0;
            var covered = _coverage[left];
            if (covered < 0) return false;
            if (_byClass)
            {
                // Rows are left classes, columns right ones. With 3 right classes and 2-byte
                // records, classes 1 and 2 lie (1 * 3 + 2) * 2 = 10 bytes into the matrix.
                distance = Advance(font, _at + 16 + (_leftClass[left] * _rightClasses + _rightClass[right]) * _recordSize);
                return true;
            }

            var set = _at + font.UShort(_at + 10 + 2 * covered);
            // The halving relies on records sorted by right glyph. An empty set makes high -1, so
            // the loop is skipped.
            var (low, high) = (0, font.UShort(set) - 1);
            while (low <= high)
            {
                var middle = (low + high) / 2;
                var record = set + 2 + middle * (2 + _recordSize);
                var second = font.UShort(record);
                if (second == right)
                {
                    distance = Advance(font, record + 2);
                    return true;
                }
                if (second < right) low = middle + 1;
                else high = middle - 1;
            }
            return false;
        }

        private int Advance(FontFile font, int values) => _advanceOffset < 0 ? 0 : font.Short(values + _advanceOffset);

        private static short[] ReadCoverage(FontFile font, int at)
        {
            var coverage = new short[font.GlyphCount];
            Array.Fill(coverage, (short)-1);
            var count = font.UShort(at + 2);
            for (var i = 0; i < count; i++)
            {
                if (font.UShort(at) == 1)
                {
                    coverage[font.UShort(at + 4 + 2 * i)] = (short)i;
                    continue;
                }
                var range = at + 4 + 6 * i;
                var start = font.UShort(range);
                // The counter is an int because a ushort would wrap round at a range ending in
                // 65535 and never stop. A range from 10 to 12 with first index 4 gives 4, 5 and 6.
                for (int glyph = start; glyph <= font.UShort(range + 2); glyph++)
                    coverage[glyph] = (short)(font.UShort(range + 4) + glyph - start);
            }
            return coverage;
        }

        private static ushort[] ReadClasses(FontFile font, int at)
        {
            // Glyphs that the table doesn't list stay in class 0, which has its own row or column
            // in the matrix.
            var classes = new ushort[font.GlyphCount];
            if (font.UShort(at) == 1)
            {
                var start = font.UShort(at + 2);
                for (var i = 0; i < font.UShort(at + 4); i++) classes[start + i] = font.UShort(at + 6 + 2 * i);
                return classes;
            }
            for (var i = 0; i < font.UShort(at + 2); i++)
            {
                var range = at + 4 + 6 * i;
                for (int glyph = font.UShort(range); glyph <= font.UShort(range + 2); glyph++) classes[glyph] = font.UShort(range + 4);
            }
            return classes;
        }
    }
}
