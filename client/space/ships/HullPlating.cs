/*
 * Paints one square picture in code, with tone, two slopes and gloss in the four bytes of a pixel,
 * and keeps it for later readers. Draw splits the square into rows and the rows into plates; Plate
 * lays down a flat fill, then cuts joints and details into it. Fill and Bend both write through
 * Set, whose coordinates wrap at the borders, so a plate may run over the edge and the picture
 * still tiles.
 */
namespace Space;

/// <summary>The plates that all ships are covered with: their tone, the slopes of the joints between them, and how they shine.</summary>
internal static class HullPlating
{
    private const int Size = 1024;

    private static Texture? _texture;

    /// <summary>The picture of the plates, which can be laid side by side.</summary>
    public static Texture Texture => _texture ??= Draw();

    private static Texture Draw()
    {
        var pixels = new byte[Size * Size * 4];
        for (var i = 0; i < pixels.Length; i += 4) (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (128, 128, 128, 90);
        // The fixed seed repeats the same plates in each run. They share this one sequence, so an
        // additional draw from it changes the plates that follow.
        var random = new Random(7);
        for (var top = 0; top < Size;)
        {
            var height = Math.Min(Size - top, random.Next(4, 16) * 16);
            // A rest too thin for a row joins this one: at top 800 with height 192, 32 would
            // remain, so the row becomes 224 high.
            if (Size - top - height < 48) height = Size - top;
            // Moves the upright joints of each row by its own amount, so that they seldom line up.
            var shift = random.Next(Size);
            for (var left = 0; left < Size;)
            {
                var width = Math.Min(Size - left, random.Next(6, 30) * 16);
                if (Size - left - width < 64) width = Size - left;
                Plate(pixels, random, left + shift, top, width, height);
                left += width;
            }
            top += height;
        }
        return new(Size, Size, TextureFormat.Color, pixels, repeat: true);
    }

    private static void Plate(byte[] pixels, Random random, int left, int top, int width, int height)
    {
        var tone = 112 + random.Next(34) - (random.Next(7) == 0 ? 40 : 0);
        var gloss = 60 + random.Next(90);
        Fill(pixels, left, top, width, height, tone, gloss);
        // Comes after the fill, which would level the slopes and cover the joint.
        Groove(pixels, left, top, width, height, 3);
        // From 4 to 6, or where the plate is too small for its detail, it stays plain.
        switch (random.Next(7))
        {
            case 0 when width > 120 && height > 60:
                // A hatch.
                Fill(pixels, left + 20, top + 16, width / 3, height - 32, tone - 14, gloss + 20);
                Groove(pixels, left + 20, top + 16, width / 3, height - 32, 1);
                break;
            case 1 when width > 100 && height > 60:
                // Slits that let heat out.
                for (var y = top + 14; y < top + height - 16; y += 9) Fill(pixels, left + 18, y, width - 36, 4, 40, 20);
                break;
            case 2 when height > 90:
                Groove(pixels, left, top + height / 2, width, height - height / 2, 1);
                break;
            case 3 when width > 160:
                for (var x = left + 16; x < left + width - 16; x += 26)
                {
                    Fill(pixels, x, top + 9, 4, 4, tone - 40, gloss);
                    Fill(pixels, x, top + height - 13, 4, 4, tone - 40, gloss);
                }
                break;
        }
    }

    private static void Fill(byte[] pixels, int left, int top, int width, int height, int tone, int gloss)
    {
        for (var y = top; y < top + height; y++)
            for (var x = left; x < left + width; x++) Set(pixels, x, y, tone, 128, 128, gloss);
    }

    /// <summary>A dark joint around a plate whose edges fall off towards it.</summary>
    private static void Groove(byte[] pixels, int left, int top, int width, int height, int depth)
    {
        // At depth 3, rings 0 to 2 are dark and level, and rings 3 to 5 are sloped and 14 lighter.
        // Both loops meet the corners, which lighten twice and keep the second slope.
        for (var i = 0; i < depth * 2; i++)
        {
            var (tone, slope) = (i < depth ? 38 : -1, i < depth ? 0 : 60);
            for (var x = left + i; x < left + width - i; x++)
            {
                Bend(pixels, x, top + i, tone, 0, -slope);
                Bend(pixels, x, top + height - 1 - i, tone, 0, slope);
            }
            for (var y = top + i; y < top + height - i; y++)
            {
                Bend(pixels, left + i, y, tone, -slope, 0);
                Bend(pixels, left + width - 1 - i, y, tone, slope, 0);
            }
        }
    }

    private static void Bend(byte[] pixels, int x, int y, int tone, int slopeU, int slopeV)
    {
        var at = Index(x, y);
        // A tone below zero keeps the gloss and lightens the tone already there.
        Set(pixels, x, y, tone < 0 ? pixels[at] + 14 : tone, 128 + slopeU, 128 + slopeV, tone < 0 ? pixels[at + 3] : 20);
    }

    private static void Set(byte[] pixels, int x, int y, int tone, int slopeU, int slopeV, int gloss)
    {
        var at = Index(x, y);
        (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) = (Byte(tone), Byte(slopeU), Byte(slopeV), Byte(gloss));
    }

    /// <summary>
    /// The mask wraps only because Size is a power of two: x 1030 becomes 6.
    /// </summary>
    private static int Index(int x, int y) => ((y & Size - 1) * Size + (x & Size - 1)) * 4;

    private static byte Byte(int value) => (byte)Math.Clamp(value, 0, 255);
}
