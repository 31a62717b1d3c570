using Timeline;

public sealed partial class QuestPopup
{
    public static Builder Build() => new();

    /// <summary>Says which quest to show, and what follows.</summary>
    public sealed class Builder
    {
        private ReplayableQuest _quest = null!;
        private TimelineQuestItem.QuestState _state;
        private Quest.MasteryLevel _mastery;
        private Action<Quest?>? _callback;
        private Action? _onWarp;
        private Action? _onWarpComplete;

        public Builder CurrentQuest(ReplayableQuest quest) => With(() => _quest = quest);
        public Builder State(TimelineQuestItem.QuestState state) => With(() => _state = state);
        public Builder MasteryLevel(Quest.MasteryLevel level) => With(() => _mastery = level);

        /// <summary>The player wants to play. The popup has closed, and gives the whole quest, or null when it doesn't know it.</summary>
        public Builder OnSelected(Action<Quest?>? callback) => With(() => _callback = callback);

        /// <summary>The quest has been repeated at once. Its rewards come next.</summary>
        public Builder OnWarp(Action? action) => With(() => _onWarp = action);

        /// <summary>The player has seen the rewards of that.</summary>
        public Builder OnWarpComplete(Action? action) => With(() => _onWarpComplete = action);

        public void Show() => UIMgr.Instance.EnsurePanel<QuestPopup>(panel => Fill(panel).Forget());

        private async Task Fill(QuestPopup panel)
        {
            (panel._quest, panel._masteryLevel, panel._callback, panel._state) = (_quest, _mastery, _callback, _state);
            panel.warpButtons.Set(_quest, _mastery, _state, _onWarp, _onWarpComplete);
            panel.Show(await panel.warpButtons.ReserveVideoAsync());
        }

        private Builder With(Action set)
        {
            set();
            return this;
        }
    }
}
