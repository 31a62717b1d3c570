/*
 * Sets up a veteran's fleet with battles from the world's sample, each found by its group and its
 * place in the group's list. A sample may first run an old battle to its end, then begin a current
 * one, then set the beaten flag and a reward. BossMates.GoOn calls this while nothing is kept for
 * the fleet, and keeps the battles when it returns true.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Puts a player in the middle of the game among battles in all their states.</summary>
internal static class BossSample
{
    private const int Mates = 14;

    /// <summary>False for everybody else.</summary>
    public static bool Fill(Call call, FleetBosses bosses)
    {
        if (!call.Player.IsVeteran || bosses.All.Count == 0)
            return false;
        var mates = call.Captains.In(call.Player.FleetId).Take(Mates).ToList();
        foreach (var (group, battles) in call.World["bosses"]["sample"]!.AsObject())
        {
            foreach (var (tier, given) in battles.Objects().Index())
            {
                var battle = bosses.Find($"{group}_{tier}");
                if (given.Is("is_archived"))
                {
                    battle.Start(call, mates[0].Id);
                    Fight(battle, mates, battle.MaxHull / 5 * 4);
                    battle.End(call);
                }
                if (given.ContainsKey("ends"))
                    Begin(call, battle, mates, given);
                battle.IsBeaten = given.Is("is_beaten");
                if (given["result"] is not JsonObject result)
                    continue;
                var reward = new BossRewardRecord(call.Player.NextId(), 0, 0, Offers.Of(call.World, battle.Access, 1));
                // Cloned, because a JSON node can have only one parent and these belong to the
                // world.
                foreach (var (key, value) in result)
                    reward.Json[key] = value!.DeepClone();
                battle.Reward = reward;
            }
        }
        return true;
    }

    private static void Begin(Call call, BossBattle battle, List<Captain> mates, JsonObject given)
    {
        battle.Start(call, mates[battle.Tier].Id);
        battle.HasAccess = given.Is("is_open");
        for (var closed = given.Int("chains"); closed > 0; closed--)
            Fill(battle.Chain.Nodes.Count());
        Fill(given.Int("links"));

        // The hits are counted from a full hull; the player's own come first, so that the mates
        // share only what is left down to "hp".
        battle.Hull = battle.MaxHull;
        if (given.Int("own") > 0)
            battle.Hit(call.Player.Id, given.Int("own"));
        Fight(battle, mates, battle.Hull - given.Long("hp"));
        // Rounded shares can fall short of the sum, so the hull is set outright.
        battle.Hull = given.Long("hp");
        battle.Ends = call.Now.AddSeconds(given.Int("ends"));
        if (given.ContainsKey("settles"))
            battle.Settles = call.Now.AddSeconds(given.Int("settles"));

        void Fill(int links)
        {
            for (var link = 0; link < links; link++)
            {
                var (chain, node) = (battle.Chain, battle.Chain.Open.First());
                // The player takes the second place, only in a chain that stays unfinished.
                var own = given.Is("is_own_link") && link == 1 && links < chain.Nodes.Count();
                var fitting = chain.Fitting(call.World, node);
                var crew = fitting[link * 5 % fitting.Count];
                battle.Link(call, own ? call.Player.Id : mates[link].Id, node, crew.Id, crew.Traits);
            }
        }
    }

    /// <summary>The more zealous have done more.</summary>
    private static void Fight(BossBattle battle, List<Captain> mates, long damage)
    {
        // Three mates weigh 1/2, 1/3 and 1/4: of 100 damage they do 46, 30 and 23.
        var shares = mates.Select((_, i) => 1.0 / (i + 2)).ToList();
        foreach (var (captain, share) in mates.Zip(shares))
            battle.Hit(captain.Id, (long)(damage * share / shares.Sum()));
    }
}
