using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The energy that quests cost.</summary>
internal static class Energy
{
    public const string Basis = "seconds_from_replay_energy_basis";

    public static int Balance(JsonObject character, DateTimeOffset now) => Of(character).Balance(now);

    /// <summary>What a quest costs while a stim pack works.</summary>
    public static int Discounted(Call call, int cost) => cost - cost * StimPacks.Running(call).Int(StimPacks.EnergyDiscount, 0) / 100;

    public static void Set(Call call, int balance) => Of(call.Character).Set(call, balance);

    public static Reserve Of(JsonObject character) => new(character, "replay_energy_", Basis);
}
