using System.Globalization;

namespace Kelm.Extensions;

public static class FormatExtensions
{
    private static readonly NumberFormatInfo _spaces = new() { NumberGroupSeparator = " " };

    /// <summary>Whole thousands with a "K"; below, and for negative numbers, all digits.</summary>
    public static string ToStringKiloFormat(this long i) => i < 1000 ? $"{i}" : $"{i / 1000}K";

    /// <summary>All digits, in groups of three.</summary>
    public static string ToStringWithSpaces<T>(this T value) where T : IFormattable => value.ToString("#,0", _spaces);
}
