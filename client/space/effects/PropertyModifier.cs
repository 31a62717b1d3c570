/// <summary>Lets several effects push the same numbers of an object's components for a moment, such as two hits that shake one camera.</summary>
public sealed class PropertyModifier : Component
{
    private readonly Dictionary<string, PropertyEntry> map = [];

    /// <summary>
    /// Sets a property at once to a value, from where it goes back to what it was before anybody pushed it. A push that is weaker
    /// than what the property already is does nothing. Static functions leave no garbage.
    /// </summary>
    public static void Punch<T>(T target, string property, Func<T, float> getter, Action<T, float> setter, PropertyEntry.EvalMode mode, float value, float fadeTime)
        where T : Component
    {
        var map = target.Object.GetOrAdd<PropertyModifier>().map;
        if (!map.TryGetValue(property, out var entry)) map[property] = entry = Watch(target, getter, setter, mode);
        entry.Punch(value, fadeTime);
    }

    protected override void OnFrame()
    {
        foreach (var entry in map.Values) entry.Refresh();
    }

    protected override void OnDisabled()
    {
        foreach (var entry in map.Values) entry.Clear();
    }

    // Apart, since a method with a closure makes it each time it is called.
    private static PropertyEntry Watch<T>(T target, Func<T, float> getter, Action<T, float> setter, PropertyEntry.EvalMode mode) where T : Component =>
        new(() => getter(target), value => setter(target, value), mode);
}
