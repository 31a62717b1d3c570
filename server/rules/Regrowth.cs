using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>An energy that comes back by itself up to its limit; what is bought may go beyond that.</summary>
/// <param name="limit">The key of the limit in the record's "regeneration", as clients know it.</param>
/// <param name="interval">That of the seconds for one step.</param>
internal readonly struct Regrowth(JsonObject energy, string limit, string interval) : IGrowing
{
    public const string Basis = "regenerated_at";

    private int Limit => energy["regeneration"]!.Int(limit);
    private int Seconds => energy["regeneration"]!.Int(interval);

    public int Balance(DateTimeOffset now)
    {
        var quantity = energy.Int("quantity");
        return Math.Max(quantity, Math.Min(Limit, quantity + Steps(now) * energy["regeneration"]!.Int("increment")));
    }

    public void Set(Call call, int balance)
    {
        // What has grown of the next step stays.
        var begun = energy[Basis] is JsonObject basis && Balance(call.Now) < Limit ? Moment.Read(basis).AddSeconds(Steps(call.Now) * Seconds) : call.Now;
        call.Set(energy, "quantity", balance);
        call.Set(energy, Basis, balance >= Limit ? null : Moment.Past(begun));
    }

    private int Steps(DateTimeOffset now) => energy[Basis] is JsonObject basis ? (int)Math.Max(0, (now - Moment.Read(basis)).TotalSeconds / Seconds) : 0;
}
