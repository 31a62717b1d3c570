using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>For a while, a stim pack makes quests cheaper, teaches the crew more and brings more credits home.</summary>
internal static class StimPacks
{
    public const string Key = "stimpack", EnergyDiscount = "energy_discount", CrewXp = "crew_xp_multiplier";
    private const string Credits = "nonpremium", CreditsGained = "nonpremium_currency_multiplier", End = "ends_in";

    /// <summary>Another one begins when the first has run out.</summary>
    public static void Open(Call call, TimeSpan time)
    {
        var pack = new JsonObject { [End] = Moment.CountDown(Moment.EndOr(call.Character[Key]?[End], call.Now) + time) };
        Renew(pack);
        call.Set(call.Character, Key, pack);
    }

    /// <summary>Has a pack do what packs do now, whenever it was opened.</summary>
    public static void Renew(JsonObject pack)
    {
        // Of the cheapest quest's four energy this takes one.
        pack[EnergyDiscount] = 25;
        pack[CreditsGained] = 1.5;
        pack[CrewXp] = 2.0;
    }

    /// <summary>What comes on top of an amount, which the pack multiplies.</summary>
    public static int More(Call call, string multiplier, int amount) => Running(call) is { } pack ? (int)(amount * (pack.Number(multiplier) - 1)) : 0;

    /// <summary>Gives more credits for those among some loot, and returns them as rewards tell it.</summary>
    public static JsonArray GiveMore(Call call, IEnumerable<JsonObject> loot)
    {
        var credits = More(call, CreditsGained, loot.Select(reward => new RewardRecord(reward)).Where(reward => reward is { Type: RewardType.Currency, Symbol: Credits }).Sum(reward => reward.Quantity));
        return credits > 0 ? [Grants.Give(call, Offers.Money(Credits, credits)!)] : [];
    }

    public static JsonObject? Running(Call call) => EndOf(call) > call.Now ? call.Character[Key]!.AsObject() : null;

    /// <summary>When the pack that was opened last runs out; null when there is none.</summary>
    public static DateTimeOffset? EndOf(Call call) => call.Character[Key]?[End] is { } end ? Moment.Read(end) : null;
}
