/// <summary>Lets several effects push the same numbers of an object's components for a moment, such as two hits that shake one camera.</summary>
public sealed class PropertyModifier : Component
{
    private readonly Dictionary<string, PropertyEntry> map = [];

    /// <summary>
    /// Sets a property at once to a value, from where it goes back to what it was before anybody pushed it. A push that is weaker
    /// than what the property already is does nothing. Static functions leave no garbage.
    /// </summary>
    public static void Punch<T>(T target, string property, Func<T, float> getter, Action<T, float> setter, PropertyEntry.EvalMode mode, float value, float fadeTime)
        where T : Component => Find(target, property, getter, setter, mode).Punch(value, fadeTime);

    /// <summary>Pushes a property on top of whatever else does, slowly there and back.</summary>
    public static void InOut<T>(T target, string property, Func<T, float> getter, Action<T, float> setter, float value, float inTime, float outTime, PropertyEntry.Mode how)
        where T : Component => Find(target, property, getter, setter, PropertyEntry.EvalMode.Cumulative).InOut(value, inTime, outTime, how);

    protected override void OnFrame()
    {
        foreach (var entry in map.Values) entry.Refresh();
    }

    protected override void OnDisabled()
    {
        foreach (var entry in map.Values) entry.Clear();
    }

    private static PropertyEntry Find<T>(T target, string property, Func<T, float> getter, Action<T, float> setter, PropertyEntry.EvalMode mode) where T : Component
    {
        var map = target.Object.GetOrAdd<PropertyModifier>().map;
        return map.TryGetValue(property, out var entry) ? entry : map[property] = Watch(target, getter, setter, mode);
    }

    // Apart, since a method with a closure makes it each time it is called.
    private static PropertyEntry Watch<T>(T target, Func<T, float> getter, Action<T, float> setter, PropertyEntry.EvalMode mode) where T : Component =>
        new(() => getter(target), value => setter(target, value), mode);
}
