using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases in which the captain attempts an expedition.</summary>
internal sealed class ExpeditionEvents : EventContent
{
    public override string Kind => EventKind.Expedition;

    public override JsonObject Begin(World world, EventRecord running, JsonObject phase) => Expeditions.Describe(world, phase.Int("mission"), running.Expedition);

    public override void End(Call call, EventRecord running)
    {
        Expeditions.End(call, running);
        if (running.Expedition is { } expedition)
            Missions.Find(call, expedition.MissionId)?.Remove();
    }
}
