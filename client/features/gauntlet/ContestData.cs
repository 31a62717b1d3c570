using Game;

/// <summary>The rules of a gauntlet, its prizes, and the player's crew in it.</summary>
public sealed class ContestData : ISerializable
{
    private const int BaseCritChance = 5;

    private static int _chosenCrewId = -1;

    public Skill primarySkill;
    public Skill featuredSkill;
    public Skill secondarySkill;
    public ContestCrew[]? selectedCrew;
    public string[] traits = [];
    public RankReward[] rankRewards = [];
    /// <summary>The prizes for wins in a row: first those that come again, then the others by the wins that they take.</summary>
    public ContestReward[] contestRewards = [];
    public int critChancePerTrait = 20;

    public static void Reset() => _chosenCrewId = -1;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("featured_skill", ref featuredSkill);
        s.SerializeEnum("primary_skill", ref primarySkill);
        s.SerializeEnum("secondary_skill", ref secondarySkill);
        s.SerializeArray("selected_crew", ref selectedCrew);
        s.SerializeArray("traits", ref traits);
        s.SerializeArray("ranked_rewards", ref rankRewards);
        if (s.SerializeArray("contest_rewards", ref contestRewards) && s.isLoading)
            contestRewards = [.. contestRewards.OrderBy(reward => reward.Repeats ? int.MinValue : reward.streakRequired)];
        s.Serialize("crit_chance_per_trait", ref critChancePerTrait);
    }

    public RankReward? GetRewardDescriptionForRank(int rank) => Array.Find(rankRewards, reward => reward.first <= rank && rank <= reward.last);

    /// <summary>The featured traits of a crew member, as the player reads them.</summary>
    public List<string> GetTraitsOnCrew(Crew crew) => [.. FeaturedTraits(crew).Select(ConfigFromServer.Instance.NameForTrait)];

    /// <summary>The chance of a critical roll, in percent.</summary>
    public int GetCritChance(Crew crew) => BaseCritChance + critChancePerTrait * FeaturedTraits(crew).Count();

    /// <summary>The skills that count, the primary one first. Those that are missing can be filled in with empty ones.</summary>
    public ContestCrewSkill[] GetContestSkillsForCrew(ContestCrew crew, bool fill)
    {
        var skills = new List<ContestCrewSkill>();
        foreach (var skill in crew.skills)
        {
            if (skill.skill == primarySkill) skills.Insert(0, skill);
            else if (skill.skill == secondarySkill) skills.Add(skill);
        }
        if (fill)
        {
            if (!skills.Exists(skill => skill.skill == primarySkill)) skills.Insert(0, MockPrimary());
            if (skills.Count == 1) skills.Add(MockSecondary());
        }
        return [.. skills];
    }

    /// <summary>The middle of what somebody rolls with both skills, added up.</summary>
    public float StrengthOf(ContestCrew? crew) => crew is null ? 0 : GetContestSkillsForCrew(crew, fill: false).Sum(static skill => (skill.min + skill.max) / 2f);

    /// <summary>How strong the best of those is who can fight now; 0 when nobody can.</summary>
    public float BestStrength => selectedCrew?.Where(static crew => !crew.disabled).Select(StrengthOf).DefaultIfEmpty(0).Max() ?? 0;

    public ContestCrewSkill MockPrimary() => new() { skill = primarySkill };
    public ContestCrewSkill MockSecondary() => new() { skill = secondarySkill };

    public void ChooseCrew(int index) => _chosenCrewId = selectedCrew![index].crewId;
    public ContestCrew? GetChosenCrew() => selectedCrew is null ? null : Array.Find(selectedCrew, crew => crew.crewId == _chosenCrewId);

    /// <summary>The next prize for wins in a row: how many more it takes, and its rarity.</summary>
    public (int More, int Rarity) NextStreakReward(int wins)
    {
        var next = Array.Find(contestRewards, reward => reward.Repeats ? wins >= reward.streakRequired : wins < reward.streakRequired);
        if (next is null) return (1, 1);
        return (next.Repeats ? next.winInterval - (wins - next.streakRequired) % next.winInterval : next.streakRequired - wins, next.lootBoxRarity);
    }

    private IEnumerable<string> FeaturedTraits(Crew crew) => traits.Where(trait => crew.HasTrait(trait, includeHidden: true));
}

/// <summary>The prize of the ranks from the first to the last.</summary>
public sealed class RankReward : ISerializable
{
    public int first;
    public int last;
    public int quantity;
    public int lootBoxRarity;

    public ImageRef LootBoxImageRef => Gauntlet.LootBox(lootBoxRarity);

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("first", ref first);
        s.Serialize("last", ref last);
        s.Serialize("loot_box_rarity", ref lootBoxRarity);
        s.Serialize("quantity", ref quantity);
    }
}

/// <summary>The prize for wins in a row.</summary>
public sealed class ContestReward : ISerializable
{
    public int streakRequired;
    public int quantity;
    /// <summary>The number of wins after which the prize comes again; below 1 it comes once.</summary>
    public int winInterval;
    public int lootBoxRarity;

    public bool Repeats => winInterval > 0;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("streak_required", ref streakRequired);
        s.Serialize("loot_box_rarity", ref lootBoxRarity);
        s.Serialize("quantity", ref quantity);
        s.Serialize("win_interval", ref winInterval);
    }
}
