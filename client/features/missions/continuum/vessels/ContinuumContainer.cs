/*
 * Polls the player's container data every frame and turns it into one of four states. UpdateUI
 * works out the state, calls Enter only when it has changed, and in between refreshes the timers,
 * the skip price and the vessel's level. A click opens the popup that fits the state, and
 * confirming it sends a request. No request sets the state itself: a later frame reads it from the
 * data. Init has to come first, since Vessel needs the hall, and Release ends updates and clicks
 * by dropping that hall.
 */
namespace Game.Continuum;

/// <summary>A container below its vessel: how it stands, and the one thing to do with it.</summary>
public sealed class ContinuumContainer : Component
{
    private const double EntryInterval = 0.06;

    private readonly Text _captionTxt = null!;
    private readonly Text _timerCooldown = null!;
    private readonly Text _timerFill = null!;
    private readonly Text _stateTxt = null!;
    private readonly SceneObject _lock = null!;
    private readonly BuyButton _actionBtn = null!;

    private int _index;
    private VesselHall? _hall;
    private ContinuumContainerState _state = ContinuumContainerState.Locked;
    /// <summary>
    /// The skip price last put on the button; -1 stands for none yet.
    /// </summary>
    private int _prevSkipCost = -1;
    private Action? _onRedeem;
    private bool _disableRedeem;
    /// <summary>
    /// Set only while the amount popup is in use, so that UpdateUI can keep its limit current.
    /// </summary>
    private AddMultiplePopupPanel? _addMultiplePanel;

    /// <summary>
    /// Init is never worked out from the data. It differs from every real state, so the first
    /// UpdateUI after Init has to go through Enter.
    /// </summary>
    public enum ContinuumContainerState { Cooldown, Locked, Full, Progress, Init }

    public Sound? FullSound { get; set; }
    public Sound? OpenSound { get; set; }

    public ContinuumContainerState State => _state;

    private static global::Continuum.Containers? Containers => Character.Get.continuumContainers;

    /// <summary>
    /// Throws without a hall, so callers check _hall first or run only between Init and Release.
    /// </summary>
    private Vessel Vessel => _hall![_index];
    private Cost UnlockCost => new(Containers!.UnlockCost(_index), Containers.UnlockCurrency(_index));
    private Cost SkipCost => new(Containers!.SkipCost(_index), Currency.PremiumPurchasable);

    /// <summary>What tutorials call the button of a container.</summary>
    public static string TutorialTarget(int index) => $"{nameof(ContinuumContainersPanel)}:container_{index}";

    /// <summary>Shows a container, until it is released by <see cref="Release"/>.</summary>
    public void Init(int index, VesselHall hall, Action? onRedeem, bool disableRedeem)
    {
        (_index, _hall, _onRedeem, _disableRedeem, _addMultiplePanel) = (index, hall, onRedeem, disableRedeem, null);
        (_state, _prevSkipCost) = (ContinuumContainerState.Init, -1);
        _actionBtn.Object.GetOrAdd<TutorialID>().SetFullyQualifiedId(TutorialTarget(index));
        // Stops movements left from earlier use and starts from a shut vessel. It must come before
        // UpdateUI, which may open the vessel straight away.
        Vessel.Close();
        UpdateUI();
    }

    public void Release()
    {
        (_onRedeem, _addMultiplePanel) = (null, null);
        _hall = null;
    }

    protected override void OnFrame() => UpdateUI();

    private void UpdateUI()
    {
        // Before Init, after Release or without container data there is nothing to show, and the
        // last look stays.
        if (_hall is null || Containers is not { } containers) return;
        // The order decides: a locked container counts as locked whatever else holds, and one that
        // cools down is never shown as full or filling.
        var state = !containers.IsUnlocked(_index) ? ContinuumContainerState.Locked
            : containers.IsCoolingDown(_index) ? ContinuumContainerState.Cooldown
            : containers.IsFull(_index) ? ContinuumContainerState.Full : ContinuumContainerState.Progress;
        if (state != _state) Enter(state);
        switch (state)
        {
            case ContinuumContainerState.Cooldown:
                _timerCooldown.Value = containers.PrettyCooldownTimer(_index);
                // It falls with the minutes.
                if (containers.SkipCost(_index) is var cost && cost != _prevSkipCost) _actionBtn.SetKey("ContinuumContainerSkip", SkipCost);
                // Kept so that the button is set again only when the price differs, not on every
                // frame.
                _prevSkipCost = cost;
                break;
            case ContinuumContainerState.Progress:
                _timerFill.Value = containers.PrettyFillTimer(_index);
                // Asked for on every frame, but the vessel ignores it while its opening still
                // runs, so the rise isn't cut short.
                Vessel.Follow(containers.FillAmountAsRate(_index));
                break;
        }
        if (_addMultiplePanel is { isEntered: true } popup) LimitAmount(popup);
    }

    private void Enter(ContinuumContainerState state)
    {
        var before = _state;
        _state = state;
        // Needs the state before as well, because the same new state moves the vessel differently
        // depending on where it comes from.
        MoveVessel(before, state);
        var (caption, word, action, cost) = state switch
        {
            ContinuumContainerState.Locked => (null, "ContinuumContainerLocked", "ContinuumContainerUnlock", UnlockCost),
            ContinuumContainerState.Cooldown => ("ContinuumContainerCooling", null, "ContinuumContainerSkip", SkipCost),
            ContinuumContainerState.Progress => ("ContinuumContainerFullIn", null, "ContinuumContainerAdd", null),
            _ => ((string?)null, (string?)"ContinuumContainerFull", "ContinuumContainerRedeem", (Cost?)null),
        };
        _captionTxt.Key = caption ?? "";
        _captionTxt.Color = Theme.Color(state == ContinuumContainerState.Cooldown ? "bad" : "muted");
        _stateTxt.Object.SetActive(word is not null);
        _stateTxt.Key = word ?? "";
        _stateTxt.Color = state == ContinuumContainerState.Full ? Color.Parse("#FFE3F3") : Theme.Color("muted");
        _timerCooldown.Object.SetActive(state == ContinuumContainerState.Cooldown);
        _timerFill.Object.SetActive(state == ContinuumContainerState.Progress);
        _lock.SetActive(state == ContinuumContainerState.Locked);
        var isFull = state == ContinuumContainerState.Full;
        // Hidden only when the container is full and redeeming is disabled; in the other states
        // the button stays.
        _actionBtn.Object.SetActive(!isFull || !_disableRedeem);
        _actionBtn.SetMain(isFull, Theme.Color("quiet"), Theme.Color("lit"));
        _actionBtn.SetKey(action, cost);
    }

    /// <summary>
    /// Going from full to cooling moves nothing here: OnRedeem has the hall drain and heat the
    /// vessel, and a second movement would disturb that.
    /// </summary>
    private void MoveVessel(ContinuumContainerState before, ContinuumContainerState state)
    {
        var isFull = state == ContinuumContainerState.Full;
        if (state == ContinuumContainerState.Locked) Vessel.Close();
        else if (before is ContinuumContainerState.Init or ContinuumContainerState.Locked)
        {
            // On first showing the vessels open one after another: index 3 waits 3 * 0.06 = 0.18
            // seconds. One that has just been unlocked opens without delay.
            Vessel.Open(Containers!.FillAmountAsRate(_index), isFull, state == ContinuumContainerState.Cooldown, before == ContinuumContainerState.Init ? _index * EntryInterval : 0);
            if (before == ContinuumContainerState.Locked) UISoundMgr.PlayClip(OpenSound);
        }
        else if (isFull)
        {
            Vessel.BecomeFull();
            UISoundMgr.PlayClip(FullSound);
        }
        else if (before == ContinuumContainerState.Cooldown) Vessel.StopCooling();
    }

    private void OnClick()
    {
        // A click can arrive after Release, when Vessel and the costs have nothing to read from.
        if (Containers is not { } containers || _hall is null) return;
        switch (_state)
        {
            // What it has become since the last frame counts.
            case ContinuumContainerState.Cooldown when containers.IsCoolingDown(_index):
                PurchasePopupPanel.Build().Cost(SkipCost).TMessage("ContinuumSkipCooldownMessage", Timestamp.FormatSecondsFromNow(containers.SecondsToFill(_index)))
                    .While(() => containers.IsCoolingDown(_index)).OnCompletion(() => Send(ContinuumMessages.SkipCooldown(_index)).Forget()).Show();
                break;
            case ContinuumContainerState.Locked when !containers.IsUnlocked(_index):
                PurchasePopupPanel.Build().Cost(UnlockCost).TMessage("ContinuumUnlockMessage").OnCompletion(() => Send(ContinuumMessages.Unlock(_index)).Forget()).Show();
                break;
            case ContinuumContainerState.Full when containers.IsFull(_index) && !_disableRedeem:
                ConfirmationPopupPanel.Build().TTitle("ContinuumRedeemTitle").TMessage("ContinuumRedeemMessage").TDeed("ContinuumContainerRedeem").UseBigConfirm(true)
                    .OnConfirm(OnRedeem).Show();
                break;
            case ContinuumContainerState.Progress: AskForAmount(); break;
        }
    }

    private void AskForAmount()
    {
        // With no energy the range below would run from 1 to 0, so the player is offered an
        // exchange instead.
        if (Character.Get.energy.Balance < 1)
        {
            PurchasePopupPanel.OpenExchange(Currency.Energy, "");
            return;
        }
        AddMultiplePopupPanel.Build().TTitle("ContinuumAddTitle").TMessage("ContinuumAddMessage").ConfirmText(LanguageManager.Get("ContinuumContainerAdd")).Range(1, MostToAdd).NoItemDisplay()
            .OnOpen(panel => _addMultiplePanel = panel).OnCancel(() => _addMultiplePanel = null)
            .OnConfirm((_, amount) =>
            {
                // Cleared before sending, so that UpdateUI no longer limits or closes a popup that
                // has been answered.
                _addMultiplePanel = null;
                Send(ContinuumMessages.AddQuellons(amount, _index)).Forget();
            }).Show();
    }

    /// <summary>
    /// The smaller of room and energy: with room for 30 and a balance of 12 it is 12. It is 0 when
    /// either runs out.
    /// </summary>
    private int MostToAdd => Math.Min(Containers!.MaxManualIncrementFor(_index), Character.Get.energy.Balance);

    /// <summary>Both the room and the energy change while the player thinks.</summary>
    private void LimitAmount(AddMultiplePopupPanel popup)
    {
        if (MostToAdd > 0)
        {
            popup.Limit(MostToAdd, TutorialStateMachineManager.IsStateInProgress("add_continuum_containers_scene"));
            return;
        }
        // It has become full by itself.
        _addMultiplePanel = null;
        // The field is cleared first, so the next frame doesn't close the popup again.
        popup.Close();
    }

    private async void OnRedeem()
    {
        // Held in a local, because Release may clear the field while the request is under way.
        if (_hall is not { } hall) return;
        // Nothing else may be pressed until the way is open.
        using (UIMgr.Instance.MakeLockScope(this, true))
        {
            // On an error the method ends here: the lock is lifted, the vessel stays as it is and
            // _onRedeem isn't called.
            if (!await Send(ContinuumMessages.RedeemContainer(_index))) return;
            UISoundMgr.PlayClip(OpenSound);
            // Awaited inside the lock, so input stays blocked until the light has drained and the
            // spark has reached the wheel.
            await hall.Open(_index);
        }
        // Called after the lock is lifted. Release clears it, so a container released in the
        // meantime calls nobody.
        _onRedeem?.Invoke();
    }

    /// <summary>
    /// True when there was no error to handle. The interface is locked while the request runs.
    /// </summary>
    private static async Task<bool> Send(NetMsg.Builder request) => !ErrorPanel.TryHandleError(await request.SendAsync(lockUI: true));
}
