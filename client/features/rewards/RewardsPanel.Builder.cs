using Pvp;
using ShipBattle.Stats;

public sealed partial class RewardsPanel
{
    /// <summary>Set for the next results: they are not shown, and what follows them comes at once.</summary>
    public static bool skipNext { get; set; }

    public static Builder Build() => new();

    /// <summary>What the screen is to show, and what follows it.</summary>
    public sealed class Builder
    {
        internal IReadOnlyList<Crew?>? _crew;
        internal Rewards? _rewards;
        internal Rewards? _levelRewards;
        internal string _narrativeText = "";
        internal bool _success = true;
        internal bool _isShuttleMission;
        internal GameEvent.ExpeditionContent? _expedition;
        internal Quest.QuestType _fromQuestType = Quest.QuestType.Invalid;
        internal Dispute? _dispute;
        internal bool _levelUp;
        internal Results? _pvpResults;
        internal BattleStatistics? _battleStats;
        internal bool _isContinuum;
        internal Action? _onConfirm;
        internal Action? _onSecondaryConfirm;
        internal Quest.MasteryProgress? _masteryProgress;
        internal Action<Quest.MasteryLevel>? _onPlayUnlocked;
        internal Conflict.ConflictCompleteResponse? _conflictProgress;
        internal int _questId = -1;
        internal int _factor = -1;
        internal Timeline.ReplayableQuest? _warpQuest;
        internal Quest.MasteryLevel _warpMasteryLevel;
        internal TimelineQuestItem.QuestState _warpQuestState;
        internal Action? _onWarpComplete;
        internal string? _advice;
        internal object?[] _adviceValues = [];
        internal Crew? _trainee;
        internal bool _waitsForHome;

        /// <summary>Those who took part. An empty place stays empty.</summary>
        public Builder Crew(IReadOnlyList<Crew?>? crew) => With(() => _crew = crew);
        public Builder Rewards(Rewards? rewards) => With(() => _rewards = rewards);

        /// <summary>What a new level of the captain's has brought. It is shown afterwards.</summary>
        public Builder LevelRewards(Rewards? rewards) => With(() => _levelRewards = rewards);
        public Builder NarrativeText(string? text) => With(() => _narrativeText = text ?? "");
        public Builder Success(bool success) => With(() => _success = success);
        public Builder IsShuttle(bool isShuttle) => With(() => _isShuttleMission = isShuttle);
        public Builder FromQuestType(Quest.QuestType type) => With(() => _fromQuestType = type);

        /// <summary>The expedition that has worn the crew out.</summary>
        public Builder Expedition(GameEvent.ExpeditionContent? expedition) => With(() => _expedition = expedition);
        public Builder Dispute(Dispute? dispute) => With(() => _dispute = dispute);

        /// <summary>Shows a new level of the captain's in place of a result.</summary>
        public Builder LevelUp(bool levelUp) => With(() => _levelUp = levelUp);
        public Builder PvpResults(Results? results) => With(() => _pvpResults = results);

        /// <summary>What both ships have done. It is shown after a duel in the arena.</summary>
        public Builder BattleStats(BattleStatistics? stats) => With(() => _battleStats = stats);
        public Builder SetContinuum(bool isContinuum) => With(() => _isContinuum = isContinuum);

        /// <summary>Runs once the player has gone on, and has seen the captain's new level if there is one.</summary>
        public Builder OnConfirm(Action? action) => With(() => _onConfirm = action);

        /// <summary>Offers to play again.</summary>
        public Builder OnSecondaryConfirm(Action? action) => With(() => _onSecondaryConfirm = action);
        public Builder MasteryProgress(Quest.MasteryProgress? progress, Action<Quest.MasteryLevel>? onPlayUnlocked) =>
            With(() => (_masteryProgress, _onPlayUnlocked) = (progress, onPlayUnlocked));
        public Builder ConflictProgress(Conflict.ConflictCompleteResponse? progress) => With(() => _conflictProgress = progress);
        public Builder QuestId(int id) => With(() => _questId = id);

        /// <summary>How many warps the result is of: -1 for one that a film has paid, and for all that are no warps.</summary>
        public Builder Factor(int factor) => With(() => _factor = factor);

        /// <summary>Offers to repeat the quest at once.</summary>
        public Builder ReWarp(Timeline.ReplayableQuest quest, Quest.MasteryLevel level, TimelineQuestItem.QuestState state, Action? onComplete) =>
            With(() => (_warpQuest, _warpMasteryLevel, _warpQuestState, _onWarpComplete) = (quest, level, state, onComplete));

        /// <summary>What would have helped most, after a defeat: the key of a text, which has another one with "Hint" behind it.</summary>
        public Builder Advice(string? key) => With(() => _advice = key);

        /// <param name="trainee">Whoever needs training for it. Without one it is done by playing again.</param>
        /// <param name="values">Those of the second text.</param>
        /// <inheritdoc cref="Advice(string?)"/>
        public Builder Advice(string key, Crew? trainee, params object?[] values) => With(() => (_advice, _trainee, _adviceValues) = (key, trainee, values));

        /// <summary>For an answer that the player doesn't wait for: if he is busy when it comes, the results are shown when he is home.</summary>
        public Builder WhenHome() => With(() => _waitsForHome = true);

        /// <summary>Results that come while others are shown follow them.</summary>
        public void Show()
        {
            var isSkipped = skipNext;
            skipNext = false;
            if (isSkipped) ShowLevelUpOrNext(_levelRewards, _onConfirm);
            else if (_levelUp) LevelUpPanel.Build().LevelRewards(_rewards ?? _levelRewards).OnConfirm(_onConfirm).Show();
            else UIMgr.Instance.EnsurePanel<RewardsPanel>(panel => panel.ShowInTurn(this));
        }

        private Builder With(Action set)
        {
            set();
            return this;
        }
    }
}
