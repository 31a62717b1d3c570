using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>All bosses of a fleet as clients know them. Most of it is told and never kept.</summary>
internal sealed class BossesRecord(JsonObject json, Call call) : WireRecord(json, call)
{
    private const string Settings = "env";

    /// <summary>Whether only leaders and officers may begin a battle.</summary>
    public bool IsForOfficers => Json[Settings].Is("battle_start_restricted_by_rank");

    public static BossesRecord Of(Call call) => new(call.Player[FleetBosses.Root], call);

    /// <summary>Answers with some battles only.</summary>
    public void Show(IEnumerable<BossBattleRecord> battles)
    {
        Call.Show(Json, "partial_update", true);
        ShowBattles(battles);
    }

    /// <summary>Answers with everything.</summary>
    public void Show(IEnumerable<BossKind> kinds, IEnumerable<BossBattleRecord> battles)
    {
        Call.Repeat(Json, Settings, "fleet_boss_battles_energy");
        Call.Show(Json, "groups", new JsonArray([.. kinds.Select(kind => new JsonObject
        {
            ["order"] = kind.Order,
            ["symbol"] = kind.Symbol,
            ["name"] = kind.Name,
            ["combo_trending_traits"] = kind.Trends.DeepClone(),
            ["background_image"] = kind.Picture(),
            ["plan_image"] = kind.Picture("plan"),
            ["fallen_image"] = kind.Picture("fallen"),
        })]));
        ShowBattles(battles);
    }

    private void ShowBattles(IEnumerable<BossBattleRecord> battles) => Call.Show(Json, "statuses", new JsonArray([.. battles.Select(battle => battle.Json)]));
}
