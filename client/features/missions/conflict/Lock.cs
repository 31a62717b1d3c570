namespace Conflict;

/// <summary>What opens a challenge. Every condition it holds must be met.</summary>
public sealed partial class Lock : ISerializable
{
    private const int NoFaction = -1;

    public string? trait;
    public int faction = NoFaction;
    public int reputation;
    public int success_on_node_id;
    public bool requires_success_on_node;

    public Challenge? challenge;

    /// <summary>The faction whose regard opens the lock. One that the player doesn't know asks for nothing.</summary>
    public Faction? Faction => faction == NoFaction ? null : Character.Get.FindFactionById(faction);

    public bool LockedByPreviousNode => requires_success_on_node && !HasSucceeded;

    private bool HasSucceeded => challenge?.container?.FindResultById(success_on_node_id) is { success: true };

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("trait", ref trait);
        s.Serialize("faction", ref faction);
        s.Serialize("reputation", ref reputation);
        if (s.isLoading) requires_success_on_node = s.HasKey("success_on_node_id");
        if (s.isLoading || requires_success_on_node) s.Serialize("success_on_node_id", ref success_on_node_id);
    }
}
