using System.Globalization;
using Kelm.Scripts.Utility;

/// <summary>
/// A screen or a part of one that is entered and exited as a whole. While it is entered, it may also be inactive (it takes no
/// input) or hidden. It starts exited.
/// </summary>
public abstract class UIReactionRoot : Component
{
    private const int EntryHistoryMaxLength = 5;

    private static readonly Queue<string> EntryHistory = new(EntryHistoryMaxLength);

    public Signal OnEntered { get; } = new();
    public Signal OnExited { get; } = new();

    /// <summary>The mixer's snapshot for all sounds while the screen is entered, and the one after that.</summary>
    public string? inSnapshot { get; set; }
    public string? outSnapshot { get; set; }

    /// <summary>The seconds in which the sounds reach their levels.</summary>
    public float fadeInTime { get; set; } = 0.1f;
    public float fadeOutTime { get; set; } = 0.2f;

    public bool isEntered { get; private set; }
    public bool isActive { get; private set; }
    public bool isShown { get; private set; }

    public virtual string AnalyticsID => GetType().Name;

    protected CanvasGroup Group => field ??= MakeGroup();

    private UIReaction? Reaction => field ??= Object.Get<UIReaction>();

    public bool Entered
    {
        get => isEntered;
        set
        {
            SetTouchable(value);
            (isActive, isShown) = (value, value);
            if (isEntered == value) return;
            isEntered = value;
            // One that is still on its way out is seen already.
            if (value) Novelty.Begin(Object);
            if (!Play(value ? UIReaction.UIEventType.Enter : UIReaction.UIEventType.Exit))
            {
                Appear(value);
                SetGOActive(value);
            }
            if (value)
            {
                OnBeforeEnter();
                Run(OnEnter);
                OnEntered.Raise();
                BlendSounds(inSnapshot, fadeInTime);
            }
            else
            {
                // What it lay over was there all the time.
                if (Object.Get<Overlaps>() is not null) Novelty.LayBare(Object);
                Object.Get<Follower>()?.Forget(this);
                Run(OnExit);
                OnExited.Raise();
                BlendSounds(outSnapshot, fadeOutTime);
            }
        }
    }

    /// <summary>Whether the screen takes input, as far as it is shown.</summary>
    public bool Active
    {
        get => isActive;
        set
        {
            SetTouchable(value && isShown);
            if (isActive == value) return;
            isActive = value;
            Play(value ? UIReaction.UIEventType.Activate : UIReaction.UIEventType.Deactivate);
            Run(value ? OnActivate : OnDeactivate);
        }
    }

    public bool Shown
    {
        get => isShown;
        set
        {
            if (isShown == value) return;
            isShown = value;
            if (!Play(value ? UIReaction.UIEventType.Show : UIReaction.UIEventType.Hide)) Appear(value);
            SetTouchable(value && isActive);
            Run(value ? OnShow : OnHide);
        }
    }

    /// <summary>The screens that were entered last, the oldest first.</summary>
    public static string GetEntryHistory() => string.Join("->", EntryHistory);

    /// <summary>Runs the action once, when the screen next exits.</summary>
    public void AddExitAction(Action action)
    {
        OnExited.Add(Exit);

        void Exit()
        {
            OnExited.Remove(Exit);
            action();
        }
    }

    /// <summary>Notes the screen's name, which reports of errors mention.</summary>
    public void OnBeforeEnter()
    {
        if (EntryHistory.Count == EntryHistoryMaxLength) EntryHistory.Dequeue();
        EntryHistory.Enqueue(GetType().Name);
        FirebaseUtility.CrashlyticsSetCustomKey("EnteringUI_History", GetEntryHistory());
        if (AssetBundleManager.exists)
            FirebaseUtility.CrashlyticsSetCustomKey("EnteringUI_LoadedBundles", $"{AssetBundleManager.instance.LoadedAssetBundlesCount}");
        FirebaseUtility.CrashlyticsSetCustomKey("EnteringUI_ReservedMemory", Megabytes(Environment.WorkingSet));
        FirebaseUtility.CrashlyticsSetCustomKey("EnteringUI_TotalAllocatedMemory", Megabytes(GC.GetTotalMemory(false)));
    }

    /// <summary>Shows or hides the screen. Its objects stay switched on.</summary>
    public virtual void SetVisibility(bool visible, bool resetScale) => Draw(Object, visible, resetScale);

    /// <summary>Switches the screen's parts on or off. Only panels do.</summary>
    public virtual void SetGOActive(bool active) { }

    internal static void Draw(SceneObject element, bool visible, bool resetScale)
    {
        element.Get<Canvas>()?.Enabled = visible;
        if (resetScale && element.Get<CanvasGroup>() is { Alpha: 0 }) element.Transform.LocalScale = Vector3.One;
    }

    internal static void Reset() => EntryHistory.Clear();

    protected override void OnCreated()
    {
        // The screen may have been entered before its object was first switched on.
        if (isEntered) return;
        if (Reaction is null or { HasFade: true }) Appear(false);
        SetTouchable(false);
    }

    /// <summary>As <see cref="FollowExtensions.Follow"/>, until the screen exits.</summary>
    protected void Follow(Action show, params ReadOnlySpan<ISignal?> changes) => FollowExtensions.Follow(this, show, changes);

    protected virtual void OnEnter() { }
    protected virtual void OnExit() { }
    protected virtual void OnActivate() { }
    protected virtual void OnDeactivate() { }
    protected virtual void OnHide() { }
    protected virtual void OnShow() { }

    private CanvasGroup MakeGroup()
    {
        var group = Object.GetOrAdd<CanvasGroup>();
        // Every request locks the screen. That must not be seen.
        group.KeepsLook = true;
        return group;
    }

    private static string Megabytes(long bytes) => (bytes / 1048576.0).ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>Plays the transition of an event; false when there is none to make the screen appear or go.</summary>
    private bool Play(UIReaction.UIEventType type)
    {
        Reaction?.DoReaction(type, 0);
        return Reaction is { Transitions.Count: > 0 };
    }

    private void SetTouchable(bool value) => (Group.Interactable, Group.BlocksPointer) = (value, value);

    private void Appear(bool visible)
    {
        Group.Alpha = visible ? 1 : 0;
        SetVisibility(visible, false);
    }

    private void BlendSounds(string? snapshot, float seconds)
    {
        if (snapshot is not null && !MasterMixer.BlendTo(snapshot, seconds))
            Log.Warning($"UIPanel {Name} is trying to fade to Audio Snapshot {snapshot} but the snapshot cannot be found.");
    }

    /// <summary>A fault in one screen must not keep the others from hearing what goes on.</summary>
    private void Run(Action step)
    {
        try { step(); }
        catch (Exception e) { Log.Exception(e, $"{GetType().Name} on {Object.Path}"); }
    }
}
