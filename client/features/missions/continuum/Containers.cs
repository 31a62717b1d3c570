using System.Globalization;
using Core.Serialization;

namespace Continuum;

/// <summary>
/// The player's collectors of the continuum resource. Those that are unlocked fill by themselves, and rest after they
/// were emptied; how full they are follows from the clock.
/// </summary>
public sealed partial class Containers : ISerializable
{
    private const int MaxCount = 5;

    public int id;

    private int[] _manualFillCounts = new int[MaxCount];
    private byte _locks;
    private readonly DateTime[] _autoFillStartTimes = new DateTime[MaxCount];
    private ContainerConfig[] _configs = [];

    public int Count => _manualFillCounts.Length;
    public int FullCount => Indices.Count(IsFull);
    public int CountUnlocked => Indices.Count(IsUnlocked);
    public List<int> InProgressContainerIndices => [.. Indices.Where(IsInPorgress)];
    public bool AnyIsProgress => Indices.Any(IsInPorgress);

    private IEnumerable<int> Indices => Enumerable.Range(0, Count);

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeArray("manual_fill_counts", ref _manualFillCounts);
        var locks = (int)_locks;
        if (s.Serialize("locks", ref locks)) _locks = unchecked((byte)locks);

        string[]? starts = null;
        if (s.isLoading && s.SerializeArray("auto_fill_starts", ref starts))
        {
            for (var i = 0; i < Math.Min(starts.Length, MaxCount); i++)
                JsonValue.TryConvert("auto_fill_starts", starts[i], ParseStart, ref _autoFillStartTimes[i]);
        }
        s.SerializeArray("container_configs", ref _configs);
    }

    public bool IsUnlocked(int containerIndex) => containerIndex is >= 0 and < MaxCount
        ? (_locks & 1 << containerIndex) != 0
        : throw new ArgumentOutOfRangeException(nameof(containerIndex), "Invalid container index. Index out of range.");

    public bool IsCoolingDown(int containerIndex) => Clock.UtcNow < _autoFillStartTimes[containerIndex];

    public int GetManualFill(int containerIndex) => IsUnlocked(containerIndex) ? _manualFillCounts[containerIndex] : 0;

    /// <summary>The units that came by themselves, which can be more than the container holds.</summary>
    public int GetAutoFill(int containerIndex)
    {
        var config = _configs[containerIndex];
        var unit = config.UnitSeconds;
        var elapsed = IsUnlocked(containerIndex) && !IsCoolingDown(containerIndex) ? -UntilStart(containerIndex).TotalSeconds : 0;
        // One that was never started has filled for two thousand years.
        return int.CreateSaturating(Math.Floor(elapsed / unit * config.FillRateQuantity));
    }

    public int GetTotalFill(int containerIndex) =>
        int.CreateSaturating((long)GetAutoFill(containerIndex) + GetManualFill(containerIndex));

    /// <summary>How full the container is, from 0 to 1.</summary>
    public float FillAmountAsRate(int containerIndex) =>
        Math.Clamp((float)GetTotalFill(containerIndex) / _configs[containerIndex].FillCap, 0, 1);

    public bool IsFull(int containerIndex) => FillAmountAsRate(containerIndex) == 1;

    public bool IsInPorgress(int containerIndex) =>
        IsUnlocked(containerIndex) && !IsCoolingDown(containerIndex) && FillAmountAsRate(containerIndex) < 1;

    /// <summary>How many units the player can still put in.</summary>
    public int MaxManualIncrementFor(int containerIndex) =>
        IsUnlocked(containerIndex) ? Math.Max(0, _configs[containerIndex].FillCap - GetTotalFill(containerIndex)) : 0;

    public int CooldownMinutesRemaining(int containerIndex) => IsUnlocked(containerIndex) && IsCoolingDown(containerIndex)
        ? (int)MathF.Ceiling((float)UntilStart(containerIndex).TotalMinutes)
        : 0;

    public int SkipCost(int containerIndex) => _configs[containerIndex].SkipCostPerMinute * CooldownMinutesRemaining(containerIndex);
    public int UnlockCost(int containerIndex) => _configs[containerIndex].UnlockCost;
    public Currency UnlockCurrency(int containerIndex) => _configs[containerIndex].UnlockCurrency;

    public string PrettyCooldownTimer(int containerIndex) => (IsCoolingDown(containerIndex) ? UntilStart(containerIndex) : TimeSpan.Zero).ToClock();

    public string PrettyFillTimer(int containerIndex) => TimeSpan.FromSeconds(SecondsLeftToFull(containerIndex)).ToClock();

    /// <summary>The seconds until the container is full, with the rest of its cooldown.</summary>
    public double SecondsLeftToFull(int containerIndex) => IsUnlocked(containerIndex) ? Math.Max(0, SecondsToFill(containerIndex) + UntilStart(containerIndex).TotalSeconds) : 0;

    /// <summary>How long it fills from the moment at which it has cooled down.</summary>
    public double SecondsToFill(int containerIndex)
    {
        var config = _configs[containerIndex];
        return MathF.Floor((float)(config.FillCap - _manualFillCounts[containerIndex]) / config.FillRateQuantity * config.UnitSeconds);
    }

    /// <summary>The time until the container begins to fill; negative once it does.</summary>
    private TimeSpan UntilStart(int containerIndex) => _autoFillStartTimes[containerIndex] - Clock.UtcNow;

    private static DateTime ParseStart(object? text, IFormatProvider culture) => DateTime.ParseExact($"{text}", "yyyy-MM-ddTHH:mm:ssZ", culture,
        DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
}
