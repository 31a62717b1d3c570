using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The energy that quests cost. It comes back by itself: only the moment is kept from which it has grown.</summary>
internal static class Energy
{
    private const string Basis = "seconds_from_replay_energy_basis";

    public static int Balance(JsonObject character, DateTimeOffset now)
    {
        var (max, overflow) = (character.Int("replay_energy_max"), character.Int("replay_energy_overflow"));
        if (overflow > 0 || character[Basis] is not JsonObject basis)
            return max + overflow;
        return Math.Clamp((int)((now - Moment.Read(basis)).TotalSeconds / character.Int("replay_energy_rate")), 0, max);
    }

    /// <summary>What a quest costs while a stim pack works.</summary>
    public static int Discounted(Call call, int cost) => call.Character["stimpack"] is JsonObject pack && Moment.Read(pack["ends_in"]!) > call.Now
        ? cost - cost * pack.Int("energy_discount") / 100
        : cost;

    /// <summary>When the clock was set back, energy grows from now on, and not only once the old moment has come again.</summary>
    public static void BeginByNow(Call call)
    {
        if (call.Character[Basis] is JsonObject basis && Moment.Read(basis) > call.Now)
            call.Set(call.Character, Basis, Moment.CountUp(call.Now));
    }

    public static void Set(Call call, int balance)
    {
        var (character, max) = (call.Character, call.Character.Int("replay_energy_max"));
        // What has grown of the next unit stays.
        var rate = character.Int("replay_energy_rate");
        var begun = character[Basis] is JsonObject basis && Balance(character, call.Now) < max ? (call.Now - Moment.Read(basis)).TotalSeconds % rate : 0;
        call.Set(character, "replay_energy_overflow", Math.Max(0, balance - max));
        call.Set(character, Basis, balance >= max ? -1 : Moment.CountUp(call.Now.AddSeconds(-balance * rate - begun)));
    }
}
