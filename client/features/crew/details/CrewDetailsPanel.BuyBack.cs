/// <remarks>Those who were dismissed, and can be called back for a while; and those for whom there is no room.</remarks>
public sealed partial class CrewDetailsPanel
{
    private Toggle buyBackToggle = null!;
    private BuyButton buyBackBtn = null!;
    private NotificationIcon recallBadge = null!;
    private SceneObject noneToRecall = null!;
    private SceneObject noRoomTxt = null!;
    /// <summary>
    /// Holds who was selected before the toggle went on, so that switching it off leads back to
    /// them; null again once that is done.
    /// </summary>
    private Crew? _saveSelectedWhileInBuyBack;

    /// <summary>
    /// The count includes those in overflow, and the comparison is strict: with a limit of 50, a
    /// count of 49 leaves room and 50 does not.
    /// </summary>
    private static bool HasRoom => Character.Get.CrewCountWithOverFlow < Character.Get.crewLimit;

    private void OnBuyBackToggled(bool isOn)
    {
        // Taken before the picker is touched, because its selections come back through Select and
        // overwrite _selectedCrew.
        if (isOn) _saveSelectedWhileInBuyBack = _selectedCrew;
        crewPicker.ShowBuyBackStateCrew(isOn);
        if (isOn)
        {
            // What the player looked for aboard may hide them.
            if (Character.Get.HasCrewInBuyBack && crewPicker.AllCrew.Count == 0) crewPicker.ShowEverybody();
            if (Character.Get.HasCrewInBuyBack) crewPicker.SelectFirstCandidate();
            else crewPicker.SelectCrew(null, playerDriven: false);
        }
        else
        {
            // If nobody was selected before, the first in the list is taken; an empty list gives
            // null, which shows nobody.
            crewPicker.SelectCrew(_saveSelectedWhileInBuyBack ?? crewPicker.AllCrew.FirstOrDefault(), playerDriven: false);
            _saveSelectedWhileInBuyBack = null;
        }
        ShowBuyBack();
        if (Character.Get.level >= Account.Instance.environment.LevelRequirement123s) TutorialStateMachineManager.Instance.FireEvent("reenlistment_123");
    }

    /// <summary>
    /// Derives the whole state from the toggle, the selected crew member and the character, so it
    /// can be called again after a change to any of them, as Select, ShowRoster and BuyBack do.
    /// </summary>
    private void ShowBuyBack()
    {
        var (isRecalling, crew) = (buyBackToggle.IsOn, _selectedCrew);
        noneToRecall.SetActive(isRecalling && !Character.Get.HasCrewInBuyBack);
        // Covers both the dismissed and those in overflow; inBuyBackState tells them apart below.
        // Nobody selected counts as not leaving.
        var isLeaving = crew is { Available: false };
        normalGroup.Alpha = isLeaving ? DimmedAlpha : 1;
        normalGroup.Interactable = !isLeaving;
        overflowGroup.SetActive(isLeaving);
        Follow(ShowTimeLeft, isLeaving ? Seconds.Passed : null);
        if (isLeaving) overflowText.SetTextLocalized(crew!.inBuyBackState ? "CrewBuyback" : "CrewOverflow", crew.shortName);
        // UNIQUE stands in for everybody who needs no hint, the dismissed included, so the next
        // line hides it for them.
        var uniqueness = isLeaving && !crew!.inBuyBackState ? crew.GetUniqueness() : Crew.Uniqueness.UNIQUE;
        overflowHint.Object.SetActive(uniqueness != Crew.Uniqueness.UNIQUE);
        overflowHint.Key = uniqueness == Crew.Uniqueness.FUSIBLE ? "CrewOverflowFusible" : "CrewOverflowDuplicate";
        // Someone dismissed gets either the button or the text about room, never both; someone in
        // overflow gets neither.
        var canRecall = isLeaving && crew!.inBuyBackState;
        buyBackBtn.Object.SetActive(canRecall && HasRoom);
        noRoomTxt.SetActive(canRecall && !HasRoom);
        if (canRecall) buyBackBtn.Set("Buyback".Translate() ?? "", Character.Get.CreateCostForCrewBuyBack(crew!));
    }

    private void OnBuyBackClick()
    {
        if (_selectedCrew is not { inBuyBackState: true } crew) return;
        var cost = Character.Get.CreateCostForCrewBuyBack(crew);
        // The lambda keeps this crew member, so the answer applies to them even if the selection
        // has changed meanwhile.
        PurchasePopupPanel.Build().TMessage("BuybackConfirm", crew.name).Cost(cost).OnCompletion(() => BuyBack(crew)).Show();
    }

    private async void BuyBack(Crew crew)
    {
        if (ErrorPanel.TryHandleError(await CrewMessages.BuyBack(crew.id).SendAsync(lockUI: true))) return;
        SpecialRewardPopup.Get()?.ShowCrew(crew, smallTextKeyOverride: "RewardCrewBack");
        // With others left to recall, the picker selects again at its last place; after the last
        // one the toggle goes off, as there is nothing more to choose.
        if (Character.Get.HasCrewInBuyBack) crewPicker.ReselectLastIndex();
        else buyBackToggle.IsOn = false;
        ShowBuyBack();
    }
}
