using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What a player needs besides keystones to call somebody.</summary>
internal sealed class SynthesisRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Root = "crew_crafting_root", EnergyKey = "energy", Free = "coupons";

    public Regrowth Energy => new(Json[EnergyKey]!.AsObject(), "amount", "seconds");

    /// <summary>How often it costs nothing.</summary>
    public int Coupons { get => Json[EnergyKey]!.Int(Free); set => Call.Set(Json[EnergyKey]!.AsObject(), Free, value); }

    /// <summary>What the game asks for it.</summary>
    public JsonObject Prices => Json["config"]!.AsObject();

    /// <summary>Market money for opening a crate.</summary>
    public int CratePrice => Prices.Int("ism_subcoin_cost_to_open_crate");

    public static SynthesisRecord Of(Call call) => new(call.Player[Root], call);

    /// <summary>That of a player who begins.</summary>
    public static SynthesisRecord Of(World world) => new(world["start"][Root]!.AsObject());
}
