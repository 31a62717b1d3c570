using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A part of a fleet's goal that brings everybody something.</summary>
internal sealed class MilestoneRecord(JsonObject json) : WireRecord(json, call: null)
{
    public MilestoneRecord(int goal, IEnumerable<JsonObject> rewards) : this(new JsonObject { ["goal"] = goal, ["claimed"] = false, ["claimable"] = false, ["rewards"] = new JsonArray([.. rewards]) })
    {
    }

    /// <summary>The points that it takes.</summary>
    public int Goal => Json.Int("goal");

    public bool IsClaimed { set => Set("claimed", value); }
    public bool IsClaimable { get => Json.Is("claimable"); set => Set("claimable", value); }
    public IEnumerable<JsonObject> Rewards => Json["rewards"].Objects();
}
