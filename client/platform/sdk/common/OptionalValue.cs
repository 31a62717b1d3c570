namespace Core.Platform.SDK.Common;

public class OptionalValue<T> : Optional<T> where T : struct
{
    public static implicit operator T?(OptionalValue<T>? optional) => optional is { HasValue: true } ? optional.Value : null;
}

public class OptionalInt : OptionalValue<int>
{
    public OptionalInt() { }
    public OptionalInt(int value) => Set(value);

    public static implicit operator OptionalInt(int value) => new(value);
}
