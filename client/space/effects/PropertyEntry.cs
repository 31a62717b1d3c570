/// <summary>A property that effects push, and all that push it now.</summary>
public sealed class PropertyEntry(Func<float> getter, Action<float> setter, PropertyEntry.EvalMode evalMode)
{
    private readonly float initialValue = getter();
    private readonly List<Modifier> modifiers = [];

    /// <summary>Which of several pushes counts: all of them together, or one.</summary>
    public enum EvalMode { Cumulative, Greatest, Least }

    /// <summary>What a push does where all count. What is added comes first.</summary>
    public enum Mode { Add, Multiply }

    /// <summary>Sets it at once; the push fades in so many seconds.</summary>
    public void Punch(float value, float fadeTime)
    {
        if (evalMode != EvalMode.Cumulative && !IsStronger(value, getter())) return;
        Add(new(value, evalMode == EvalMode.Cumulative ? 0 : initialValue, Clock.Time, 0, fadeTime, Mode.Add));
    }

    /// <summary>Comes and goes again.</summary>
    public void InOut(float value, float inTime, float outTime, Mode mode) => Add(new(value, mode == Mode.Multiply ? 1 : 0, Clock.Time, inTime, outTime, mode));

    /// <summary>Writes what the property is at this moment.</summary>
    public void Refresh()
    {
        if (modifiers.Count == 0) return;
        var (result, factor) = (initialValue, 1f);
        for (var i = modifiers.Count - 1; i >= 0; i--)
        {
            var (modifier, now) = (modifiers[i], modifiers[i].Now);
            if (modifier.IsOver) modifiers.RemoveAt(i);
            else if (evalMode != EvalMode.Cumulative) result = IsStronger(now, result) ? now : result;
            else if (modifier.Mode == Mode.Add) result += now;
            else factor *= now;
        }
        setter(result * factor);
    }

    /// <summary>Ends all pushes.</summary>
    public void Clear()
    {
        if (modifiers.Count > 0) setter(initialValue);
        modifiers.Clear();
    }

    private void Add(Modifier modifier)
    {
        modifiers.Add(modifier);
        Refresh();
    }

    private bool IsStronger(float value, float other) => evalMode == EvalMode.Greatest ? value > other : value < other;

    /// <param name="Rest">What it is before and after.</param>
    private readonly record struct Modifier(float Value, float Rest, double Start, float InTime, float OutTime, Mode Mode)
    {
        public bool IsOver => Clock.Time - Start >= InTime + OutTime;

        public float Now => (float)(Clock.Time - Start) is var age && age < InTime ? float.Lerp(Rest, Value, age / InTime) : float.Lerp(Value, Rest, (age - InTime) / OutTime);
    }
}
