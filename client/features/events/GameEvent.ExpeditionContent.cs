public sealed partial class GameEvent
{
    /// <summary>A mission that the player attempts again and again. It wears the crew out.</summary>
    public sealed class ExpeditionContent : EventContent, Conflict.ICrewSkillModifierSource
    {
        /// <summary>
        /// OpenMission fetches the mission by this id each time it is called.
        /// </summary>
        public int missionId;
        public string? rules;
        public string? speaker;
        public string? description;
        public ImageRef? portrait;
        /// <summary>The end of the attempt; undefined while there is none.</summary>
        public Timestamp attemptEndsAt;
        /// <summary>The symbols of crew members who are better at the expedition.</summary>
        public string[] specialCrew = [];
        /// <summary>The share of a crew member's skills that each debuff takes.</summary>
        public float modifierPerDebuff;
        /// <summary>
        /// Holds entries by crew id. A crew member without an entry counts as having no debuffs.
        /// </summary>
        public List<CrewDebuff> crewDebuffs = [];
        public int totalStars;
        /// <summary>Null until the player has voted in this phase.</summary>
        public string? vote;
        public bool hasVote;
        public string? phaseSummary;
        public FutureExpeditionPhase[] futurePhases = [];
        public CompletedExpeditionPhase[] completedPhases = [];

        /// <summary>
        /// Needs at least one phase besides the present one, to come or completed, and also a
        /// summary; phases without a summary do not count as multi-phase.
        /// </summary>
        public bool IsMultiPhase => futurePhases.Length + completedPhases.Length > 0 && phaseSummary is not null;

        /// <summary>
        /// The same test decides in OpenUI between going on with the mission and showing the panel.
        /// </summary>
        public override bool IsUnderWay => attemptEndsAt.IsIncomplete;

        public override ImageRef Icon => IconUnlessHybrid(EXPEDITION_CONTENT_ICON);

        /// <summary>
        /// The base call reads content_type, on which the event's phase flags depend. The strings
        /// are the names in the record and must stay as they are even if a field is renamed.
        /// </summary>
        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            s.Serialize("mission_id", ref missionId);
            s.Serialize("rules", ref rules);
            s.Serialize("speaker", ref speaker);
            s.Serialize("description", ref description);
            s.Serialize("portrait", ref portrait);
            s.SerializeTimestamp("attempt_ends_in", ref attemptEndsAt);
            s.SerializeArray("special_crew", ref specialCrew);
            s.Serialize("modifier_per_debuff", ref modifierPerDebuff);
            s.SerializeList("crew_debuffs", ref crewDebuffs);
            s.Serialize("total_stars", ref totalStars);
            s.Serialize("vote", ref vote);
            s.Serialize("has_vote", ref hasVote);
            s.Serialize("phase_summary", ref phaseSummary);
            s.SerializeArray("future_phases", ref futurePhases);
            s.SerializeArray("completed_phases", ref completedPhases);
        }

        /// <summary>An attempt that is under way goes on; else the player may begin one.</summary>
        public override void OpenUI()
        {
            // The running attempt is tested first, so the mission opens directly and the panel is
            // passed over. Without a parent event the panel can't be opened, and nothing happens.
            if (attemptEndsAt.IsIncomplete) OpenMission();
            else if (Parent is { } parent) ExpeditionPanel.Open(this, parent);
        }

        /// <summary>
        /// Returns nothing to wait for, so a caller goes on before the mission is there. When the
        /// fetch yields null, no panel opens.
        /// </summary>
        public async void OpenMission()
        {
            if (await Character.Get.missionFetcher.FetchAsync(missionId, lockUI: true) is { } mission) DisputePanel.Open(mission);
        }

        /// <summary>
        /// Finds the first entry with the crew member's id; no crew member and no entry both give
        /// 0.
        /// </summary>
        public int GetCrewDebuffs(Crew? crew) => crew is null ? 0 : crewDebuffs.Find(debuff => debuff.id == crew.id)?.debuffs ?? 0;

        /// <summary>
        /// The factor for a skill, from 1 when fresh down to 0. With 0.25 per debuff, two debuffs
        /// give 1 - 0.5 = 0.5; five would give -0.25, which Math.Max lifts to 0 so that skills
        /// never turn negative. The crew card takes 1 or more as not worn out.
        /// </summary>
        public float GetCrewSkillModifier(Crew crew) => Math.Max(0, 1 - modifierPerDebuff * GetCrewDebuffs(crew));

        /// <summary>
        /// Matches by symbol, whereas debuffs go by id: two crew members with the same symbol are
        /// both special but wear out separately.
        /// </summary>
        public bool IsSpecial(Crew? crew) => crew is not null && specialCrew.Contains(crew.symbol);
    }

    /// <summary>How worn out a crew member is.</summary>
    public sealed class CrewDebuff : ISerializable
    {
        public int id;
        public int debuffs;

        /// <summary>
        /// Looked up anew at each access, so keep the result when using it repeatedly.
        /// </summary>
        public OwnedCrew? crew => Character.Get.FindCrew(id);

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("debuffs", ref debuffs);
        }
    }

    public sealed class FutureExpeditionPhase : ISerializable
    {
        public int phase;
        public int quest_count;
        public bool has_vote;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("phase", ref phase);
            s.Serialize("quest_count", ref quest_count);
            s.Serialize("has_vote", ref has_vote);
        }
    }

    public sealed class CompletedExpeditionPhase : ISerializable
    {
        public int phase;
        public string? vote_result;
        public string? summary;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("phase", ref phase);
            s.Serialize("vote_result", ref vote_result);
            s.Serialize("summary", ref summary);
        }
    }
}
