namespace Core.Reporting;

/// <summary>Takes what the game reports about itself: errors, and what players do.</summary>
public interface IReporter
{
    /// <summary>Sets a value that goes with all later reports.</summary>
    void SetUser(string id);

    /// <inheritdoc cref="SetUser"/>
    void SetKey(string key, string value);

    void Event(string name, params ReadOnlySpan<(string Key, object Value)> values);

    /// <summary>Reports an error that the game survived.</summary>
    void Error(Exception exception);
}
