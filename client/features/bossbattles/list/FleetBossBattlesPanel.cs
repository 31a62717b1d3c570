/*
 * Shows the fleet's boss battles as a horizontal list of cards, with the panel itself as the
 * list's source. OnEnter hands the panel to the list and ties CreateBattles to changes of the
 * FleetBossBattlesRoot record. CreateBattles rebuilds the battles field, which Count, PrefabAt and
 * SetItem read by index, so the list must be told after the field is replaced. OnExit takes the
 * source away before it empties the field.
 */
using VirtualList;

namespace Game.FleetBossBattles.UI;

/// <summary>All battles against bosses that the fleet can fight, each on a card.</summary>
public sealed class FleetBossBattlesPanel : UIPanel, IListSource, IPrefabSource
{
    private readonly VirtualHorizontalList cards = null!;
    private readonly SceneObject nothing = null!;
    private List<FleetBossBattle> battles = [];

    public string blockedCardPrefab { get; set; } = "FleetBossBattleCardBlocked";
    public string openCardPrefab { get; set; } = "FleetBossBattleCardOpen";

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public int Count => battles.Count;

    public string PrefabAt(int index) => battles[index].IsBlocked ? blockedCardPrefab : openCardPrefab;

    public void SetItem(SceneObject view, int index)
    {
        var card = view.Get<FleetBossBattleCard>()!;
        card.IsFirst = index == 0;
        card.Init(battles[index]);
    }

    protected override void OnEnter()
    {
        cards.SetSource(this);
        Follow(CreateBattles, Records<FleetBossBattlesRoot>.Changed);
        TutorialStateMachineManager.Instance.FireEvent("enter_fleet_boss_battles");
        PanelAction.CloseOnFleetExit(this);
    }

    protected override void OnExit()
    {
        cards.RemoveSource();
        battles = [];
    }

    /// <summary>What can be claimed comes first, then what runs, and the rest from easy to hard; and in each the lesser bosses first.</summary>
    private void CreateBattles()
    {
        var root = FleetBossBattlesRoot.Get();
        // Measured before the field is replaced; despite the name it is also true when the new
        // list is shorter.
        var isLonger = battles.Count != root.Battles.Count;
        // OrderBy is stable, so the group order applied last by ByGroup rules within a section,
        // and the earlier order by time left or tier decides only between battles of one group.
        battles =
        [
            .. ByGroup(root.Battles.Where(battle => battle.State == FleetBossBattleState.PendingReward)),
            .. ByGroup(root.Battles.Where(battle => battle.CanAttack).OrderBy(battle => battle.Status.EndsIn.SecondsFromNow)),
            .. ByGroup(root.Battles.Where(battle => battle.State != FleetBossBattleState.PendingReward && !battle.CanAttack).OrderBy(battle => battle.Difficulty?.Tier)),
        ];
        foreach (var battle in battles)
            if (battle.State == FleetBossBattleState.PendingReward) FleetBossBattlesPlayerPrefs.RemoveBattleById(battle.Status.Id);
        nothing.SetActive(battles.Count == 0);
        // A new count needs the source set again; with the same count the cards are just refilled.
        if (isLonger) cards.SetSource(this);
        else cards.Invalidate();

        IEnumerable<FleetBossBattle> ByGroup(IEnumerable<FleetBossBattle> some) => some.OrderBy(battle => root.GetGroup(battle.GroupSymbol)?.Order);
    }

    private void ShowInfo() => SimpleInfoPopupPanel.OpenFor(LanguageManager.Get("FleetBossBattlesPanelInfoTitle"), LanguageManager.Get("FleetBossBattlesPanelInfoText"));
}
