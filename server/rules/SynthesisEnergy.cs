using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The energy for crew synthesis. It comes back by itself up to its limit; what is bought may go beyond that.</summary>
internal static class SynthesisEnergy
{
    private const string Basis = "regenerated_at";

    public static int Balance(Call call)
    {
        var energy = Record(call);
        return Math.Max(energy.Int("quantity"), Math.Min(Limit(energy), energy.Int("quantity") + Steps(call, energy) * energy["regeneration"]!.Int("increment")));
    }

    public static void Set(Call call, int balance)
    {
        var energy = Record(call);
        // What has grown of the next step stays.
        var begun = energy[Basis] is JsonObject basis && Balance(call) < Limit(energy) ? Moment.Read(basis).AddSeconds(Steps(call, energy) * Seconds(energy)) : call.Now;
        call.Set(energy, "quantity", balance);
        call.Set(energy, Basis, balance >= Limit(energy) ? null : Moment.Past(begun));
    }

    private static JsonObject Record(Call call) => call.Player["crew_crafting_root"]["energy"]!.AsObject();

    private static int Limit(JsonObject energy) => energy["regeneration"]!.Int("amount");

    private static int Seconds(JsonObject energy) => energy["regeneration"]!.Int("seconds");

    private static int Steps(Call call, JsonObject energy) =>
        energy[Basis] is JsonObject basis ? (int)Math.Max(0, (call.Now - Moment.Read(basis)).TotalSeconds / Seconds(energy)) : 0;
}
