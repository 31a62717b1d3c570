/// <summary>The great errand that all others serve, with a lamp for each part of the way.</summary>
public sealed class GalaxyMainMissionItem : Component
{
    private readonly Text titleText = null!;
    private readonly Text descriptionText = null!;
    private readonly Text levelText = null!;
    private readonly Text victoryPointsText = null!;
    private readonly WebSprite icon = null!;
    private readonly GalaxyMainMissionPIPBar pipBar = null!;

    private GalaxyMainMission? _mission;
    private int _progressBonus;
    private bool _isChange;

    public void Set(GameEvent.GalaxyEventContent content)
    {
        // The bonus is stored before the early return, so a call with the same mission still
        // brings the new value to the next redraw.
        _progressBonus = content.mainMissionProgressBonus;
        if (content.mainMission == _mission) return;
        (_mission, _isChange) = (content.mainMission, false);
        // Follow draws the mission once right away, while _isChange is still false. Only the
        // redraws that MissionChanged brings afterwards can switch on the bonus display.
        this.Follow(UpdateView, _mission?.MissionChanged);
        _isChange = true;
    }

    private void UpdateView()
    {
        if (_mission is not { } mission) return;
        // What was won before the player came is no news.
        if (_isChange && mission.bonusGained) pipBar.EnableShowBonus();
        titleText.Value = mission.Title;
        descriptionText.Value = mission.Description;
        icon.ImageRef = mission.MissionIconAddress;
        levelText.SetTextLocalized("GalaxyMissionLevelText", mission.Level);
        victoryPointsText.Value = FormatUtil.FormatAmount(mission.VictoryPointsReward);
        // The bar gets a bonus only once it has been gained, and sets it apart only while its
        // showBonus is on, which OnDisabled ends.
        pipBar.SetProgress(mission.ProgressPercent, mission.bonusGained ? _progressBonus : 0);
    }
}
