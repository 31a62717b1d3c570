using System.ComponentModel;

namespace Core.Platform.SDK.Common;

/// <summary>A field that may be missing, and says so.</summary>
[TypeConverter(typeof(OptionalTypeConverter))]
public abstract class Optional
{
    public bool HasValue;

    public abstract object? GetValue();
    public abstract void SetValue(object? value);
    public abstract Type GetOptionalType();
}

/// <inheritdoc/>
public class Optional<T> : Optional
{
    public T Value = default!;

    public static implicit operator Optional<T>(T value)
    {
        var optional = new Optional<T>();
        optional.Set(value);
        return optional;
    }

    public static implicit operator T(Optional<T>? optional) => optional is { HasValue: true } ? optional.Value : default!;

    public override object? GetValue() => Value;
    public override void SetValue(object? value) => Set((T)value!);
    public override Type GetOptionalType() => typeof(T);

    public virtual void Set(T value) => (Value, HasValue) = (value, true);
    public virtual void Clear() => (Value, HasValue) = (default!, false);

    public T GetOrThrow() => GetOrThrow(null);

    public T GetOrThrow(Func<Exception?>? exFactory) =>
        HasValue ? Value : throw exFactory?.Invoke() ?? new ArgumentException("Optional value does not exist, but it was forced.");

    public bool TryGet(out T value)
    {
        value = Value;
        return HasValue;
    }

    public T GetOrElse(T otherwise) => HasValue ? Value : otherwise;
    public T GetOrElse(Func<T> otherwise) => HasValue ? Value : otherwise();

    /// <summary>The value, changed by a function. A result of null counts as missing unless it is allowed.</summary>
    public TResultOptional Map<TResult, TResultOptional>(Func<T, TResult> function, bool allowNull = false)
        where TResultOptional : Optional<TResult>, new()
    {
        var mapped = new TResultOptional();
        if (HasValue && function(Value) is var result && (allowNull || result is not null)) mapped.Set(result);
        return mapped;
    }

    public Optional<T> DoIfExists(Action<T> callback)
    {
        if (HasValue) callback(Value);
        return this;
    }

    public Optional<T> DoIfNotExists(Action callback)
    {
        if (!HasValue) callback();
        return this;
    }
}
