using Game;

public sealed partial class GameEvent
{
    /// <summary>Specialist missions: one crew member goes on each, and time does the rest.</summary>
    public sealed class GalaxyEventContent : EventContent
    {
        public GalaxyMainMission? mainMission;
        /// <summary>The missions, those on the way first.</summary>
        public List<GalaxyMission> missions = [];
        /// <summary>The price of exchanging the missions for others.</summary>
        public Cost? rerollCost;
        /// <summary>The price of ending a crew member's rest.</summary>
        public Cost? crewCooldownResetCost;

        // What it costs to have a mission done at once, for each interval that is left of it.
        public int skipMissionCostInterval;
        public int skipMissionCostPerInterval;

        /// <summary>The points that a whole mission takes.</summary>
        public int completionProgress;
        /// <summary>The seconds between two gains. With each, a mission gains its speed in points.</summary>
        public int passiveProgressInterval;
        public int startMissionCost;

        public List<string> featuredCrews = [];
        public List<string> featuredTraits = [];

        // The chance, in percent, that a mission brings the main mission a bonus.
        public int featuredCrewBonusChance;
        public int featuredTraitBonusChance;
        public int mainMissionMinBonusChance;
        public int mainMissionProgressBonus;
        /// <summary>Added to the chance for each mission without a bonus.</summary>
        public int bonusChanceInc;

        public override bool IsUnderWay => missions.Exists(static mission => mission.state == GalaxyMission.GalaxyMissionState.started);

        public override ImageRef Icon => IconUnlessHybrid(GALAXY_CONTENT_ICON);

        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            s.Serialize("main_mission", ref mainMission);
            if (s.SerializeList("missions", ref missions)) SortMissions();
            s.Serialize("reroll_cost", ref rerollCost);
            s.Serialize("galaxy_cooldown_reset_cost", ref crewCooldownResetCost);
            s.Serialize("skip_mission_cost_interval", ref skipMissionCostInterval);
            s.Serialize("skip_mission_cost_per_interval", ref skipMissionCostPerInterval);
            s.Serialize("completion_progress", ref completionProgress);
            s.Serialize("passive_progress_interval", ref passiveProgressInterval);
            s.SerializeList("featured_crews", ref featuredCrews);
            s.SerializeList("featured_traits", ref featuredTraits);
            s.Serialize("start_mission_cost", ref startMissionCost);
            s.Serialize("featured_crew_bonus_chance", ref featuredCrewBonusChance);
            s.Serialize("featured_trait_bonus_chance", ref featuredTraitBonusChance);
            s.Serialize("main_mission_bonus_chance_min", ref mainMissionMinBonusChance);
            s.Serialize("main_mission_progress_bonus", ref mainMissionProgressBonus);
            s.Serialize("bonus_chance_inc", ref bonusChanceInc);
        }

        public override void OpenUI()
        {
            if (Parent is { CurrentPhase: { } phase } parent) GalaxyMainPanel.Open(new() { eventInstanceId = parent.instance_id, phaseIndex = phase.index });
        }

        public void SortMissions() => missions.StableSort((a, b) =>
            a.state != b.state ? b.state.CompareTo(a.state)
            : a.Completed != b.Completed ? b.Completed.CompareTo(a.Completed)
            : a.state == GalaxyMission.GalaxyMissionState.started ? a.id.CompareTo(b.id) : b.id.CompareTo(a.id));

        public int CalculateBonusChanceForCrew(Crew? crew)
        {
            if (crew is null) return 0;
            int chance;
            if (featuredCrews.Contains(crew.symbol)) chance = featuredCrewBonusChance;
            else if (featuredTraits.Exists(trait => crew.HasTrait(trait, includeHidden: true))) chance = featuredTraitBonusChance;
            else return mainMissionMinBonusChance;
            chance += bonusChanceInc * (mainMission?.bonusFailures ?? 0);
            return chance == 0 ? mainMissionMinBonusChance : chance;
        }

        /// <summary>The energy that it takes to skip so many seconds of waiting.</summary>
        internal int CostToSkip(double seconds) =>
            skipMissionCostInterval == 0 ? 0 : Math.Max(0, (int)Math.Ceiling(seconds / skipMissionCostInterval) * skipMissionCostPerInterval);
    }
}
