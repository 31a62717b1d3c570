using System.Globalization;

/// <summary>
/// When a state is entered: the event that it waits for, with all values that the event has to have. The event's name says also
/// how to find out whether it has happened long ago; see <see cref="TutorialConditions"/>.
/// </summary>
public sealed class TutorialCondition
{
    private readonly Dictionary<string, string> _enterCondition;
    private readonly Action<TutorialCondition, Action<bool>>? _poll;

    public TutorialCondition(IDictionary<string, object?> data)
    {
        _enterCondition = data.ToDictionary(pair => pair.Key, pair => Convert.ToString(pair.Value, CultureInfo.InvariantCulture)!);
        _poll = TutorialConditions.PollForType(_enterCondition["event"]);
    }

    /// <summary>All that the event has to have.</summary>
    public IReadOnlyDictionary<string, string> Pairs => _enterCondition;

    public string? this[string key] => _enterCondition.GetValueOrDefault(key);

    public bool ShouldEnter(Dictionary<string, string> what) => _enterCondition["event"] switch
    {
        "BundlePurchased" => IsSame("event", what) && IsSame("symbol", what),
        // Several ways may lead there.
        "Granted" => what["event"] == "Granted" && _enterCondition["request"].Split(',').Contains(what["request"]),
        _ => _enterCondition.All(pair => what.TryGetValue(pair.Key, out var value) && value == pair.Value),
    };

    /// <summary>Answers once, now or after a reply, whether what it waits for is so already.</summary>
    public void Poll(Action<bool> answer)
    {
        if (_poll is null) answer(false);
        else _poll(this, answer);
    }

    // Stores write their names in any case.
    private bool IsSame(string key, Dictionary<string, string> what) =>
        what.TryGetValue(key, out var value) && value.Equals(this[key], StringComparison.OrdinalIgnoreCase);
}
