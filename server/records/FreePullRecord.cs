using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The guest who comes aboard once a day for nothing.</summary>
internal sealed class FreePullRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string Key = "daily_free_pull", Next = "next_claim_datetime", Free = "available", Format = "yyyy-MM-ddTHH:mm:ss.fffZ";

    /// <param name="next">When there is one again; null when there is one now.</param>
    public FreePullRecord(DateTimeOffset? next) : this(new JsonObject { [Free] = next is null, [Next] = next?.UtcDateTime.ToString(Format, CultureInfo.InvariantCulture) })
    {
    }

    public bool IsAvailable => Json.Is(Free);

    /// <summary>As it is now.</summary>
    public static FreePullRecord Of(Call call)
    {
        var pull = call.Character[Key]?.DeepClone().AsObject() ?? new JsonObject { [Free] = true };
        if (pull[Next] is { } next && DateTimeOffset.Parse((string)next!, CultureInfo.InvariantCulture) <= call.Now)
            (pull[Free], pull[Next]) = (true, null);
        return new(pull);
    }

    public static void Set(Call call, FreePullRecord pull) => call.Set(call.Character, Key, pull.Json);
}
