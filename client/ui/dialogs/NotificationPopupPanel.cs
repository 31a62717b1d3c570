/// <summary>Shows short notices one after the other. A tap on one does what it is about and brings the next.</summary>
public sealed class NotificationPopupPanel : UIPanel
{
    private const double FadeTime = 1;

    private readonly Queue<NotificationInfo> _queue = [];
    private Text titleTxt = null!;
    private WebSprite icon = null!;
    private CanvasGroup canvas = null!;
    private NotificationInfo? _shown;
    private Sequence? _tween;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.PopupInner;

    public Sound? noticeSound { get; set; }

    public static Builder Build() => new();

    /// <summary>Shows a notice that is only a text.</summary>
    public static void ShowToast(string text) => Build().Title(text).Show();

    /// <summary>
    /// The notice must be in the queue before the panel opens, because OnEnter takes its first
    /// notice from there and closes the panel again if it finds none.
    /// </summary>
    public void EnqueueInternal(NotificationInfo notice)
    {
        _queue.Enqueue(notice);
        Open();
    }

    public override void OpenSample() => EnqueueInternal(new() { title = LanguageManager.Get("StimPackExpiredNotification"), holdTime = 600 });

    protected override void OnEnter() => ShowNext();

    protected override void OnExit()
    {
        // A sequence left running would call ShowNext at its end and take a notice off the queue
        // after the panel has gone. The queue itself is not emptied, so waiting notices are shown
        // at the next opening.
        _tween?.Kill();
        _shown = null;
        icon.ImageRef = null;
    }

    private void ShowNext()
    {
        // With an empty queue this also sets _shown to null.
        if (!_queue.TryDequeue(out _shown))
        {
            Close();
            return;
        }
        titleTxt.Value = _shown.title;
        icon.Object.SetActive(_shown.icon is not null);
        icon.ImageRef = _shown.icon;
        canvas.Alpha = 0;
        UISoundMgr.PlayClip(noticeSound);
        // The sequence ends by calling ShowNext, which keeps the notices coming until the queue is
        // empty. With the default holdTime of 3, a notice takes 1 + 3 + 1 = 5 seconds.
        _tween = new Sequence()
            .Append(canvas.TweenAlpha(1, FadeTime).Ease(Ease.InSine))
            .AppendInterval(_shown.holdTime)
            .Append(canvas.TweenAlpha(0, FadeTime).Ease(Ease.OutSine))
            .AppendCallback(ShowNext);
    }

    private void OnTapped()
    {
        // Stopped first, so that the sequence cannot move on to the next notice in addition to the
        // tap.
        _tween?.Kill();
        // Kept aside because the action can change _shown; the comparison afterwards tells whether
        // this notice is still the current one.
        var notice = _shown;
        notice?.onClick?.Invoke();
        // The notice's action may have closed this panel, or opened it anew.
        if (isEntered && _shown == notice) ShowNext();
    }

    public sealed class NotificationInfo
    {
        public string title { get; internal set; } = "";
        public ImageRef? icon { get; internal set; }
        public Action? onClick { get; internal set; }

        /// <summary>For how many seconds it stays, without its coming and going.</summary>
        public double holdTime { get; internal set; } = 3;
    }

    public sealed class Builder
    {
        private readonly NotificationInfo _info = new();

        public Builder Title(string title)
        {
            _info.title = title;
            return this;
        }

        public Builder Icon(ImageRef? icon)
        {
            _info.icon = icon;
            return this;
        }

        public Builder OnClick(Action? action)
        {
            _info.onClick = action;
            return this;
        }

        /// <summary>
        /// Queues the notice once the panel has been loaded. If the panel cannot be gone to, the
        /// notice is dropped and only the log tells of it. A second call queues the same
        /// NotificationInfo object again, not a copy.
        /// </summary>
        public void Show()
        {
            if (UIMgr.Instance.CanGotoPanel<NotificationPopupPanel>())
                UIMgr.Instance.LoadPanel(typeof(NotificationPopupPanel)).Then(panel => ((NotificationPopupPanel)panel).EnqueueInternal(_info));
            else Log.Error("trying to show notification popup when it is not loaded");
        }
    }
}
