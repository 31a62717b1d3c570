/*
 * Lists what a battle can bring in two lists, one for damage tiers and one for destruction tiers.
 * OpenFor finds the battle by its symbol and stores it before the panel opens, since OnEnter
 * relies on it being set. OnEnter then copies the tiers into the two sources and gives these to
 * the lists.
 */
using Game.FleetBossBattles.UI.Sources;
using Kelm.Scripts.Utility.UISystem.Recyclable;

namespace Game.FleetBossBattles.UI;

/// <summary>What a battle brings: for one's own damage, and for what the fleet destroys together.</summary>
public sealed class FleetBossBattlesBossRewardsListPanel : UIPanel
{
    private readonly RecyclerList damageRewardsListRoot = null!;
    private readonly RecyclerList destructionRewardsListRoot = null!;
    private readonly WebSprite bossPicture = null!;
    private readonly DamageRewardsSource damageRewards = new();
    private readonly DestructionRewardsSource destructionRewards = new();
    private FleetBossBattle? battle;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public static void OpenFor(string symbol)
    {
        // With an unknown symbol nothing opens, which keeps OnEnter from meeting a null battle.
        if (FleetBossBattlesRoot.Get().GetBattle(symbol) is not { } battle) return;
        UIMgr.Instance.EnsurePanel<FleetBossBattlesBossRewardsListPanel>(panel =>
        {
            panel.battle = battle;
            panel.Open();
        });
    }

    public override void OpenSample() => OpenFor(PanelAction.Sample().Symbol!);

    protected override void OnEnter()
    {
        bossPicture.ImageRef = FleetBossBattlesRoot.Get().GetGroup(battle!.GroupSymbol)?.BackgroundImage;
        // The sources live as long as the panel, so without Clear the tiers of an earlier visit
        // would stay in front of the new ones.
        damageRewards.Clear();
        foreach (var tier in battle.DamageRewards) damageRewards.Add(tier);
        damageRewardsListRoot.SetSource(damageRewards);
        destructionRewards.Clear();
        foreach (var tier in battle.DestructionRewards) destructionRewards.Add(tier);
        destructionRewardsListRoot.SetSource(destructionRewards);
        PanelAction.CloseOnFleetExit(this);
    }

    private void ShowInfo() => SimpleInfoPopupPanel.OpenFor(LanguageManager.Get("FleetBossBattlesBossRewardsListPanelInfoTitle"), LanguageManager.Get("FleetBossBattlesBossRewardsListPanelInfoText"));
}
