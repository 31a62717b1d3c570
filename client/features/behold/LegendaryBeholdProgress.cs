namespace Game.Behold;

/// <summary>What the player has spent towards a choice among legendary rewards.</summary>
public sealed class LegendaryBeholdProgress : ISerializable
{
    private int _progressGoal;
    private int _progress;
    private Action<Delta>? _onChanged;

    /// <summary>Raised when the goal or the progress changes. A new listener hears the present values at once.</summary>
    public event Action<Delta>? OnChanged
    {
        add
        {
            _onChanged += value;
            value?.Invoke(new(_progressGoal, _progress));
        }
        remove => _onChanged -= value;
    }

    public bool IsFull => _progress >= _progressGoal;

    public void Serialize(IStreamSerializer s)
    {
        var (goal, progress) = (_progressGoal, _progress);
        s.Serialize("total_progress", ref _progressGoal);
        s.Serialize("current_progress", ref _progress);
        _onChanged?.Invoke(goal == 0 ? new(_progressGoal, _progress) : new(goal, progress, _progressGoal, _progress));
    }

    /// <summary>Sets the progress to 0 before the server says so.</summary>
    public void ResetAfterClaim()
    {
        var before = _progress;
        _progress = 0;
        _onChanged?.Invoke(new(_progressGoal, before, _progressGoal, 0));
    }

    /// <summary>By how much the goal and the progress have changed, and what they are now.</summary>
    public readonly record struct Delta
    {
        public readonly int ProgressGoal;
        public readonly int Progress;
        public readonly int NewProgressGoalValue;
        public readonly int NewProgressValue;

        /// <summary>The present values, without a change.</summary>
        public Delta(int goal, int progress) : this(goal, progress, goal, progress) { }

        public Delta(int oldGoal, int oldProgress, int newGoal, int newProgress) =>
            (ProgressGoal, Progress, NewProgressGoalValue, NewProgressValue) = (newGoal - oldGoal, newProgress - oldProgress, newGoal, newProgress);

        public bool IsWarmUp => ProgressGoal == 0 && Progress == 0;

        /// <summary>The same goal with another progress, from which an animation can start.</summary>
        public Delta ReplaceProgress(int value) => new(NewProgressGoalValue, value);
    }
}
