/// <summary>A goal of the fleet: how far it is, and its rewards along the way.</summary>
public sealed class FleetHubActivitiesPrefab : Component
{
    /// <summary>
    /// Their number limits how many milestones the bar can show. Set reuses the same displays for
    /// whichever goal the row is given.
    /// </summary>
    private readonly List<FleetMilestoneDisplay> milestones = [];
    private Text missionTitle = null!;
    private WebSprite missionImg = null!;
    private Text currentPointsTxt = null!;
    private Text totalPointsTxt = null!;
    private ProgressBar progressSlider = null!;
    private SceneObject readyEdge = null!;

    /// <summary>
    /// Filled by Set, as is the module, so Set has to run before Press can.
    /// </summary>
    private FleetActivity _activity = null!;
    private FleetActivitiesModule? _parentModule;

    public void Set(FleetActivity activity, FleetActivitiesModule module)
    {
        (_activity, _parentModule) = (activity, module);
        missionTitle.Value = activity.name ?? "";
        missionImg.ImageRef = activity.icon;
        currentPointsTxt.Value = FormatUtil.FormatAmount(activity.currentPoints);
        totalPointsTxt.Value = $"/ {FormatUtil.FormatAmount(activity.totalPoints)}";
        // A total of 0 gives an empty bar. The cast keeps the fraction: 150 of 200 is 0.75, where
        // whole numbers would give 0. Points beyond the total, such as 250 of 200, stop at 1.
        progressSlider.Value = activity.totalPoints == 0 ? 0 : Math.Clamp((float)activity.currentPoints / activity.totalPoints, 0, 1);
        readyEdge.SetActive(activity.claimsAvailableCount > 0);
        // Goes over the displays, not the milestones, so that leftovers of an earlier goal are
        // hidden: with five displays and three milestones, places 0 to 2 are set and 3 and 4
        // switched off.
        foreach (var (place, display) in milestones.Index())
        {
            display.Object.SetActive(place < activity.milestones.Count);
            if (place < activity.milestones.Count) display.Set(activity.milestones[place], activity.totalPoints);
        }
    }

    /// <summary>One press takes what is ready; otherwise it tells what there is to win.</summary>
    private void Press()
    {
        // While anything is ready, a press claims; the rewards popup opens from here only when the
        // count is 0.
        if (_activity.claimsAvailableCount > 0) _parentModule!.ClaimReward(_activity);
        else _parentModule!.ViewRewards(_activity);
    }
}

/// <summary>A reward at its place on the bar.</summary>
public sealed class FleetMilestoneDisplay : Component
{
    private Box ring = null!;
    private WebSprite currencyImg = null!;
    private Image checkmark = null!;
    private Text goalTxt = null!;

    public void Set(FleetActivityMilestone milestone, int total)
    {
        // The milestone's place as a fraction of the bar: 50 of 200 gives 0.25. Both anchors then
        // get this X, so the display sits at one point and isn't stretched, while its Y anchors
        // stay as they were.
        var share = total == 0 ? 0 : (float)milestone.goal / total;
        (Rect.AnchorMin, Rect.AnchorMax) = (new(share, Rect.AnchorMin.Y), new(share, Rect.AnchorMax.Y));
        // Claimed is asked first, so a milestone with both flags counts as claimed; one with
        // neither is muted.
        var tone = milestone.claimed ? "good" : milestone.claimable ? "main" : "edge-muted";
        ring.EdgeColor = ring.EdgeTo = Theme.Color(tone);
        ring.Glow = milestone.claimable ? 26 : 0;
        checkmark.Object.SetActive(milestone.claimed);
        currencyImg.Object.SetActive(!milestone.claimed);
        // The first reward stands for the whole step; without rewards the image reference is null.
        currencyImg.ImageRef = milestone.rewards.FirstOrDefault()?.icon;
        goalTxt.Value = FormatUtil.FormatAmount(milestone.goal);
        goalTxt.Color = Theme.Color(milestone.claimed ? "good" : milestone.claimable ? "pressed" : "muted");
    }
}

/// <summary>What a member has done for the fleet today.</summary>
public sealed class FleetHubActivitiesMemberPrefab : Component
{
    private Text rankTxt = null!;
    private CrewAvatarDisplay avatar = null!;
    private Text nameTxt = null!;
    private Text pointsTxt = null!;

    /// <summary>
    /// The rank comes from the caller and counts from 1; the contribution itself has none.
    /// </summary>
    public void Set(int rank, FleetActivityContribution contribution)
    {
        rankTxt.Value = $"{rank}";
        avatar.CrewAvatar = contribution.crewAvatar;
        nameTxt.SetPlain(contribution.displayName);
        pointsTxt.Value = FormatUtil.FormatAmount(contribution.points);
    }
}

/// <summary>All that a goal brings, step by step.</summary>
public sealed class FleetRewardsPopup : Component
{
    private Text goalNameTxt = null!;
    private Text descriptionTxt = null!;
    private List rewardList = null!;
    private Button goBtn = null!;

    /// <summary>
    /// Kept from Show because Go takes no argument.
    /// </summary>
    private string? _area;

    public void Show(FleetActivity activity)
    {
        _area = activity.area;
        // An area that leads nowhere hides the button, so the player can't set off without a
        // destination.
        goBtn.Object.SetActive(NavigationHelper.LeadsSomewhere(_area));
        goalNameTxt.Value = activity.name ?? "";
        descriptionTxt.Value = activity.description ?? "";
        Object.SetActive(true);
        // Every milestone gets a row here, even those for which the bar has no display.
        rewardList.Show(activity.milestones, (row, milestone) => row.Get<FleetRewardRow>()!.Set(milestone));
    }

    /// <summary>
    /// Only hides the popup; its texts and _area stay until the next Show replaces them.
    /// </summary>
    public void Close() => Object.SetActive(false);

    private void Go()
    {
        // The area outlives both closings, so it can still be read for the journey, which comes
        // last so that CloseAll can't shut what it opens.
        Close();
        UIMgr.Instance.CloseAll();
        NavigationHelper.NavigateToArea(_area);
    }
}

/// <summary>One of the steps.</summary>
public sealed class FleetRewardRow : Component
{
    private Text goalTxt = null!;
    private WebSprite icon = null!;
    private Text nameTxt = null!;
    private Text amountTxt = null!;
    private SceneObject claimed = null!;

    public void Set(FleetActivityMilestone milestone)
    {
        // A step without rewards still gets its row, with an empty name and "×0".
        var reward = milestone.rewards.FirstOrDefault();
        goalTxt.SetTextLocalized("FleetAtPoints", milestone.goal);
        icon.ImageRef = reward?.icon;
        nameTxt.Value = reward?.name ?? "";
        amountTxt.Value = $"×{FormatUtil.FormatAmount(reward?.quantity ?? 0)}";
        claimed.SetActive(milestone.claimed);
    }
}
