using Game;

/// <summary>A button with several locks. The first that is closed says what the button shows and does.</summary>
public abstract class FeatureUnlockDisplayComposite : Component
{
    private Button button = null!;
    private Text buttonLockText = null!;
    private CanvasGroup lockCanvasGroup = null!;
    private Action? unlockedAction;
    private Lock? _closed;

    public bool IsFeatureLocked => _closed is not null;

    /// <summary>What may open or close a lock.</summary>
    protected abstract ISignal[] Changes { get; }

    private IReadOnlyList<Lock> Locks => field ??= [.. CreateLocks()];

    public static Lock CreateMinLevelLock(string featureSymbol)
    {
        var level = FeatureUnlocks.LevelFor(featureSymbol);
        return new(() => Character.Get.level >= level, () => FeatureUnlocks.ExplainLock(featureSymbol), () => LanguageManager.Get("FeatureUnlockLabel", level));
    }

    /// <summary>What the button does when no lock is closed.</summary>
    public void SetUnlockedAction(Action? action) => unlockedAction = action;

    /// <summary>The most important one first.</summary>
    protected abstract IEnumerable<Lock> CreateLocks();

    protected override void OnCreated()
    {
        button.OnClick.Add(Press);
        this.Follow(Refresh, Changes);
    }

    protected void Refresh()
    {
        _closed = Locks.FirstOrDefault(item => !item.Check());
        buttonLockText.Value = _closed?.LockText() ?? "";
        lockCanvasGroup.SetVisible(IsFeatureLocked);
    }

    private void Press() => (_closed is null ? unlockedAction : _closed.LockedAction)?.Invoke();

    /// <param name="Check">Whether it is open.</param>
    /// <param name="LockedAction">What the button does while it is closed.</param>
    public sealed record Lock(Func<bool> Check, Action LockedAction, Func<string> LockText);
}
