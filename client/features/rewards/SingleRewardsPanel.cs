/// <summary>Names one reward in passing, and goes by itself.</summary>
public sealed class SingleRewardsPanel : UIPanel
{
    private Text rewardName = null!;
    private WebSprite itemImage = null!;
    private Action? callOnClose;
    private Tween? _timer;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    /// <summary>In seconds.</summary>
    public float AutoCloseDelay { get; set; } = 2;

    /// <param name="onClose">Runs once, however the panel is closed.</param>
    public void Set(Reward reward, Action? onClose)
    {
        (rewardName.Value, itemImage.ImageRef, callOnClose) = (reward.name ?? "", reward.icon, onClose);
    }

    public override void OpenSample()
    {
        Set(RewardSamples.Loot()[^1], null);
        Open();
    }

    /// <summary>
    /// The delay is read on entering, so a new AutoCloseDelay has no effect on a panel already
    /// open.
    /// </summary>
    protected override void OnEnter() => _timer = new Sequence().AppendInterval(AutoCloseDelay).AppendCallback(Close).For(this);

    protected override void OnExit()
    {
        // Closing by other means leaves the timer running, and it would call Close again later.
        _timer?.Kill();
        var next = callOnClose;
        // Cleared before the call, so that a callback which calls Set for another reward keeps the
        // new onClose, and a second exit does not run the old one.
        callOnClose = null;
        next?.Invoke();
    }
}
