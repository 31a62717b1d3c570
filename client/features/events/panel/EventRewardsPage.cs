/// <summary>What an event brings, a page of its screens: for the place in the ranking, and for points.</summary>
public sealed class EventRewardsPage : Component
{
    private readonly RankingList rewardsListRoot = null!;
    private readonly RankingList thresholdListRoot = null!;
    private readonly SceneObject rankTabs = null!;
    private readonly SceneObject thresholdTabs = null!;
    private readonly Toggle soloRankTab = null!;
    private readonly Toggle soloThresholdTab = null!;
    private readonly Text phaseText = null!;

    /// <summary>
    /// Set by Open and emptied by Cleanup. Changing a mode loads at once from it, so SetRankMode
    /// and SetThresholdMode need an open page.
    /// </summary>
    private GameEvent? _event;
    private RankMode _rankMode;
    private ThresholdMode _thresholdMode;
    /// <summary>
    /// Number of the latest request for rank rewards. Each fetch and each Close raises it, so a
    /// reply that comes late can tell that it is no longer wanted.
    /// </summary>
    private int _request;

    public enum RankMode
    {
        Solo = 0,
        Squadron = 1,
    }

    public enum ThresholdMode
    {
        Solo = 0,
        Community = 1,
    }

    public void Open(GameEvent shown)
    {
        _event = shown;
        Object.SetActive(true);
        (_rankMode, _thresholdMode) = (RankMode.Solo, ThresholdMode.Solo);
        rankTabs.SetActive(shown.HasSquadrons);
        thresholdTabs.SetActive(shown.CurrentPhase is { HasGoalRewards: true });
        // The modes were set to Solo above, so a toggle handler that runs because of this finds
        // its mode unchanged and loads nothing. That is why both loads are started by hand below.
        soloRankTab.IsOn = soloThresholdTab.IsOn = true;
        FetchRankRewards();
        UpdateThresholdRewards();
    }

    public void Close()
    {
        // Outdates a fetch still under way; otherwise its reply would fill the list that is
        // emptied here.
        _request++;
        Object.SetActive(false);
        rewardsListRoot.RemoveSource();
        thresholdListRoot.RemoveSource();
    }

    public void Cleanup()
    {
        Close();
        _event = null;
    }

    public void SetRankMode(RankMode mode)
    {
        if (mode == _rankMode) return;
        _rankMode = mode;
        FetchRankRewards();
    }

    public void SetThresholdMode(ThresholdMode mode)
    {
        if (mode == _thresholdMode) return;
        _thresholdMode = mode;
        UpdateThresholdRewards();
    }

    private async void FetchRankRewards()
    {
        rewardsListRoot.RemoveSource();
        // If the player goes from Solo (request 1) to Squadron (request 2) before the first reply
        // is in, that reply finds 1 against 2 and is dropped.
        var number = ++_request;
        var source = await (_rankMode == RankMode.Solo ? _event!.CreateRankBracketSourceAsync() : _event!.CreateSquadronRankBracketSourceAsync());
        // The player may look at something else by now.
        if (source is not null && number == _request && !IsDestroyed) rewardsListRoot.SetSource(source);
    }

    private void UpdateThresholdRewards()
    {
        var isCommunity = _thresholdMode == ThresholdMode.Community;
        // With opened_phase 0 and three phases the text is given 1 and 3. The player's own rewards
        // belong to the whole event and name no phase.
        phaseText.Value = isCommunity ? LanguageManager.Get("EventPhaseNum", _event!.opened_phase + 1, _event.phases.Count) : "";
        var source = isCommunity ? _event!.CurrentPhase?.CreateThresholdRewardSource() : _event!.CreateThresholdRewardSource();
        // Without a current phase the community source is null, and the list is then set to null
        // with index 0.
        thresholdListRoot.SetSourceAndCenterOn(source, source?.FindInterestingIndex() ?? 0);
    }

    private void OnSoloRankTab(bool isOn)
    {
        if (isOn) SetRankMode(RankMode.Solo);
    }

    private void OnSquadronRankTab(bool isOn)
    {
        if (isOn) SetRankMode(RankMode.Squadron);
    }

    private void OnSoloThresholdTab(bool isOn)
    {
        if (isOn) SetThresholdMode(ThresholdMode.Solo);
    }

    private void OnCommunityThresholdTab(bool isOn)
    {
        if (isOn) SetThresholdMode(ThresholdMode.Community);
    }
}
