/*
 * Supplies the expedition kind of phase: Begin describes its mission, IsUnderWay lets a run delay
 * the counting, and Close clears up.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases in which the captain attempts an expedition.</summary>
internal sealed class ExpeditionEvents : EventContent
{
    public override string Kind => EventKind.Expedition;

    public override JsonObject Begin(World world, EventRecord running, JsonObject phase) => Expeditions.Describe(world, phase.Int("mission"), running.Expedition);

    /// <summary>
    /// A run of another mission doesn't hold up the counting.
    /// </summary>
    public override bool IsUnderWay(Call call, EventRecord running) => ConflictRecord.Of(call) is { } run && run.MissionId == running.Expedition?.MissionId;

    /// <summary>
    /// Update calls this before it applies the next phase, while the expedition is still this
    /// one's.
    /// </summary>
    public override void Close(Call call, EventRecord running)
    {
        Expeditions.End(call, running);
        if (running.Expedition is { } expedition)
            Missions.Find(call, expedition.MissionId)?.Remove();
    }
}
