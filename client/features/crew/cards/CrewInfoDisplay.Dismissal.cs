namespace Game;

/// <remarks>Dismissing a crew member for honour.</remarks>
public sealed partial class CrewInfoDisplay
{
    private readonly SceneObject _dismissBtnGrp = null!;
    private readonly Button _dismissBtn = null!;
    private readonly ItemDisplay _dismissRewardDisplay = null!;

    private Crew? _crewInstanceForDismissal;
    private Action<Reward?>? _afterCrewDismiss;

    /// <summary>Offers to dismiss somebody whom the player has.</summary>
    /// <param name="crew">Who would go.</param>
    /// <param name="afterCrewDismiss">Called once that is done, with what it has brought.</param>
    public void EnableCrewDismiss(Crew crew, Action<Reward?>? afterCrewDismiss)
    {
        (_crewInstanceForDismissal, _afterCrewDismiss) = (crew, afterCrewDismiss);
        _dismissRewardDisplay.Set(Character.Get.CreateRewardsForSellingCrew(crew, crew)[0], useDefaultClickHandler: false);
        EnableDismissGroup();
    }

    public void EnableDismissGroup()
    {
        _crewRoutingDisplay.DisableRoutingGroup();
        _dismissBtnGrp.SetActive(true);
    }

    public void DisableDismissGroup() => _dismissBtnGrp.SetActive(false);

    private async void OnDismiss()
    {
        if (_crewInstanceForDismissal is not { } crew) return;
        var after = _afterCrewDismiss;
        // The question would lie below the card.
        _parent?.Close();
        if (!await DismissalQuestion.AskAsync(crew)) return;
        var reply = await CrewMessages.Sell(crew.id).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        var reward = Ephemeral.DeserializeResponse<Rewards>("rewards", reply).loot?.FirstOrDefault();
        if (reward is not null) SpecialRewardPopup.Get()?.ShowReward(reward, displayTime: 1);
        after?.Invoke(reward);
    }
}
