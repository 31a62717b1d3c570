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

    private void OnDismiss()
    {
        if (_crewInstanceForDismissal is { } crew) DismissCrew(crew.id).Forget();
    }

    private async Task DismissCrew(int crewId)
    {
        var after = _afterCrewDismiss;
        _dismissBtn.Interactable = false;
        var reply = await CrewMessages.Sell(crewId).SendAsync(lockUI: true);
        _dismissBtn.Interactable = true;
        if (ErrorPanel.TryHandleError(reply)) return;
        _afterCrewDismiss = null;
        _parent?.Close();
        var reward = Ephemeral.DeserializeResponse<Rewards>("rewards", reply).loot?.FirstOrDefault();
        if (reward is not null) SpecialRewardPopup.Get()?.ShowReward(reward, displayTime: 1);
        after?.Invoke(reward);
    }
}
