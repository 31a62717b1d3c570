namespace Utility.Extensions;

/// <summary>Arrays without one of their elements. The array itself stays as it is.</summary>
public static class ArrayExtensions
{
    public static T[] RemoveAt<T>(this T[] array, int index) => [.. array[..index], .. array[(index + 1)..]];
    public static T[] RemoveFirst<T>(this T[] array) => array[1..];
    public static T[] RemoveLast<T>(this T[] array) => array[..^1];
}
