/*
 * Holds a colour as four floats and carries it between text, bytes and arithmetic. Text goes
 * through TryParse, which gathers the digits into one number and hands its parts to FromBytes. On
 * the way out, Packed and ToString share the rounding in Byte, and only there are channels
 * clamped, so sums in between may leave 0 to 1.
 */
using System.Globalization;

namespace Engine;

/// <summary>Red, green, blue and alpha from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => default;

    public static Color FromBytes(int r, int g, int b, int a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>Reads "#RGB", "#RGBA", "#RRGGBB" or "#RRGGBBAA", the mark being optional.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        // A caller that ignores a false result is left with white.
        color = White;
        if (text.StartsWith("#")) text = text[1..];
        if (text.Length is not (3 or 4 or 6 or 8)) return false;
        if (!uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)) return false;
        // Missing alpha is filled in as opaque, which leaves two layouts to take apart: F80
        // becomes F80F.
        if (text.Length is 3 or 6) bits = text.Length == 3 ? bits << 4 | 0xF : bits << 8 | 0xFF;
        // The factor 17 doubles a short digit: 8 gives 136, which is 0x88.
        color = text.Length < 6
            ? FromBytes((int)(bits >> 12 & 15) * 17, (int)(bits >> 8 & 15) * 17, (int)(bits >> 4 & 15) * 17, (int)(bits & 15) * 17)
            : FromBytes((int)(bits >> 24), (int)(bits >> 16 & 255), (int)(bits >> 8 & 255), (int)(bits & 255));
        return true;
    }

    public static Color Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is not a colour");

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Lerp(Color a, Color b, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return new(a.R + (b.R - a.R) * share, a.G + (b.G - a.G) * share, a.B + (b.B - a.B) * share, a.A + (b.A - a.A) * share);
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>The four bytes as the graphics card reads them: red first in memory.</summary>
    public uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    public override string ToString() => $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

    /// <summary>
    /// The added half rounds to the nearest instead of cutting off: 0.5 gives 127.5 + 0.5, so 128.
    /// </summary>
    private static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}
