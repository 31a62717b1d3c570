using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Units that come back by themselves, such as energy. Only the moment is kept from which they have grown.</summary>
/// <param name="prefix">What the record's keys "max", "rate" and "overflow" begin with.</param>
/// <param name="basis">The key of that moment.</param>
internal readonly struct Reserve(JsonObject record, string prefix = "", string basis = Reserve.Basis) : IGrowing
{
    public const string Basis = "seconds_from_basis";

    private int Max => record.Int(prefix + "max");
    private int Rate => record.Int(prefix + "rate");

    /// <summary>A full one, as clients know it.</summary>
    public static JsonObject Full(string currency, int max, int rate) =>
        new() { ["currency"] = currency, ["max"] = max, ["rate"] = rate, [Basis] = -1, ["overflow"] = 0 };

    public int Balance(DateTimeOffset now)
    {
        var overflow = record.Int(prefix + "overflow");
        if (overflow > 0 || record[basis] is not JsonObject begun)
            return Max + overflow;
        return Math.Clamp((int)((now - Moment.Read(begun)).TotalSeconds / Rate), 0, Max);
    }

    public void Set(Call call, int balance)
    {
        // What has grown of the next unit stays.
        var begun = record[basis] is JsonObject since && Balance(call.Now) < Max ? (call.Now - Moment.Read(since)).TotalSeconds % Rate : 0;
        call.Set(record, prefix + "overflow", Math.Max(0, balance - Max));
        call.Set(record, basis, balance >= Max ? -1 : Moment.CountUp(call.Now.AddSeconds(-balance * Rate - begun)));
    }
}
