public static class EnumExtensions
{
    /// <summary>The member of this name, of the same type as the value. A name that there isn't is an error.</summary>
    public static T FromString<T>(this T value, string text) where T : struct, Enum =>
        Enum.TryParse<T>(text, out var member) ? member : throw new ArgumentException($"String value: {text} not found in enum");
}
