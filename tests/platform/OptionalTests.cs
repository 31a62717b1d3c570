/*
 * Pins down how the optional types treat a missing value, a cleared one and null, and how
 * OptionalInt is converted from numbers. Reading a missing value gives the default, null, a
 * replacement or an exception, depending on how it is asked for. Null held by an Optional is a
 * value of its own, distinct from a missing one.
 */
using System.ComponentModel;
using Core.Platform.SDK.Common;

namespace Tests.Platform;

public sealed class OptionalTests
{
    [Fact]
    public void AMissingValueIsReplacedOrRefused()
    {
        var missing = new OptionalInt();
        // The conversion to int turns a missing value into 0 without complaint, while the one to
        // int? keeps the difference as null.
        int zero = missing;
        Assert.Equal((0, null, 7), (zero, (int?)missing, missing.GetOrElse(7)));
        Assert.False(missing.TryGet(out _));
        // The function throws when called, so this passes only if Map leaves it alone for a
        // missing value.
        Assert.False(missing.Map<string, Optional<string>>(_ => throw new()).HasValue);
        Assert.Equal("Optional value does not exist, but it was forced.", Assert.Throws<ArgumentException>(() => missing.GetOrThrow()).Message);
        Assert.Throws<TimeoutException>(() => missing.GetOrThrow(() => new TimeoutException()));
        Assert.Throws<NullReferenceException>(() => missing.SetValue(null));
        // The refused null must not have marked the value as present.
        Assert.False(missing.HasValue);
    }

    [Fact]
    public void AValueIsThereUntilItIsCleared()
    {
        OptionalInt seven = 7;
        int number = seven;
        // The replacement throws if it is ever run, which shows that GetOrElse asks for it only
        // when the value is missing.
        Assert.Equal((7, 7, 7), (number, (int?)seven, seven.GetOrElse(() => throw new())));
        // A null result from the function counts as missing unless allowNull is set.
        Assert.False(seven.Map<string?, Optional<string?>>(_ => null).HasValue);
        Assert.True(seven.Map<string?, Optional<string?>>(_ => null, allowNull: true).HasValue);
        seven.Clear();
        // Clearing also resets Value to 0, so the old 7 cannot be read by someone who skips
        // HasValue.
        Assert.Equal((false, 0), (seven.HasValue, seven.Value));

        // Unlike Map, assigning null directly makes a present value that is null.
        Optional<string?> nothing = (string?)null;
        Assert.True(nothing.HasValue);
    }

    [Fact]
    public void LongNumbersBecomeOptionalOnes()
    {
        var converter = TypeDescriptor.GetConverter(typeof(OptionalInt));
        Assert.True(converter.CanConvertTo(typeof(OptionalInt)));
        Assert.Equal(5, Assert.IsType<OptionalInt>(converter.ConvertTo(5L, typeof(OptionalInt))).Value);
        // Only the long 5L is accepted above; a boxed int holding the same number is refused.
        Assert.Throws<NotSupportedException>(() => converter.ConvertTo(5, typeof(OptionalInt)));
    }
}
