using Kelm.Scripts.Utility;

/// <remarks>The station from outside, with what all its rooms do for the crew, and which of that the player has seen.</remarks>
public sealed partial class StarbaseMainPanel
{
    private static readonly PlayerPrefsList _buffsViewed = new("buffs_viewed");

    private StarbaseOutside station = null!;
    private SceneObject outsideGroup = null!;
    private List bonusList = null!;
    private Text noBonuses = null!;
    private SceneObject bonusesBtn = null!;
    private Button roomsBtn = null!;
    private NotificationIcon newBuffsPip = null!;

    private static int NewBuffsCount
    {
        get
        {
            var viewed = _buffsViewed.Value;
            return Character.Get.starbaseBuffs.Count(buff => !viewed.Contains(buff.symbol));
        }
    }

    /// <summary>For the console: all bonuses are new again.</summary>
    public void ResetBuffPips()
    {
        _buffsViewed.Value = [];
        ShowPip();
    }

    private void ShowOutside()
    {
        Turn(isOutside: true);
        var (buffs, viewed) = (Character.Get.starbaseBuffs, _buffsViewed.Value);
        noBonuses.Object.SetActive(buffs.Count == 0);
        bonusList.Show(buffs, (line, buff) => line.GetInChildren<StarbaseBuffLine>()!.Set(buff, isNew: !viewed.Contains(buff.symbol)));
        // However the player leaves, he has seen them.
        _buffsViewed.Value = [.. buffs.Select(buff => buff.symbol)];
    }

    private void ShowRooms()
    {
        Turn(isOutside: false);
        ShowPip();
    }

    private void Turn(bool isOutside)
    {
        station.Light = Base is { Rooms: { Count: > 0 } rooms } ? (float)rooms.Sum(room => room.level) / rooms.Sum(room => room.maxLevel) : 0;
        outsideGroup.SetActive(isOutside);
        roomsGroup.SetActive(!isOutside);
        bonusesBtn.SetActive(!isOutside);
        roomsBtn.Object.SetActive(isOutside);
        Entrance.Play(isOutside ? outsideGroup : roomsGroup);
    }

    private void ShowPip() => newBuffsPip.SetCount(NewBuffsCount);
}

/// <summary>What the rooms add to one value of the whole crew.</summary>
public sealed class StarbaseBuffLine : Component
{
    private BonusPrefab bonus = null!;
    private Text flavorTxt = null!;

    public void Set(Buff buff, bool isNew)
    {
        bonus.bonusTxt.Value = Kelm.Scripts.CaptainsBridge.BuffsExtensions.FormattedDescription(buff);
        bonus.SetStyle(activeBuff: true, 0, hideIcon: false, isNew);
        bonus.bonusSprite.ImageRef = buff.icon;
        flavorTxt.Value = buff.flavor ?? "";
    }
}
