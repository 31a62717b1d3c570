/// <summary>A property that effects push, and all that push it now.</summary>
public sealed class PropertyEntry(Func<float> getter, Action<float> setter, PropertyEntry.EvalMode evalMode)
{
    private readonly float initialValue = getter();
    private readonly List<(float Value, double Start, float FadeTime)> modifiers = [];

    /// <summary>Which of several pushes counts.</summary>
    public enum EvalMode { Greatest, Least }

    public void Punch(float value, float fadeTime)
    {
        if (!IsStronger(value, getter())) return;
        modifiers.Add((value, Clock.Time, fadeTime));
        Refresh();
    }

    /// <summary>Writes what the property is at this moment.</summary>
    public void Refresh()
    {
        if (modifiers.Count == 0) return;
        var result = initialValue;
        for (var i = modifiers.Count - 1; i >= 0; i--)
        {
            var (value, start, fadeTime) = modifiers[i];
            var share = (float)(Clock.Time - start) / fadeTime;
            if (share >= 1) modifiers.RemoveAt(i);
            else if (float.Lerp(value, initialValue, share) is var now && IsStronger(now, result)) result = now;
        }
        setter(result);
    }

    /// <summary>Ends all pushes.</summary>
    public void Clear()
    {
        if (modifiers.Count > 0) setter(initialValue);
        modifiers.Clear();
    }

    private bool IsStronger(float value, float other) => evalMode == EvalMode.Greatest ? value > other : value < other;
}
