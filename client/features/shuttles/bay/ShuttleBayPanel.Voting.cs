using System.Globalization;
using Core.Extensions;

/// <remarks>The factions of an event that the captains decide with their missions. They come first.</remarks>
public sealed partial class ShuttleBayPanel
{
    private const string VotingRow = "FactionVotingListItem";
    private const string OrderEventKey = "event_shuttle_order_id";
    private const string OrderKey = "event_shuttle_order_value";

    private GameEvent? _votingEvent;

    private int VotingRows => _votingEvent is null ? 0 : 1;

    private static GameEvent? FindVotingEvent() =>
        Captain.factions.Select(faction => faction.FindGameEventForShuttleTokens()).LastOrDefault(running => running is not null) is { CurrentPhase.HasMultipleGoals: true } voting ? voting : null;

    /// <summary>The points of an event change all the time. Only one that comes or goes concerns the cards.</summary>
    private void OnEventsChanged()
    {
        if (FindVotingEvent() != _votingEvent) OnShuttlesChanged();
    }

    /// <summary>The goals in an order of chance, so that no faction is always the first. For one event it stays.</summary>
    private static List<GameEvent.PhaseGoal> InStoredOrder(GameEvent voting)
    {
        if (Preferences.GetInt(OrderEventKey) != voting.instance_id)
        {
            var drawn = voting.CurrentPhaseGoals!.ConvertAll(goal => goal.faction_id);
            drawn.Shuffle();
            Preferences.Set(OrderEventKey, voting.instance_id);
            Preferences.Set(OrderKey, string.Join(',', drawn));
            Preferences.Save();
        }
        var order = Preferences.GetText(OrderKey).Split(',');
        return [.. voting.CurrentPhaseGoals!.OrderBy(goal => Array.IndexOf(order, goal.faction_id.ToString(CultureInfo.InvariantCulture)))];
    }
}
