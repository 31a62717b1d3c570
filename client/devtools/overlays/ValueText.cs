/*
 * Turns a value into a short text according to its type. Of takes the first case that fits and
 * calls itself for parts, such as the items of a tuple or the shader of a material; Group does the
 * same for the numbers of vectors and colours. Collections give only their count and element type,
 * through KindOf.
 */
using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>Any value as a short text, for developers.</summary>
internal static class ValueText
{
    private const int LongestText = 200;

    /// <summary>
    /// The order of the cases matters: destroyed objects are caught first, before a later case
    /// would ask them for a name. Numbers keep up to three decimals, so 1.23456 becomes 1.235,
    /// while -0.0004 rounds to -0 and adding 0.0 turns that into 0.
    /// </summary>
    public static string Of(object? value) => value switch
    {
        null or IMortal { IsDestroyed: true } => "null",
        string text => text.Length > LongestText ? text[..LongestText] : text,
        float number => Of((double)number),
        // Nobody wants to read "-0".
        double number => (Math.Round(number, 3) + 0.0).ToString("0.###", CultureInfo.InvariantCulture),
        Vector2 v => Group(v.X, v.Y),
        Vector3 v => Group(v.X, v.Y, v.Z),
        Vector4 v => Group(v.X, v.Y, v.Z, v.W),
        Quaternion q => Group(q.X, q.Y, q.Z, q.W),
        Color c => Group(c.R, c.G, c.B, c.A),
        Rect r => $"({Of(r.Min)}, {Of(r.Size)})",
        SceneObject o => o.Name,
        Transform t => t.Object.Name,
        Component c => $"{c.Name} ({c.GetType().Name})",
        Sprite picture => picture.Name,
        Shader shader => shader.Name,
        Material material => $"{Of(material.Shader)} (Material)",
        ITuple many => $"({string.Join(", ", Enumerable.Range(0, many.Length).Select(i => Of(many[i])))})",
        ICollection many => $"{many.Count} × {KindOf(many)}",
        IFormattable known => known.ToString(null, CultureInfo.InvariantCulture),
        bool known => known.ToString(),
        _ => Plain(value.GetType()),
    };

    private static string Group(params ReadOnlySpan<float> numbers)
    {
        var texts = new string[numbers.Length];
        for (var i = 0; i < numbers.Length; i++) texts[i] = Of(numbers[i]);
        return $"({string.Join(", ", texts)})";
    }

    /// <summary>
    /// An array knows its element type; otherwise the last type argument counts, so a
    /// Dictionary&lt;string, int&gt; with 3 entries gives "3 × Int32". With neither it is Object.
    /// </summary>
    private static string KindOf(ICollection many) =>
        Plain(many.GetType().GetElementType() ?? many.GetType().GetGenericArguments().LastOrDefault() ?? typeof(object));

    /// <summary>
    /// Cuts the mark that generic names carry: List`1 becomes List.
    /// </summary>
    private static string Plain(Type type) => type.Name.Split('`')[0];
}
