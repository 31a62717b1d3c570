namespace Engine;

/// <summary>The keys of one property, tied to the object that has it.</summary>
internal abstract class ClipTrack
{
    /// <summary>Sets the value of a moment; with a weight below 1 mixed into what is there.</summary>
    public abstract void Show(float time, float weight);
}

internal sealed class ClipTrack<TOwner, TValue>(TOwner owner, Func<TOwner, TValue> get, Action<TOwner, TValue> set, ClipKey[] keys) : ClipTrack
    where TOwner : class
{
    private static readonly Func<TValue, TValue, float, TValue>? _mix = Blend<TValue>.Mix;

    private readonly TValue[] _values = Array.ConvertAll(keys, static k => (TValue)Values.Read(typeof(TValue), k.Value));
    private int _shown = -1;

    public override void Show(float time, float weight)
    {
        if (owner is IMortal { IsDestroyed: true }) return;
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (_mix is null)
        {
            // A flag is set once a key, so that one that the game takes back stays so.
            var key = Math.Max(0, next - 1);
            if (key != _shown && weight >= 0.5f) set(owner, _values[_shown = key]);
            return;
        }
        var value = next == 0 ? _values[0] : next == keys.Length ? _values[^1] : Between(next, time);
        set(owner, weight < 1 ? _mix(get(owner), value, weight) : value);
    }

    private TValue Between(int next, float time)
    {
        var (from, to) = (keys[next - 1], keys[next]);
        return _mix!(_values[next - 1], _values[next], to.Ease.Apply((time - from.Time) / (to.Time - from.Time)));
    }
}
