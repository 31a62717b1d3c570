/*
 * Takes a shuttle from the offer to its return and keeps the panel in step with its state.
 * UpdateShuttleStateDisplay switches between the offer and the flight, and UpdateTime renews the
 * countdowns each second. A shuttle with a free bay goes from OnClick straight to SendAsync, while
 * a rental passes through RentAsync, which asks the server for permission and the player for the
 * price before the same SendAsync. UpdateRentalCostText has to run when the panel opens, as the
 * purchase uses the cost it stores. The seats, the chosen item and the shuttle are shared with the
 * rest of the class.
 */
using Core.Extensions;

/// <remarks>Sending the shuttle, and having it back.</remarks>
public sealed partial class ShuttlePanel
{
    /// <summary>
    /// The status with which the server denies another rental. It gets its own message, and other
    /// errors go to ErrorPanel.
    /// </summary>
    private const int Refused = 400;

    private static readonly ImageRef shuttleRef = new("shuttle_icon", "atlas_qvm_icons_info");

    private readonly List<CanvasGroup> chanceBarGroup = [];
    private readonly List<CanvasGroup> progressGroup = [];
    private readonly CanvasGroup consumableGroup = null!;
    private readonly Text progressText = null!;
    private readonly Text timerTitleText = null!;
    private readonly Text timeRemaining = null!;
    private readonly Text offerEndsText = null!;
    private readonly SceneObject offerGroup = null!;
    private readonly BuyButton sendOwnedShuttleBtn = null!;
    private readonly BuyButton rentShuttleBtn = null!;
    private readonly BuyButton speedUpBtn = null!;
    private readonly Text missingText = null!;
    private Cost shuttleRentalCost = new();

    private static Character Captain => Character.Get;
    private static bool HasFreeBay => Captain.FreeShuttleBays > 0;

    /// <summary>Asks the server for the price, unless the player has something to pay with.</summary>
    public void UpdateRentalCostText()
    {
        // A single token pays for a rental, so its price is known without a request.
        if (Account.Instance.shuttleRentalTokens > 0) ShowRentalCost(new(1, Currency.ShuttleRentalTokens));
        else _ = FetchRentalCostAsync();
    }

    private void ShowRentalCost(Cost cost)
    {
        shuttleRentalCost = cost;
        rentShuttleBtn.SetManual(LanguageManager.Get("RentalShuttlePurchaseBtn"), FormatUtil.FormatAmount(cost.amount), cost.CurrencyIconRef);
    }

    private async Task FetchRentalCostAsync()
    {
        var reply = await ShuttleMessages.RentalCost().SendAsync(lockUI: false);
        // After an error the button and the stored cost stay as they were.
        if (ErrorPanel.TryHandleError(reply)) return;
        var cost = new Cost();
        reply.DeserializeInto("rental_cost", cost);
        ShowRentalCost(cost);
    }

    private void UpdateShuttleStateDisplay()
    {
        // An expired offer leaves the panel as it last looked.
        if (shuttle.state == Shuttle.State.Expired) return;
        var isOffer = shuttle.state == Shuttle.State.Revealed;
        // The crew are seated first, because the start button and the text about missing seats
        // count who sits there.
        if (!isOffer) SeatCrewAboard();
        chanceBarGroup.ForEach(group => group.SetVisible(isOffer));
        consumableGroup.SetVisible(isOffer);
        progressGroup.ForEach(group => group.SetVisible(!isOffer));
        offerGroup.SetActive(isOffer);
        speedUpBtn.Object.SetActive(!isOffer);
        rentShuttleBtn.Object.SetActive(isOffer);
        // Without a free bay the button stays as long as another bay can be bought, and then leads
        // to that purchase.
        sendOwnedShuttleBtn.Object.SetActive(isOffer && (HasFreeBay || Captain.canPurchaseShuttleBay));
        timerTitleText.SetTextLocalized("CompletesIn");
        UpdateSendShuttleButton();
        UpdateStartButton();
        UpdateCompletionTime();
        UpdateTime();
    }

    private void SeatCrewAboard()
    {
        foreach (var member in Captain.FindCrewOnShuttle(shuttle.id) ?? [])
        {
            // The index of the location is the number of the seat. One beyond the seats of the
            // panel gives null and is skipped.
            var seat = crewSlots.ElementAtOrDefault(member.activeLocation.index);
            // The second condition matters right after the start: the right member already sits
            // there, but the seat still takes clicks. Setting the same member again, now with the
            // status of the trip, locks it.
            if (seat is not null && (seat.crew != member || seat.clickEnabled)) seat.SetCrew(member);
        }
        // Nobody can join them now, and nothing can be added.
        crewPicker.Entered = itemPicker.Entered = false;
        foreach (var seat in Seats) seat.Object.SetActive(seat.crew is not null);
    }

    private void UpdateSendShuttleButton()
    {
        // The price of the next bay stands on the button only when no bay is free and one can be
        // bought.
        if (HasFreeBay || !Captain.canPurchaseShuttleBay) sendOwnedShuttleBtn.SetManual(LanguageManager.Get("SendShuttle"), "", shuttleRef);
        else sendOwnedShuttleBtn.SetKey("ShuttleBayBuyButtonText", Captain.nextShuttleBayCost);
    }

    private void UpdateStartButton()
    {
        sendOwnedShuttleBtn.Interactable = rentShuttleBtn.Interactable = IsFilled;
        missingText.Object.SetActive(!IsFilled && shuttle.state == Shuttle.State.Revealed);
        missingText.SetTextLocalized("ShuttleSeatsMissing", FilledSeats, SlotCount);
    }

    private void UpdateCompletionTime()
    {
        if (shuttle.state != Shuttle.State.Revealed) return;
        // The item can shorten or lengthen the trip: 3600 seconds with a modifier of -900 show as
        // 2700. A sum below zero shows as zero.
        var seconds = (shuttle.shuttleAdventure?.completes_in_seconds ?? 0) + (int)(itemSlotControl.GetSelectedItem()?.time_modifier ?? 0);
        timeRemaining.Value = Timestamp.FormatSecondsFromNow(Math.Max(0, seconds));
    }

    private void UpdateTime()
    {
        offerEndsText.Value = shuttle.expires_in.FormatSecondsFromNow();
        ShowBay();
        // For an offer, expires_in is the time left to accept it, and timeRemaining keeps the
        // length of the trip from UpdateCompletionTime. After the start, expires_in counts down
        // the trip itself.
        if (shuttle.state is not (Shuttle.State.InProcess or Shuttle.State.Completed)) return;
        timeRemaining.Value = shuttle.expires_in.FormatSecondsFromNow();
        ShowProgress();
        // A shuttle that is back costs nothing to complete, so the button gets no price.
        speedUpBtn.SetKey(shuttle.IsBack ? "CompleteShuttle" : "SpeedUp", shuttle.IsBack ? null : new(shuttle.SpeedUpCost, Currency.PremiumPurchasable));
    }

    private void OnClick()
    {
        if (HasFreeBay) _ = SendAsync(isRental: false);
        else ShuttleBayPanel.PurchaseBay("ShuttleBaysBusyTitle", "ShuttleBaysBusyText");
    }

    private async Task RentAsync()
    {
        // SendAsync checks the seats again, since they may change while the server and the player
        // are being asked.
        if (!IsFilled) return;
        var reply = await ShuttleMessages.ValidateAllowedShuttle(Captain.NumRentalsInProgress).SendAsync(lockUI: true);
        if (reply.StatusCode == Refused)
            ConfirmationPopupPanel.Build().TTitle("RentalShuttlePurchaseDenyTitle").TMessage("RentalShuttlePurchaseDeny").UseBigConfirm(true).Show();
        else if (!ErrorPanel.TryHandleError(reply))
            PurchasePopupPanel.Build().Cost(shuttleRentalCost).TitleKey("RentalShuttlePurchaseConfirmTitle").TMessage(HasFreeBay ? "RentalShuttlePurchaseNeedless" : "RentalShuttlePurchaseConfirm")
                .OnCompletion(() => _ = SendAsync(isRental: true)).Show();
    }

    private void OnShuttleRentalPurchaseClick() => _ = RentAsync();

    private async Task SendAsync(bool isRental)
    {
        if (!IsFilled) return;
        // Both buttons are off until the reply, so that a second click cannot send the shuttle
        // twice.
        sendOwnedShuttleBtn.Interactable = rentShuttleBtn.Interactable = false;
        // IsFilled guarantees somebody in each seat here. The list keeps the order of the seats.
        var crew = Seats.Select(slot => slot.crew!).ToList();
        // An id of 0 says that nothing is taken along, and the chance goes with the request as the
        // text on the screen.
        var reply = await ShuttleMessages.Start(shuttle.id, crew, itemSlotControl.GetSelectedItem()?.id ?? 0, chanceText.Value, isRental).SendAsync(lockUI: true);
        // After an error the buttons are there for another try.
        if (isEntered) UpdateShuttleStateDisplay();
        if (ErrorPanel.TryHandleError(reply)) return;
        TutorialStateMachineManager.Instance.FireEvent("ShuttleSent");
    }

    // The panel stays until the crew are back: the player may think better of it, and the server may refuse.
    private void OnSpeedupPressed()
    {
        // The panel can show another shuttle before the completion arrives, so the one that was
        // sped up is remembered for the comparison.
        var spedUp = shuttle;
        shuttle.Speedup(completion =>
        {
            // The player may look at another shuttle by now.
            if (shuttle == spedUp) Close();
            ShuttleBayPanel.ShowResults(completion);
        });
    }
}
