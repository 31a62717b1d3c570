/// <summary>How far the mission is, and what it costs to start or to shorten it. Its event says how that is reckoned.</summary>
public sealed partial class GalaxyMission
{
    private GameEvent.GalaxyEventContent? Content => GameEvent?.GalaxyContent;

    public IReadOnlyList<string> GetFeaturedCrews => Content?.featuredCrews ?? [];
    public IReadOnlyList<string> GetFeaturedTraits => Content?.featuredTraits ?? [];

    /// <summary>The seconds between two gains of points.</summary>
    public int ProgressInterval => Content?.passiveProgressInterval ?? 0;

    /// <summary>The energy that it takes to start the mission.</summary>
    public int StartMissionCost => Content is { } content ? Discounted(content.startMissionCost) : 0;

    /// <summary>What it costs to have the mission done now.</summary>
    public Cost SkipCost => new(Content is { } content ? Discounted(content.CostToSkip((completionTime - Clock.UtcNow).TotalSeconds)) : 0, Currency.Energy);

    public int ProgressPercent
    {
        get
        {
            if (state != GalaxyMissionState.started) return 0;
            if (Clock.UtcNow > completionTime) return 100;
            if (Content is not { passiveProgressInterval: > 0 } content) return 0;
            var steps = (int)(Clock.UtcNow - startTime).TotalSeconds / content.passiveProgressInterval;
            return (int)Math.Clamp((float)(steps * progressSpeed) * 100 / content.completionProgress, 0, 100);
        }
    }

    /// <summary>What it costs to start the mission with a crew member and have it done at once.</summary>
    public Cost CalculateWarpCostForCrew(Crew crew, Item? item)
    {
        var speed = CalculateProgressSpeedForCrew(crew, item);
        var duration = Content is { } content && speed != 0 ? content.completionProgress * content.passiveProgressInterval / speed : 0;
        return new(Discounted(Content?.CostToSkip(duration) ?? 0) + StartMissionCost, Currency.Energy);
    }

    private static int Discounted(int energy) => energy - Character.Get.DiscountForEnergyCost(energy);
}
