/// <summary>How screens and their parts stay up to date.</summary>
public static class FollowExtensions
{
    /// <summary>
    /// Shows something now, after each reply that has raised one of the signals, and when the language changes. Following
    /// with the same method again, for another record, drops the signals of the one before. It ends with the component;
    /// while the object is switched off it rests, and is up to date when that is switched on.
    /// </summary>
    /// <param name="show">A method, or a lambda that uses fields only.</param>
    /// <param name="changes">The signals; null ones are left out.</param>
    public static void Follow(this Component component, Action show, params ReadOnlySpan<ISignal?> changes)
    {
        // Each call makes another closure, so the record before would be shown as well.
        if (show.Target != component && show.Target?.GetType().Name.StartsWith("<>c__DisplayClass", StringComparison.Ordinal) == true)
            throw new ArgumentException("What is shown has to stand in a field, not in a variable around the lambda", nameof(show));
        component.Object.GetOrAdd<Follower>().Follow(component, show, changes);
    }
}
