public sealed partial class EventGoalProgressPoller
{
    /// <summary>One goal: the points of all, the next reward, and how far it is.</summary>
    public sealed class GoalUI : Component
    {
        /// <summary>
        /// Lets the counting last a little longer than the wait, so that the numbers are still
        /// moving when the next answer is due: a delay of 30 seconds counts for 30.5.
        /// </summary>
        private const double ExtraTime = 0.5;

        private readonly CanvasGroup? root;
        private readonly TextTicker? currentVPAmount;
        private readonly Text? totalVPAmount;
        private readonly AnimatedSlider? vpProgressBar;
        private readonly ItemDisplay? nextRewardItem;
        private readonly CanvasGroup? claimedGroup;

        private GameEvent? _gameEvent;
        private GameEvent.PhaseGoal? _goal;
        private UIPanel? _parentPanel;
        private Reward? _shownReward;

        // What has been reached before the player came is no news.
        private long lastVP = long.MaxValue;

        /// <summary>
        /// Also true for a goal that has been set but not yet shown, as the largest number stands
        /// in for its points until then.
        /// </summary>
        internal bool HasNews => _goal is { } goal && goal.victory_points != lastVP;

        public void SetVisible(bool isVisible) => root?.SetVisible(isVisible);

        /// <summary>
        /// Forgets the points and the reward of the goal before, so that the first update announces
        /// nothing and sets the reward item anew.
        /// </summary>
        public void Set(GameEvent shown, GameEvent.PhaseGoal goal, UIPanel? parentPanel)
        {
            (_gameEvent, _goal, _parentPanel) = (shown, goal, parentPanel);
            (lastVP, _shownReward) = (long.MaxValue, null);
        }

        /// <param name="delay">The seconds until the next news, for which the numbers count.</param>
        internal void UpdateProgress(bool initialize, float delay)
        {
            if (_goal is not { } goal) return;
            var (total, time) = (goal.CurrentRewardVictoryPoints, delay + ExtraTime);
            // A total below 1 gives a full bar rather than a division by zero. 150 of 200 gives
            // 0.75, and 250 of 200 stays at 1.
            var share = total < 1 ? 1 : Math.Clamp((float)goal.victory_points / total, 0, 1);
            totalVPAmount?.Value = "/ " + FormatUtil.FormatAmount(total);
            if (initialize)
            {
                vpProgressBar?.SetValue(share);
                currentVPAmount?.Initialize(goal.victory_points);
            }
            else
            {
                if (vpProgressBar is not null && vpProgressBar.value != share) vpProgressBar.AnimateToValue(share, duration: time);
                currentVPAmount?.AnimateTo(goal.victory_points, time);
            }
            ShowNextReward(goal);
            TellWhatIsReached(goal);
        }

        private void ShowNextReward(GameEvent.PhaseGoal goal)
        {
            // Takes the first step in the list that is still out of reach, so the steps have to
            // come in rising order. With steps at 100 and 200, 150 points show the best-sorted
            // reward of the second.
            var next = Reward.FlattenAndSort(goal.rewards?.FirstOrDefault(step => step.points > goal.victory_points)?.rewards, out _).FirstOrDefault();
            nextRewardItem?.Object.SetActive(next is not null);
            claimedGroup?.SetVisible(next is null);
            // Updates come with every answer, and the item is set again only when the reward is
            // another one.
            if (next is not null && next != _shownReward) nextRewardItem?.Set(next);
            _shownReward = next;
        }

        private void TellWhatIsReached(GameEvent.PhaseGoal goal)
        {
            // Going from 90 to 120 points reaches a step at 100. On the first update the old value
            // is the largest number there is, so no step can match.
            var reached = goal.rewards?.FirstOrDefault(step => step.points > lastVP && step.points <= goal.victory_points);
            // Moved on before the return below, or the same step would be found again with the
            // next news.
            lastVP = goal.victory_points;
            if (reached is null || _parentPanel is not { } panel) return;
            // Kept aside because Set may put another event into the field before the callback
            // runs.
            var running = _gameEvent;
            UIMgr.Instance.WhenAnswered(() =>
            {
                // The player may have left the panel by the time this is called.
                if (panel.isEntered) EventsGoalCompletePanel.Open(running, reached);
            });
        }
    }
}
