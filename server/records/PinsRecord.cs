using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Those of the crew whom the player wants to see first, for each kind of picker.</summary>
internal sealed class PinsRecord(JsonObject json, Call call) : WireRecord(json, call)
{
    public const string Crew = "crew_ids", Frozen = "frozen_archetype_ids";

    private const string Features = "features", Feature = "feature_id";

    public static PinsRecord Of(Call call) => new(call.Player["pinned_crew_root"], call);

    /// <summary>Changes the pins of one kind of picker, and answers with these alone.</summary>
    /// <param name="list"><see cref="Crew"/> or <see cref="Frozen"/>.</param>
    public void Change(int feature, string list, Func<IEnumerable<int>, IEnumerable<int>> change)
    {
        var features = Json[Features]!.DeepClone().AsArray();
        var pins = features.Objects().FirstOrDefault(pins => pins.Int(Feature) == feature);
        if (pins is null)
            features.Add(pins = new JsonObject { [Feature] = feature, [Crew] = new JsonArray(), [Frozen] = new JsonArray() });
        pins[list] = new JsonArray([.. change(pins[list].Ints()).Select(id => JsonValue.Create(id))]);
        Set(Features, features);
        Call.Show(Json, "partial_update", true);
        Call.Show(Json, Features, new JsonArray(pins.DeepClone()));
    }

    public void Repeat() => Call.Repeat(Json, Features);
}

/// <summary>Those whom the player wants to see first in the stasis vault.</summary>
internal sealed class StasisPinsRecord(JsonObject json, Call call) : WireRecord(json, call)
{
    private const string Pinned = "archetype_ids";

    public IEnumerable<int> Ids { get => Json[Pinned].Ints(); set => Set(Pinned, new JsonArray([.. value.Select(id => JsonValue.Create(id))])); }

    public static StasisPinsRecord Of(Call call) => new(call.Player["pinned_stasis_vault_root"], call);

    public void Repeat() => Call.Repeat(Json, Pinned);
}
