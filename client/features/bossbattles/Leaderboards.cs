using System.Globalization;
using CorvaneEngine;

namespace Game.FleetBossBattles;

/// <summary>The rankings that have been looked at. News of the fleet keep them up to date.</summary>
public sealed class Leaderboards
{
    private readonly Dictionary<int, Leaderboard> leaderboards = [];
    private long? lastFetchFleetId;

    /// <summary>Raised when somebody has had a part in a chain.</summary>
    public Signal OnLeaderboardUpdated { get; } = new();

    /// <summary>Hands over the ranking of a battle, and asks the server for it where that is needed.</summary>
    /// <param name="failed">Runs in place of the action when there is no answer.</param>
    public async void FetchAnd(FleetBossBattle battle, Action<Leaderboard> action, Action? failed = null)
    {
        var id = battle.DescriptionId;
        if (!Account.Instance.InFleet)
        {
            action(new(id));
            return;
        }
        var fleet = Account.Instance.fleetInfo.fleetID;
        if (lastFetchFleetId is { } before && before != fleet) leaderboards.Clear();
        lastFetchFleetId = fleet;
        if (leaderboards.TryGetValue(id, out var known) && !known.IsDirty)
        {
            action(known);
            return;
        }
        var status = FleetBossBattlesRoot.Get().GetBattle(id)?.Status;
        var reply = await FleetBossBattlesMessages.FetchLeaderboard(id, status is { IsDefined: true } ? status.Id : null).SendAsync(lockUI: false);
        if (reply.IsError)
        {
            failed?.Invoke();
            return;
        }
        var fetched = new Leaderboard(id);
        reply.DeserializeInto(fetched);
        leaderboards[id] = fetched;
        action(fetched);
    }

    /// <summary>Somebody has attacked: the boss, the attacker's number and the damage.</summary>
    public void RegisterAttack(NotificationMsg push)
    {
        if (push.messageParams is not [var boss, var captain, var amount] || !TryRead(boss, out var id) || !TryRead(captain, out var kelmid) || !TryRead(amount, out var damage)) return;
        if (FleetBossBattlesRoot.Get().GetBattle((int)id) is { Status: { IsDefined: true } status }) TryGetEntry(status.Id, kelmid)?.IncrementDamage(damage);
    }

    /// <summary>Somebody has closed a chain: the battle and the captain's number.</summary>
    public void RegisterComboActivation(NotificationMsg push)
    {
        if (push.messageParams is [var battle, var captain] && TryRead(battle, out var id) && TryRead(captain, out var kelmid)) TryGetEntry((int)id, kelmid)?.RecordComboActivation();
    }

    /// <summary>A captain's line in a ranking that has been looked at. Somebody new gets one.</summary>
    public LeaderboardEntry? TryGetEntry(int statusId, long kelmid)
    {
        if (FleetBossBattlesRoot.Get().GetActiveBattle(statusId) is not { } battle || !leaderboards.TryGetValue(battle.DescriptionId, out var ranking)) return null;
        if (ranking.Entries.FirstOrDefault(entry => entry.kelmid == kelmid) is { } known) return known;
        var added = LeaderboardEntry.CreateDirty(kelmid);
        ranking.AddDirtyEntry(added);
        return added;
    }

    public void LeaderboardUpdate() => OnLeaderboardUpdated.Raise();

    private static bool TryRead(string? text, out long number) => long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);
}
