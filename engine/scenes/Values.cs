using System.Collections;
using System.Globalization;

namespace Engine;

/// <summary>Turns the texts of scene files into the values that properties take.</summary>
internal static class Values
{
    private static readonly Dictionary<Type, Func<string, object>> _readers = new()
    {
        [typeof(string)] = text => text,
        [typeof(bool)] = text => text switch { "true" => true, "false" => false, _ => throw new FormatException($"'{text}' is neither 'true' nor 'false'") },
        [typeof(int)] = text => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var i) ? i : throw new FormatException($"'{text}' is not a whole number"),
        [typeof(long)] = text => long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var i) ? i : throw new FormatException($"'{text}' is not a whole number"),
        [typeof(float)] = text => Number(text),
        [typeof(double)] = text => (double)Number(text),
        [typeof(Color)] = text => Theme.ReadColor(text),
        [typeof(Gradient)] = text => Gradient.Through(Array.ConvertAll(Split(text), static color => Theme.ReadColor(color))),
        [typeof(Vector2)] = text => Numbers(text, 2) is var n ? new Vector2(n[0], n[1]) : default,
        [typeof(Vector3)] = text => Numbers(text, 3) is var n ? new Vector3(n[0], n[1], n[2]) : default,
        [typeof(Vector4)] = text => Numbers(text, 4) is var n ? new Vector4(n[0], n[1], n[2], n[3]) : default,
        [typeof(Sound)] = Sounds.Get,
        [typeof(MixerGroup)] = text => Mixer.Main.Find(text) ?? throw new FormatException($"The mixer has no group '{text}'"),
        [typeof(Quaternion)] = text => Numbers(text, 3) is var n ? Angles.ToRotation(new(n[0], n[1], n[2])) : default,
        [typeof(Sprite)] = Sprites.Get,
    };

    /// <summary>What messages call a type whose values are content of their own; null for plain values.</summary>
    public static string? ContentKind(Type type)
    {
        type = ItemType(type) ?? type;
        return type == typeof(Sprite) ? "picture" : type == typeof(Sound) ? "sound" : null;
    }

    /// <summary>Whether all that a plan makes can share the value: not a list, which belongs to one, nor content, which may come and go.</summary>
    public static bool IsShared(Type type) => ItemType(type) is null && ContentKind(type) is null;

    public static object Read(Type type, string text)
    {
        if (_readers.TryGetValue(type, out var read)) return read(text);
        if (type.IsEnum) return ReadEnum(type, text);
        if (Nullable.GetUnderlyingType(type) is { } inner) return Read(inner, text);
        if (ItemType(type) is { } item)
            return MakeList(type, item, Split(text).Select(part => Read(item, part)).ToList());
        throw new FormatException($"{type.Name} cannot be written in a scene file");
    }

    /// <summary>The items of a list, which commas part.</summary>
    public static string[] Split(string text) => text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    /// <summary>What a list or array holds; null for anything else.</summary>
    public static Type? ItemType(Type type)
    {
        if (type.IsArray) return type.GetElementType();
        if (!type.IsGenericType || type.GetGenericArguments() is not [var item]) return null;
        return type.IsAssignableFrom(typeof(List<>).MakeGenericType(item)) ? item : null;
    }

    /// <summary>An array, or a list where the type asks for one.</summary>
    public static IList MakeList(Type type, Type item, IReadOnlyCollection<object?> items)
    {
        var array = Array.CreateInstance(item, items.Count);
        ((ICollection)items.ToArray()).CopyTo(array, 0);
        return type.IsAssignableFrom(array.GetType()) ? array : (IList)Activator.CreateInstance(type, array)!;
    }

    private static object ReadEnum(Type type, string text)
    {
        // "top-left" is TopLeft.
        if (Enum.TryParse(type, text.Replace("-", "").Replace(' ', ','), true, out var value) && !char.IsDigit(text[0])) return value;
        throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}");
    }

    private static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{text}' is not a number");

    /// <summary>So many numbers; a single one stands for all, and of four sides two suffice: left and right, top and bottom.</summary>
    private static float[] Numbers(string text, int count)
    {
        var numbers = Array.ConvertAll(text.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries), Number);
        if (numbers.Length == 1) return [.. Enumerable.Repeat(numbers[0], count)];
        if (numbers.Length == 2 && count == 4) return [.. numbers, .. numbers];
        return numbers.Length == count ? numbers : throw new FormatException($"'{text}' should be {count} numbers");
    }
}
