using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases in which the captain attempts an expedition.</summary>
internal sealed class ExpeditionEvents : EventContent
{
    public override string Kind => "expedition";

    public override JsonObject Begin(World world, JsonObject running, JsonObject phase) => Expeditions.Describe(world, phase.Int("mission"));

    public override void End(Call call, JsonObject running)
    {
        Expeditions.End(call, running);
        if (call.Character["accepted_missions"].WithId(running["content"].Int("mission_id", 0)) is { } mission)
            call.Remove(mission);
    }
}
