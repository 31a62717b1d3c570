using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What the others of the fleet do about its bosses. While the player is there they strike every few seconds, and leave the last blow to
/// him; in his absence only the sum counts.
/// </summary>
internal static class BossMates
{
    private const double LongestPresence = 60, SecondsForStrike = 15, SecondsForLink = 150, SecondsForLinkAlone = 2400;

    private static readonly TimeSpan _count = TimeSpan.FromSeconds(20), _rest = TimeSpan.FromMinutes(30), _longestAttack = TimeSpan.FromMinutes(10);

    public static void GoOn(Call call, DateTimeOffset since)
    {
        var bosses = new FleetBosses(call);
        var hasChanged = bosses.IsNew && BossSample.Fill(call, bosses);
        foreach (var battle in bosses.All.Where(battle => battle.HasBegun))
        {
            if (call.Now >= battle.Ends)
                hasChanged |= End(call, bosses, battle, since);
            else if (battle.Hull > 0)
                hasChanged |= Fight(call, bosses, battle, since);
            if (battle.HasBegun && battle.Hull == 0)
                hasChanged |= Settle(call, bosses, battle, since);
        }
        hasChanged |= StartAnother(call, bosses);
        if (hasChanged)
            bosses.Keep();
    }

    /// <summary>One strike, and at times somebody for the chain.</summary>
    private static bool Fight(Call call, FleetBosses bosses, BossBattle battle, DateTimeOffset since)
    {
        var seconds = (call.Now - since).TotalSeconds;
        if (seconds > LongestPresence)
        {
            Strike(call, battle, since, call.Now);
            for (var links = (int)(seconds / SecondsForLinkAlone); links > 0; links--)
                Link(call, bosses, battle);
            return true;
        }
        var hasChanged = false;
        if (!battle.IsNearlyBeaten && call.Elsewhere.NextDouble() < seconds / SecondsForStrike && Pick(call) is { IsOnline: true } captain)
        {
            var damage = Math.Min(battle.Hull - 1, (long)(battle.FallInSecond * SecondsForStrike * (0.5 + call.Elsewhere.NextDouble())));
            battle.Hit(captain.Id, damage);
            bosses.Push("ATTACK_PERFORMED", battle.Id, captain.Kelmid, damage);
            hasChanged = true;
        }
        return call.Elsewhere.NextDouble() < seconds / SecondsForLink && Link(call, bosses, battle) is not null || hasChanged;
    }

    /// <summary>What all have done in some time, each as long as he was there.</summary>
    private static void Strike(Call call, BossBattle battle, DateTimeOffset from, DateTimeOffset to)
    {
        var mates = call.Captains.In(call.Player.FleetId).Select(captain => (captain.Id, Hours: captain.Played(from, to))).Where(mate => mate.Hours > 0).ToList();
        var (fall, hours) = (battle.FallInSecond * (to - from).TotalSeconds, mates.Sum(mate => mate.Hours));
        foreach (var mate in mates)
            battle.Hit(mate.Id, (long)(fall * mate.Hours / hours * (0.5 + call.Elsewhere.NextDouble())));
    }

    /// <summary>Fills all links that are open, for developers. Tells with whom.</summary>
    public static List<string> CloseChain(Call call, FleetBosses bosses, BossBattle battle)
    {
        var crew = new List<string>();
        for (var links = battle.Chain.Open.Count(); links > 0 && Link(call, bosses, battle) is { } member; links--)
            crew.Add(member.Symbol);
        return crew;
    }

    /// <summary>Somebody who hasn't done so in this chain brings somebody who fits. Null when there is nobody.</summary>
    private static CrewRecord? Link(Call call, FleetBosses bosses, BossBattle battle)
    {
        var chain = battle.Chain;
        if (chain.IsOver || chain.Open.FirstOrDefault() is not { } node || Pick(call, captain => !chain.HasFilled(captain.Id)) is not { } captain)
            return null;
        var fitting = chain.Fitting(call.World, node);
        if (fitting.Count == 0)
            return null;
        var member = fitting[call.Elsewhere.Next(fitting.Count)];
        bosses.Link(battle, captain.Id, node, member.Id, member.Traits);
        return member;
    }

    /// <summary>When the time is over they still finish one that is nearly beaten. Then the fleet counts for a moment.</summary>
    private static bool End(Call call, FleetBosses bosses, BossBattle battle, DateTimeOffset since)
    {
        // What the player has begun in time counts: they wait for it.
        if (call.Now < battle.Ends + _longestAttack && CurrentBattle.Of(call.Player) is { Type: BattleKind.Boss } attack && attack.BossStatus == battle.Status)
            return false;
        if (battle.Settles is null)
        {
            if ((battle.Ends - since).TotalSeconds > LongestPresence)
                Strike(call, battle, since, battle.Ends);
            if (battle.IsNearlyBeaten && Pick(call) is { } captain)
                battle.Hit(captain.Id, battle.Hull);
            battle.Settles = battle.Ends + _count;
        }
        else if (call.Now < battle.Settles)
            return false;
        return call.Now < battle.Settles || Settle(call, bosses, battle, since);
    }

    private static bool Settle(Call call, FleetBosses bosses, BossBattle battle, DateTimeOffset since)
    {
        battle.End(call);
        // One that fell while the player was away has rested since: who comes once a day is to find the next.
        battle.Rests = (call.Now - since).TotalSeconds > LongestPresence ? since : call.Now;
        bosses.Push("COMPLETED");
        return true;
    }

    /// <summary>A fleet doesn't leave a boss alone for long: when nobody fights, an officer wakes another.</summary>
    private static bool StartAnother(Call call, FleetBosses bosses)
    {
        if (bosses.All.Count == 0 || bosses.All.Exists(battle => battle.HasBegun || battle.HasResult))
            return false;
        var rested = bosses.All.Max(battle => battle.Rests) ?? DateTimeOffset.UnixEpoch;
        if (call.Now - rested < _rest || Pick(call, captain => captain.Rank != FleetRoles.Member) is not { } officer)
            return false;
        var open = bosses.All.Where(battle => !bosses.IsBlocked(battle)).ToList();
        // The hardest of each kind in which the player can take part: nobody is to find only battles that are too great for him.
        var ready = open.Where(battle => IsFor(call, battle)).GroupBy(battle => battle.Group).Select(group => group.Last()).ToList();
        var battle = ready.Count > 0 ? ready[call.Elsewhere.Next(ready.Count)] : open[^1];
        battle.Start(call, officer.Id);
        bosses.Push("STARTED", battle.Id);
        return true;
    }

    private static bool IsFor(Call call, BossBattle battle) =>
        (battle.HasAccess || Inventory.Find(call, ItemKind.Find(call.World, battle.Access)!.Id) is not null)
        && call.Ships.Any(battle.Difficulty.Admits);

    /// <summary>Somebody of the fleet who is there now, or else who was there last.</summary>
    private static Captain? Pick(Call call, Func<Captain, bool>? may = null)
    {
        var mates = call.Captains.In(call.Player.FleetId).Where(captain => may?.Invoke(captain) != false).OrderBy(captain => captain.SecondsAway).ToList();
        var online = mates.Count(captain => captain.IsOnline);
        return online > 0 ? mates[call.Elsewhere.Next(online)] : mates.FirstOrDefault();
    }
}
