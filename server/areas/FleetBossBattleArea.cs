/*
 * Connects the requests about fleet bosses with FleetBosses, which is made anew for each call that
 * needs it. Requests that change a boss or its battle go through Change, which finds it, changes
 * it, keeps it and shows it. An attack takes two steps: Attack begins a ship battle through
 * CurrentBattle, and EndAttack brings its outcome back when a battle of the kind Boss ends.
 */
namespace LocalServer.Areas;

/// <summary>Bosses that a fleet fights together. An attack is a ship battle.</summary>
internal static class FleetBossBattleArea
{
    public static void Map(Routes routes)
    {
        routes.Get("fleet_boss_battles/refresh", call =>
        {
            var bosses = new FleetBosses(call);
            bosses.Show(call.Has("desc_id") ? [bosses.Find(call.Int("desc_id"))] : []);
        }, "desc_id");
        routes.Get("fleet_boss_battles/fetch_leaderboard", ShowRanking, "desc_id", "battle_id");
        routes.Post("ship_battles/start_for_fleet_boss_battle", Attack, "status_id");
        routes.OnBattleEnd(BattleKind.Boss, EndAttack);
        routes.Post("fleet_boss_battles/start", call => Change(call, "desc_id", (bosses, battle) => bosses.Start(battle)), "desc_id");
        routes.Post("fleet_boss_battles/setup_ship", call => FleetBosses.SetUp(call, call.Int("difficulty_id"), call.Int("ship"), call.IntMap("slots[]")), "difficulty_id", "ship", "slots[]");
        routes.Post("fleet_boss_battles/unlock_access_to_battle", call => Change(call, "battle_id", (bosses, battle) => bosses.OpenAccess(battle)), "battle_id");
        routes.Post("fleet_boss_battles/purchase_access_to_battle", BuyAccess, "item_symbol");
        routes.Post("fleet_boss_battles/reroll_combo", call => Change(call, "battle_id", (_, battle) =>
        {
            // The price is paid before Reroll runs, so it is the one that the chain named up to
            // then.
            Wallet.Pay(call, battle.Chain.DrawPrice);
            battle.Chain.Reroll(call, call.Int("restart_number"));
        }), "battle_id", "restart_number");
        routes.Post("fleet_boss_battles/claim_reward", call => Change(call, "desc_id", (bosses, battle) => Grants.Answer(call, bosses.Claim(battle).Objects())), "desc_id");
        routes.Every(TimeSpan.Zero, "fleet_bosses", BossMates.GoOn);
    }

    /// <summary>
    /// "status_id" goes through Running and not Find, since an attack needs a battle that is under
    /// way and not just a boss.
    /// </summary>
    private static void Attack(Call call)
    {
        var bosses = new FleetBosses(call);
        var boss = bosses.Running(call.Int("status_id"));
        CurrentBattle.Begin(call, bosses.Attack(boss), boss.AttackCost);
    }

    private static void EndAttack(Call call, BattleEnd end)
    {
        // A battle given up leaves the boss as it was: the enemy's hull isn't passed on and
        // nothing is kept.
        if (end.IsGivenUp)
            return;
        var bosses = new FleetBosses(call);
        bosses.EndAttack(end.Battle, end.EnemyHull);
        bosses.Keep();
    }

    /// <summary>Changes a boss, which "desc_id" names, or the battle against one, and answers how it stands then.</summary>
    private static void Change(Call call, string parameter, Action<FleetBosses, BossBattle> change)
    {
        var bosses = new FleetBosses(call);
        var battle = parameter == "desc_id" ? bosses.Find(call.Int(parameter)) : bosses.Running(call.Int(parameter));
        change(bosses, battle);
        // Keep comes after the change, so an exception from the change, such as a refused payment,
        // skips both keeping and showing. Show comes last, to answer with the state that was kept.
        bosses.Keep();
        bosses.Show(battle);
    }

    private static void ShowRanking(Call call)
    {
        var battle = new FleetBosses(call).Find(call.Int("desc_id"));
        // A battle that hasn't begun gets no current ranking. The last one is sent either way, as
        // null if there is none, and as a clone because a JSON node can't hang in two trees.
        if (battle.HasBegun)
            call.Ephemeral("leaderboard", battle.Ranking(call));
        call.Ephemeral("archived_leaderboard", battle.LastRanking?.DeepClone());
    }

    private static void BuyAccess(Call call)
    {
        // The symbol from the client just picks a battle that needs access. Price and item are
        // then taken from that battle, and a symbol that none of them asks for is refused before
        // anything is paid.
        var battle = new FleetBosses(call).All.Find(battle => battle.NeedsAccess && battle.Access == call.Text("item_symbol")) ?? throw new GameError(400, "Nobody sells this");
        Wallet.Pay(call, battle.AccessCost);
        Grants.GiveItem(call, call.World.Find("items", battle.Access)!, 1);
    }
}
