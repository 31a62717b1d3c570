using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A post aboard a voyage, and who has it.</summary>
internal sealed class VoyageSeatRecord(JsonObject json) : WireRecord(json, call: null)
{
    public string Skill => Json.Text("skill");

    /// <summary>Whoever has it brings antimatter; empty when none does.</summary>
    public string Trait { get => Json.Text("trait"); set => Set("trait", value); }

    /// <summary>0 in an offer.</summary>
    public int CrewId { get => Json["crew"].Int("id", 0); set => Set("crew", new JsonObject { ["id"] = value }); }
}
