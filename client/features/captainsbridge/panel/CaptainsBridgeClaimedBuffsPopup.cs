/*
 * Lists the captain's bridge buffs in force, or a message if there are none; the panel is itself
 * the source of its list.
 */
using Kelm.Scripts.CaptainsBridge;
using VirtualList;

namespace Game.CaptainsBridge.UI;

/// <summary>All that the bridges give to the captain.</summary>
public sealed class CaptainsBridgeClaimedBuffsPopup : UIPanel, IListSource
{
    private AbstractVirtualList activeBuffs = null!;
    private SceneObject buffsEmptyMessage = null!;
    private List<Buff> buffs = [];

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    int IListSource.Count => buffs.Count;

    protected override void OnEnter()
    {
        // A copy, taken at each entry: Count and SetItem keep to the same rows even if the
        // character's list changes meanwhile.
        buffs = [.. Character.Get.captainsBridgeBuffs];
        activeBuffs.SetSource(this);
        buffsEmptyMessage.SetActive(buffs.Count == 0);
    }

    void IListSource.SetItem(SceneObject view, int index)
    {
        var row = view.Get<BonusPrefab>()!;
        row.bonusTxt.Value = buffs[index].FormattedDescription();
        row.SetStyle(activeBuff: true, roomLevel: 1, hideIcon: false, newlyAcquired: false);
        row.bonusSprite.ImageRef = buffs[index].icon;
    }
}
