/*
 * Registers developer routes that bring fleet boss battles into a wanted state, such as opened,
 * almost beaten, near their end or with a reward to claim. Routes that alter battles go through
 * Change, which loads the bosses, runs the given change, stores the result and shows the battles
 * that the change returned. A change that throws leaves before anything is stored or shown, which
 * is how wrong requests are refused. The routes for attacks, for the loot of an attack and for the
 * texts of a chain only need to read a battle, so they load the bosses themselves.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Battles against bosses at the moment that developers want to see.</summary>
internal static class AdminBossArea
{
    public static void Map(Routes routes)
    {
        routes.Get("admin/fleet_boss_battle_unlock", call => Change(call, bosses => Open(bosses.Find(call.Text("desc_symbol")))), "desc_symbol");
        routes.Get("admin/fleet_boss_battle_unlock_all", call => Change(call, bosses => [.. bosses.All.SelectMany(Open)]));
        routes.Get("admin/fleet_boss_battle_reset_progress", FleetBosses.BeginAgain);
        routes.Get("admin/fleet_boss_battle_set_boss_health", call => Change(call, bosses =>
        {
            var battle = bosses.Running(call.Int("id"));
            // The hull stays from 1 to MaxHull, so this route alone can't bring a boss to zero:
            // hp=0 leaves a hull of 1.
            battle.Hull = Math.Clamp(call.Long("hp"), 1, battle.MaxHull);
            return [battle];
        }), "id", "hp");
        routes.Get("admin/fleet_boss_battle_set_boss_time", call => Change(call, bosses =>
        {
            var battle = bosses.Running(call.Int("id"));
            // The new end counts from the moment of the call and not from the old end: time=60
            // leaves one minute, however much was left before.
            battle.Ends = call.Now.AddSeconds(call.Int("time"));
            return [battle];
        }), "id", "time");
        routes.Get("admin/fbb2_set_attack_attempts_count", GiveAttacks, "id", "count");
        routes.Get("admin/fleet_boss_battle_give_attack_reward", call => Grants.Answer(call, new FleetBosses(call).Find(call.Text("symbol")).Loot(call.Random)), "symbol");
        // Either number may be left out and then counts as 0, so one can ask for the reward of
        // damage alone or of destruction alone.
        routes.Get("admin/fleet_boss_battle_give_reward", call => Change(call, bosses => Reward(call, bosses,
            call.Has("damage") ? call.Long("damage") : 0, call.Has("destruction_percent") ? call.Int("destruction_percent") : 0)), "desc_symbol", "damage", "destruction_percent");
        routes.Get("admin/fleet_boss_battle_give_reward_by_index", call => Change(call, bosses => RewardStep(call, bosses)), "desc_symbol", "type", "index");
        routes.Get("admin/fleet_boss_battle_combo_node_reveal", call => Change(call, bosses =>
        {
            var battle = bosses.Running(call.Int("battle_id"));
            // Reveal gives null for a link that hides nothing, and the throw then leaves Change
            // before the battle is stored. Otherwise its text goes out as a list of one line.
            Answer(call, [battle.Chain.Reveal(call.Int("node_id")) ?? throw new DeveloperError(400, "This link hides nothing")]);
            return [battle];
        }), "battle_id", "node_id");
        routes.Get("admin/fleet_boss_battle_combo_node_crew", ListCrew, "battle_id", "node_id");
        routes.Get("admin/fleet_boss_battle_combo_unlock_all", call => Change(call, bosses =>
        {
            var battle = bosses.Running(call.Int("battle_id"));
            Answer(call, BossMates.CloseChain(call, bosses, battle));
            return [battle];
        }), "battle_id");
        routes.Get("admin/fleet_boss_battle_combo_effects_description", call => call.Ephemeral("result", new FleetBosses(call).Running(call.Int("battle_id")).Chain.DescribeEffects()), "battle_id");
        routes.Get("admin/fleet_boss_battle_change_combo_effect", call => Change(call, bosses =>
        {
            var battle = bosses.Running(call.Int("battle_id"));
            // The request names a domain, but just one is accepted, and the check comes before the
            // effect is touched.
            if (call.Text("domain") != BossChain.Domain)
                throw new DeveloperError(400, "All effects are the fleet's");
            var effect = battle.Chain.Effect(call.Int("index"));
            (effect.Value, effect.Multiplier) = (call.Number("value"), call.Int("multiplier"));
            return [battle];
        }), "battle_id", "domain", "index", "value", "multiplier");
    }

    /// <summary>Changes bosses, and answers how these stand then.</summary>
    private static void Change(Call call, Func<FleetBosses, IReadOnlyList<BossBattle>> change)
    {
        var bosses = new FleetBosses(call);
        var changed = change(bosses);
        // Storing comes before showing, so the client isn't told of a state that failed to be
        // kept. Show gets just the battles that the change returned, so a change has to return
        // each battle that it alters.
        bosses.Keep();
        bosses.Show(changed);
    }

    /// <summary>As if the one before it had been beaten.</summary>
    private static BossBattle[] Open(BossBattle battle)
    {
        battle.IsOpened = true;
        // An array of one suits both callers: Change passes it on as it is, and the route that
        // opens all bosses joins one such array per boss.
        return [battle];
    }

    /// <summary>How often the player can still attack.</summary>
    private static void GiveAttacks(Call call)
    {
        var cost = new FleetBosses(call).Running(call.Int("id")).AttackCost;
        // Attacks are paid for in a currency, so the balance is brought to the price of that many
        // attacks. Earn gets the difference, which can be negative: for 3 attacks at 10 each and a
        // balance of 50 it is 30 - 50 = -20. A product too large for an int throws instead of
        // wrapping round.
        Wallet.Earn(call, cost.Currency, checked(call.Int("count") * cost.Amount) - (int)Wallet.Balance(call, cost.Currency));
    }

    /// <summary>Something to claim, as after a battle with such an end.</summary>
    private static BossBattle[] Reward(Call call, FleetBosses bosses, long damage, int percent)
    {
        var battle = bosses.Find(call.Text("desc_symbol"));
        if (damage < 0 || percent is < 0 or > 100)
            throw new DeveloperError(400, "No battle ends like that");
        battle.Entitle(call, damage, percent);
        return [battle];
    }

    /// <summary>
    /// Turns the place of a tier into the least result that reaches it, and lets Reward do the
    /// rest. Type "damage" with index 2 takes the third damage tier and passes its Least with 0
    /// percent; another type reads the destruction tiers and passes 0 damage. An index outside the
    /// list, also a negative one, gives null and so the error.
    /// </summary>
    private static BossBattle[] RewardStep(Call call, FleetBosses bosses)
    {
        var (battle, isDamage) = (bosses.Find(call.Text("desc_symbol")), call.Text("type") == "damage");
        var least = (isDamage ? battle.DamageTiers() : battle.DestructionTiers()).ElementAtOrDefault(call.Int("index"))?.Least ?? throw new GameError(400, "There is no such reward");
        return Reward(call, bosses, isDamage ? least : 0, isDamage ? 0 : (int)least);
    }

    /// <summary>Whom one can send to a link: first those whom the player has.</summary>
    private static void ListCrew(Call call)
    {
        var chain = new FleetBosses(call).Running(call.Int("battle_id")).Chain;
        // The id of a link is its place in the chain, counted from 0.
        var node = chain.Nodes.ElementAtOrDefault(call.Int("node_id")) ?? throw new GameError(400, "There is no such link");
        var own = call.Crew.Select(member => member.ArchetypeId).ToHashSet();
        // True sorts above false, so crew whom the player owns come first. The sort is stable, so
        // within both groups the order from Fitting remains.
        Answer(call, chain.Fitting(call.World, node).OrderByDescending(archetype => own.Contains(archetype.Id)).Select(archetype => archetype.Symbol));
    }

    private static void Answer(Call call, IEnumerable<string> lines) => call.Ephemeral("result", new JsonArray([.. lines.Select(line => JsonValue.Create(line))]));
}
