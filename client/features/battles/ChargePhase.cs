/*
 * Holds what one phase of a charge changes in its action, with optional numbers so that a change
 * to 0 differs from no change. Each optional number keeps a marker value for missing: HasValue
 * tests for it, GetOr puts the caller's fallback in its place, and Serialize leaves the key out
 * when saving.
 */
namespace ShipBattle;

/// <summary>A stronger form of an action for those who wait. What it doesn't set stays as the action has it.</summary>
public sealed class ChargePhase : ISerializable
{
    public static readonly ChargePhase EMPTY = new();

    /// <summary>The seconds from the phase before.</summary>
    public int chargeTime;
    /// <summary>
    /// The explicit new() matters here and below: without it the struct's own initializer would not
    /// run, and the 0 left in it would read as a number that is set.
    /// </summary>
    public OptionalFloat cooldown = new();
    public OptionalFloat duration = new();
    public OptionalInt bonusAmount = new();
    public OptionalInt abilityAmount = new();
    public OptionalInt penaltyAmount = new();

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("charge_time", ref chargeTime);
        cooldown.Serialize(s, "cooldown");
        duration.Serialize(s, "duration");
        bonusAmount.Serialize(s, "bonus_amount");
        abilityAmount.Serialize(s, "ability_amount");
        penaltyAmount.Serialize(s, "penalty_amount");
    }
}

/// <summary>A number that may be missing.</summary>
public struct OptionalInt()
{
    /// <summary>
    /// This value stands for missing, so it can't be held as a number itself.
    /// </summary>
    private int _value = int.MinValue;

    public static implicit operator OptionalInt(int value) => new() { _value = value };

    public readonly bool HasValue => _value != int.MinValue;

    public readonly int GetOr(int fallback) => HasValue ? _value : fallback;

    public void Serialize(IStreamSerializer s, string key)
    {
        if (!s.isSaving || HasValue) s.Serialize(key, ref _value);
    }
}

/// <inheritdoc cref="OptionalInt"/>
public struct OptionalFloat()
{
    private float _value = float.NaN;

    public static implicit operator OptionalFloat(float value) => new() { _value = value };

    /// <summary>
    /// NaN is unequal even to itself, so a plain != would call every value set.
    /// </summary>
    public readonly bool HasValue => !float.IsNaN(_value);

    public readonly float GetOr(float fallback) => HasValue ? _value : fallback;

    public void Serialize(IStreamSerializer s, string key)
    {
        if (!s.isSaving || HasValue) s.Serialize(key, ref _value);
    }
}
