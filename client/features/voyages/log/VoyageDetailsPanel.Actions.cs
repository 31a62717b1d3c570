/*
 * Sets the buttons and groups of the voyage screen by the voyage's state and carries out what the
 * player chooses there. SetupUIForState reads _voyage and keeps its state in lastVoyageState, by
 * which Recall later picks between completing, recalling and abandoning. Buy refreshes the voyage
 * first and then offers a speed-up or a revival. Recalling an ordinary voyage and reviving one
 * load the story again, while the other requests lead to the summary.
 */
using Game.Archetype;
using ServerState.Voyage;
using Voyages;

/// <summary>What the player can do: call the ship home, bring it home sooner, or help it when it has run out of antimatter.</summary>
public sealed partial class VoyageDetailsPanel
{
    private static readonly Color _ember = Color.Parse("#D8742A"), _ashes = Color.Parse("#A82A1C");

    private readonly Button recallButton = null!;
    private readonly BuyButton buyButton = null!;
    private readonly SceneObject antimatterGrp = null!;
    private readonly SceneObject recallingGrp = null!;
    private readonly SceneObject homeGrp = null!;
    private readonly SceneObject failedGrp = null!;
    private readonly SceneObject dilemmaGrp = null!;
    private readonly Text recalTimerTxt = null!;

    private static Item? RevivalItem => Character.Get.GetFirstItemOfType(ItemType.VoyageConsumable, VoyageConsumableArchetype.VoyageRevivalTokenSymbol);

    /// <summary>
    /// A recalled voyage counts as home once its time is up, even though its state is still
    /// recalled: with 12 seconds left it is on its way, with 0 it is home.
    /// </summary>
    private bool IsHome => _voyage is { state: Voyage.State.completed } or { state: Voyage.State.recalled, recallTimeLeft: <= 0 };

    public void SetupUIForState()
    {
        if (_voyage is not { } voyage) return;
        var (isStarted, isFailed, isOnWay) = (voyage.state == Voyage.State.started, voyage.state == Voyage.State.failed, voyage.state == Voyage.State.recalled && !IsHome);
        antimatterGrp.SetActive(isStarted || isFailed);
        // ShowTimes looks at whether this group is active to notice the homecoming. Because a
        // recalled voyage with no time left hides it here, that check fires once and not at every
        // tick.
        recallingGrp.SetActive(isOnWay);
        homeGrp.SetActive(IsHome);
        failedGrp.SetActive(isFailed);
        dilemmaGrp.SetActive(isStarted);
        buyButton.Object.SetActive(isFailed || isOnWay);
        recallButton.Object.SetActive(!isOnWay);
        recallButton.Interactable = true;
        // A failed voyage of an event keeps the recall label, in line with the question that
        // AbandonAsync asks for it.
        recallButton.SetTextLocalized(IsHome ? "VoyageComplete" : isFailed && !voyage.IsVoyageEvent() ? "VoyageAbandon" : "VoyageRecall");
        recallButton.SetMain(IsHome);
        if (!isStarted) ShowCountdown(null);
        sky.Face(isHomeward: voyage.state is Voyage.State.recalled or Voyage.State.completed, hasPower: !isFailed);
        // Only the tint changes; each light keeps the alpha it has.
        foreach (var light in emberLights) light.Color = (isFailed ? _ashes : _ember).WithAlpha(light.Color.A);
        if (isFailed)
        {
            // Lines and countdowns still queued belong to a voyage that was running, so they are
            // dropped.
            _commands.Clear();
            // A revival item goes before paying. Buy follows the same order, so the button shows
            // what a press will really use.
            if (RevivalItem is { } item) buyButton.SetManual(LanguageManager.Get("VoyageRevive"), "1", item.icon);
            else buyButton.SetKey("VoyageRevive", voyage.reviveCost);
            TutorialStateMachineManager.Instance.FireEvent("enter_voyage_failure");
        }
        else if (isOnWay) buyButton.SetKey("SpeedUp", voyage.speedupCost);
        SetupBoosts(voyage);
        // Recall decides by this value, and UpdateVoyageForEvents compares it with the new state
        // to see whether the buttons need setting up again.
        lastVoyageState = voyage.state;
    }

    /// <summary>
    /// Goes by what the player has been shown, not by the newest state. If the last state set up is
    /// failed but lastShownHP is still 40, the press counts as a recall; at 0 it abandons. A voyage
    /// on its way home matches no branch, and its button is hidden.
    /// </summary>
    private void Recall()
    {
        if (IsHome) CompleteAsync().Forget();
        else if (lastVoyageState == Voyage.State.started || lastVoyageState == Voyage.State.failed && lastShownHP > 0) RecallAsync().Forget();
        else if (lastVoyageState == Voyage.State.failed) AbandonAsync().Forget();
    }

    private async Task RecallAsync()
    {
        if (_voyage is not { } voyage) return;
        // Events have their own texts, such as EncounterVoyageRecallTitle in place of
        // VoyageRecallTitle.
        var prefix = voyage.IsVoyageEvent() ? "Encounter" : "";
        if (!await ConfirmationPopupPanel.Build().TTitle($"{prefix}VoyageRecallTitle").TMessage($"{prefix}VoyageRecallMessage")
            .ConfirmText(LanguageManager.Get("VoyageRecall")).CancelText(LanguageManager.Get("NotNow")).ShowAsync()) return;
        // The request carries the last line and antimatter shown, which may lag behind what has
        // been received. During the wait the panel may have closed, which sets _voyage to null, or
        // moved to another voyage; nothing of the panel may be touched then.
        if (ErrorPanel.TryHandleError(await VoyageService.Instance.Recall(voyage, lastShownIndex, lastShownHP)) || _voyage != voyage) return;
        // An event's voyage has no journey home to show: its notifications are cancelled and the
        // summary opens at once.
        if (voyage.IsVoyageEvent())
        {
            Voyage.CancelNotificationsFor(voyage);
            VoyageSummaryPanel.Open(voyage);
            return;
        }
        // CountDown loops while this is above zero, so a countdown that is running ends and hides
        // its bar.
        timeLeft = 0;
        _commands.Clear();
        _commands.Enqueue(new SetupUIForStateCommand(this));
        // The last line told what lies ahead of them, which no longer holds.
        await GetNarrativeLog();
    }

    private async Task AbandonAsync()
    {
        if (_voyage is not { } voyage) return;
        // From an event's voyage everything comes home.
        var question = voyage.IsVoyageEvent() ? ConfirmationPopupPanel.Build().TTitle("EncounterVoyageAbandonTitle").TMessage("EncounterVoyageAbandonMessage").ConfirmText(LanguageManager.Get("VoyageRecall"))
            : ConfirmationPopupPanel.Build().TTitle("VoyageAbandonTitle").TMessage("VoyageAbandonMessage").ConfirmText(LanguageManager.Get("VoyageAbandon")).Warn();
        if (!await question.CancelText(LanguageManager.Get("NotNow")).ShowAsync()) return;
        // The request has to match the question above: only an ordinary voyage is abandoned with a
        // penalty.
        var request = voyage.IsVoyageEvent() ? VoyageMessages.AbandonNoPenalty(voyage.id) : VoyageMessages.Abandon(voyage.id);
        if (!ErrorPanel.TryHandleError(await request.SendAsync(lockUI: true))) VoyageSummaryPanel.Open(voyage);
    }

    private async Task CompleteAsync()
    {
        if (_voyage is not { } voyage) return;
        // Only a recalled voyage still has to be completed by the server. One that is completed
        // already goes straight to the summary.
        if (voyage.state == Voyage.State.recalled && ErrorPanel.TryHandleError(await VoyageMessages.Complete(voyage.id).SendAsync(lockUI: true))) return;
        Account.Instance.SetRatePromptFlagIfEligible();
        VoyageSummaryPanel.Open(voyage);
    }

    /// <summary>Prices may have changed since they were shown.</summary>
    private async void Buy()
    {
        if (_voyage is not { state: Voyage.State.failed or Voyage.State.recalled } voyage) return;
        NetMsg.Response reply;
        using (UIMgr.Instance.MakeLockScope(buyButton, true)) reply = await VoyageService.Instance.RefreshState(voyage.id);
        if (ErrorPanel.TryHandleError(reply) || _voyage != voyage) return;
        // Puts the refreshed price on the button. The branches below also read the voyage anew: if
        // it has come home in the meantime, none of them applies and nothing is offered.
        SetupUIForState();
        if (voyage.state == Voyage.State.recalled && !IsHome)
            PurchasePopupPanel.Build().TMessage("VoyageSpeedupMessage").Cost(voyage.speedupCost).While(() => !IsHome).OnCompletion(() => SpeedUpAsync(voyage).Forget()).Show();
        else if (voyage.state == Voyage.State.failed && RevivalItem is { } item)
            ConfirmationPopupPanel.Build().TTitle("VoyageReviveTitle").TMessage("VoyageReviveWithItemMessage").TDeed("VoyageRevive").OnConfirm(() => ReviveAsync(voyage, VoyageMessages.ReviveWithConsumable(voyage.id, item.ArchetypeId)).Forget()).Show();
        else if (voyage.state == Voyage.State.failed)
            PurchasePopupPanel.Build().TMessage("VoyageReviveMessage").Cost(voyage.reviveCost).OnCompletion(() => ReviveAsync(voyage, VoyageMessages.Revive(voyage.id)).Forget()).Show();
    }

    private async Task ReviveAsync(Voyage voyage, NetMsg.Builder request)
    {
        if (ErrorPanel.TryHandleError(await request.SendAsync(lockUI: true)) || _voyage != voyage) return;
        // Lets the refilled antimatter move at once. When ShowLog later reports the same value,
        // UpdateHP returns early and the motion isn't started twice.
        UpdateHP(voyage.hp);
        _commands.Enqueue(new SetupUIForStateCommand(this));
        await GetNarrativeLog();
    }

    /// <summary>
    /// Needs nothing of the panel and so doesn't compare _voyage after the wait: the summary opens
    /// for the voyage that was sped up, whatever the panel shows by then.
    /// </summary>
    private static async Task SpeedUpAsync(Voyage voyage)
    {
        if (!ErrorPanel.TryHandleError(await VoyageMessages.Speedup(voyage.id).SendAsync(lockUI: true))) VoyageSummaryPanel.Open(voyage);
    }
}
