using System.Collections;
using Kelm.Scripts.UI.Panels;

/// <summary>
/// A screen or dialog that <see cref="UIMgr"/> stacks on its layers. Its scene file says how it looks; see the README here.
/// </summary>
public abstract class UIPanel : UIReactionRoot, IPressTaker
{
    private const string NothingLost = "QuitConfirmMessage";

    private bool _isGoing;

    public Signal<UIPanel> OnInitialized { get; } = new();

    /// <summary>What the back key does in a panel that has no button for it, with <see cref="ShouldUseEscapeEvent"/>.</summary>
    public Signal OnEscape { get; } = new();

    public abstract UIMgr.LayerNames Layer { get; }

    /// <summary>Whether presses beside the panel are kept from the 3D world.</summary>
    public bool BlockWorld { get; set; } = true;

    /// <summary>Whether the panel takes the place of the one that is open on its layer.</summary>
    public bool ExclusiveToLayer { get; set; } = true;

    /// <summary>Whether the panel hides the 3D world completely.</summary>
    public bool CoversScreen { get; set; } = true;

    /// <summary>Whether a panel that covers the screen leaves the ends of a very long window free.</summary>
    public bool ConstrainAspectRatio { get; set; } = true;

    /// <summary>The camera that draws the panel's particles. It works only while the panel is seen.</summary>
    public Camera? ParticleCamera { get; set; }

    /// <summary>The button that the back key presses. Unless it is set, that is the uppermost with a <see cref="BackKey"/>.</summary>
    public Button? EscapeButton { get => field ?? BackKey.Uppermost(this); set; }

    public bool ShouldUseEscapeEvent { get; set; }

    /// <summary>The panel that <see cref="Back"/> leads to, and <see cref="Return"/> where the player has come from nowhere.</summary>
    public Type? PanelToReturn { get; set; }

    /// <summary>Whether all parts of the panel have been set up, so that it can be used.</summary>
    public bool isInitialized { get; private set; }

    /// <summary>What the player is told when the back key would leave the game here.</summary>
    protected virtual string QuitMessageKey => Account.Instance is { NotKept.Length: > 0 } ? "QuitConfirmNotKept" : NothingLost;

    /// <summary>Whether the player is asked something here. What opens by itself waits for the answer, by <see cref="UIMgr.UntilAnswered"/>.</summary>
    public virtual bool IsQuestion => false;

    /// <summary>Whether the player can go on from here, and find back. Home is where each way begins, and notices lie beside it; what comes and goes by itself is no place either.</summary>
    public virtual bool IsPlace => ExclusiveToLayer && !IsQuestion && Layer is > UIMgr.LayerNames.Hud and < UIMgr.LayerNames.TutorialMask;

    /// <summary>Whether what happens here happens once, such as a battle or a reveal: whoever has gone on comes back to the screen before it.</summary>
    public virtual bool IsOnce => false;

    /// <summary>Whether it has nothing for Enter to press, so that this is meant for the panel below. So it is with whoever only points there.</summary>
    public virtual bool LeavesEnter => false;

    /// <summary>What the panel is about, where it can be about several things: with another one it counts as another screen.</summary>
    public virtual object? Subject => null;

    /// <summary>Whether nothing but the end of the game lies behind the panel. Everywhere else the back key never asks for that.</summary>
    protected virtual bool IsWayOut => !UIMgr.Instance.AllPanels.Any(below => below is { isEntered: true, ExclusiveToLayer: true, Layer: not UIMgr.LayerNames.HudHideable } && below.Layer < Layer);

    /// <summary>Whether the panel counts as set up while its parts are still switched on for the first time.</summary>
    protected virtual bool CanInitializeBeforeDisablingChildren => true;

    public void Open() => UIMgr.Instance.GotoPanelInternal(this);

    /// <summary>
    /// Opens it with an example from the player's own things, for who only wants to see it: <c>./run --scene</c> and tests. A panel
    /// that is about something, such as a crew member, chooses one here.
    /// </summary>
    public virtual void OpenSample() => Open();

    public void Close()
    {
        if (ExclusiveToLayer && isEntered) UIMgr.Instance.ClosePanelInternal(this);
        else Entered = false;
    }

    /// <summary>Opens it in place of whatever the player is about, also of a dialog. <see cref="Return"/> leads back there.</summary>
    public void Visit()
    {
        UIMgr.Instance.MakeRoom(this);
        if (!isEntered) Open();
    }

    /// <summary>The same where it can be about several things. One that is open about another is left like any screen, and come back to.</summary>
    /// <param name="tell">Tells it what it is about.</param>
    public void Visit(Action tell)
    {
        UIMgr.Instance.MakeRoom(this, leavesIt: true);
        tell();
        Open();
    }

    /// <summary>Opens it for somebody who has a way back of his own.</summary>
    /// <param name="back">What leaving it leads to; null for the screen that the player has come from.</param>
    public void OpenBefore(Action? back)
    {
        Open();
        LeadBack(back);
    }

    /// <inheritdoc cref="OpenBefore"/>
    public void LeadBack(Action? back)
    {
        if (back is not null) UIMgr.Instance.LeadBack(this, back);
    }

    public virtual void Back()
    {
        if (PanelToReturn is not { } next) throw new MissingFieldException("public field PanelToReturn must be set!");
        CloseForGood();
        UIMgr.Instance.GotoPanel(next);
    }

    /// <summary>Closes it for good: whoever goes on from here doesn't come back.</summary>
    public void CloseForGood()
    {
        UIMgr.Instance.Forget(this);
        Close();
    }

    /// <summary>Leaves for where the player came from, which no panel has to know.</summary>
    public void Return()
    {
        var next = UIMgr.Instance.LeadsBackFrom(this) ? null : PanelToReturn;
        CloseForGood();
        if (next is not null) UIMgr.Instance.GotoPanel(next);
        else UIMgr.Instance.GoBack();
    }

    /// <summary>An action that opens the panel again as it is now, for whoever comes back to it.</summary>
    public virtual Action Resumer()
    {
        if (IsOnce) return UIMgr.Instance.GoBack;
        if (this is not ISnapshotable panel) return Open;
        var snapshot = panel.CreateSnapshot();
        return () =>
        {
            UIMgr.Instance.RegisterSnapshot(panel, snapshot);
            Open();
        };
    }

    public virtual void OnEscapePressed()
    {
        var button = EscapeButton is { IsInteractable: true, Object.IsActive: true } ? EscapeButton : null;
        if (button?.Object.IsVisibleInHierarchy() == true) button.OnClick.Raise();
        else if (ShouldUseEscapeEvent) OnEscape.Raise();
        // The player is not asked while the panel with the button still fades in, nor when he has only hurried home.
        else if (button is null && IsWayOut && !Novelty.PressesOn(Key.Escape)) AskToQuit();
    }

    public override void SetVisibility(bool visible, bool resetScale)
    {
        base.SetVisibility(visible, resetScale);
        ParticleCamera.Live()?.Enabled = visible;
    }

    public override void SetGOActive(bool active)
    {
        if (isInitialized) Rest(!active);
    }

    bool IPressTaker.TakesPress(PointerEvent e) => TakesPress(e.Over);

    /// <summary>Whoever presses while a text is being written wants to read it, unless he leaves.</summary>
    public bool TakesPress(SceneObject? over)
    {
        if (over?.GetInParents<Button>() is { } button && button == EscapeButton)
        {
            UIMgr.Instance.TakeUp(this, isWayBack: true);
            return false;
        }
        var writers = Object.GetAllInChildren<TextTypewriter>().FindAll(writer => writer is { IsWriting: true, ComesFirst: true });
        foreach (var writer in writers) writer.StopTypeText();
        if (writers.Count == 0) UIMgr.Instance.TakeUp(this);
        return writers.Count > 0;
    }

    protected override void OnCreated()
    {
        // The panel moves below the root first: without it, a canvas of its own would fill the window.
        if (Object.Parent is null) Object.SetParent(UIMgr.Root);
        Object.GetOrAdd<Canvas>().SortOrder = (int)Layer;
        if (ConstrainAspectRatio && CoversScreen) UIAspectLimiter.AddTo(Object);
        base.OnCreated();
        UIMgr.Instance.Register(this);
        if (Object.Children.Any(child => child.ActiveSelf)) StartRoutine(Initialize());
        else
        {
            // They wait for the first entry.
            Rest(true);
            foreach (var child in Object.Children) child.SetActive(true);
            FinishInitialization();
        }
    }

    protected override void OnDestroyed() => UIMgr.Instance.Unregister(this);

    /// <summary>For a screen whose time is over, and which goes by itself: what the player is asked comes first, and by then he may have left.</summary>
    protected void GoWhenAnswered(Action go)
    {
        if (_isGoing) return;
        _isGoing = true;
        UIMgr.Instance.WhenAnswered(() =>
        {
            _isGoing = false;
            if (isEntered) go();
        });
    }

    private void AskToQuit()
    {
        var key = QuitMessageKey;
        var (title, message) = (LanguageManager.Get("QuitConfirmTitle"), LanguageManager.Get(key));
        if (ConfirmationPopupPanel.IsAvailable)
        {
            var question = ConfirmationPopupPanel.Build().Title(title).Message(message).ConfirmText(LanguageManager.Get("QuitConfirm")).CancelText(LanguageManager.Get("QuitCancel"))
                .While(() => QuitMessageKey == key).OnConfirm(Loop.Quit);
            (key == NothingLost ? question.Doubt() : question.Warn()).Show();
        }
        else ErrorPanel.DoStandardError(title, message, Loop.Quit, () => { });
    }

    /// <summary>Gives the parts time to wake up and set themselves up before they are switched off.</summary>
    private IEnumerator Initialize()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        if (CanInitializeBeforeDisablingChildren) FinishInitialization();
        if (!isEntered) Rest(true);
        if (!isInitialized) FinishInitialization();
    }

    private void Rest(bool rests)
    {
        // A part may take others away when it hears of this.
        foreach (var child in Object.Children.ToArray()) child.IsResting = rests;
    }

    private void FinishInitialization()
    {
        isInitialized = true;
        OnInitialized.Raise(this);
    }
}
