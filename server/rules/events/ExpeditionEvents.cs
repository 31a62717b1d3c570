using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases in which the captain attempts an expedition.</summary>
internal sealed class ExpeditionEvents : EventContent
{
    public override string Kind => ExpeditionRecord.Kind;

    public override JsonObject Begin(World world, JsonObject running, JsonObject phase) => Expeditions.Describe(world, phase.Int("mission"), last: running["content"] is JsonObject last && last.Text("content_type", "") == Kind ? last : null);

    public override void End(Call call, JsonObject running)
    {
        Expeditions.End(call, running);
        if (ExpeditionRecord.Of(running, call) is { } expedition)
            Missions.Find(call, expedition.MissionId)?.Remove();
    }
}
