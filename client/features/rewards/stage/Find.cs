/// <summary>Someone or something worth a place before the sun.</summary>
public sealed record Find(string? Name, int Rarity)
{
    private const string New = "RewardNew";

    /// <summary>The key of what kind it is of, such as "Crew".</summary>
    public string KindKey { get; init; } = "";
    public string? Flavor { get; init; }

    /// <summary>A person, from head to foot.</summary>
    public ImageRef? Figure { get; init; }

    /// <summary>Anything else.</summary>
    public ImageRef? Picture { get; init; }

    public IReadOnlyList<SkillEntry> Skills { get; init; } = [];

    /// <summary>The key of what somebody is to the player: new, or good for a fusion with another of the same.</summary>
    public string? MarkKey { get; init; }

    public static Find Of(Crew crew) => new(crew.name, crew.maxRarity)
    {
        KindKey = "Crew",
        Flavor = crew.flavor,
        Figure = crew.FullBody,
        Skills = crew.GetSkillEntries(includeTiredModifier: false),
        MarkKey = IsFirst(crew.symbol) ? New : crew.FindCrewToFuse(includeCrossFuse: false).Count > 0 ? "CrewOverflowFusible" : null,
    };

    public static Find Of(Reward reward)
    {
        if (reward is { type: Reward.Type.crew } && reward.instance?.GetCrew() is { } member) return Of(member);
        var isCrew = reward.type == Reward.Type.crew;
        var stars = isCrew || reward.rarity > 0 ? reward.rarity : 0;
        var isMoney = reward.type == Reward.Type.currency;
        return new(isMoney ? $"{FormatUtil.FormatAmount(reward.quantity)} {reward.name}" : reward.fullName, stars)
        {
            KindKey = reward.type switch
            {
                Reward.Type.crew => "Crew",
                Reward.Type.ship => "Ship",
                Reward.Type.item or Reward.Type.schematic => $"{reward.itemType}",
                _ => "",
            },
            Flavor = reward.flavor,
            Figure = reward.fullBody,
            Picture = reward.type == Reward.Type.schematic ? reward.ship?.icon ?? reward.icon : reward.icon,
            Skills = reward.skillEntries ?? [],
            MarkKey = isCrew && IsFirst(reward.symbol) ? New : null,
        };
    }

    public static Find Of(Ship ship) => new(ship.name, ship.rarity)
    {
        KindKey = "Ship", Flavor = ship.flavor, Picture = ship.icon,
    };

    private static bool IsFirst(string? symbol) => Character.Get.crew.Count(member => member.symbol == symbol && !member.inBuyBackState) <= 1;
}
