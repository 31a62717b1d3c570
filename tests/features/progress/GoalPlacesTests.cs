/*
 * Checks that the button of a task leads to a screen where its deed can be done. Goals collects
 * the pairs of deed and area from the server's own world data, and for each pair the test seeds a
 * single task, presses its button and waits for one of the panels that _places allows. A deed that
 * is added to that data with an area therefore needs an entry in _places, or the lookup throws.
 */
using System.Text.Json.Nodes;
using CorvaneEngine;
using Game.Activities;
using Game.CrewCrafting;
using Game.FleetBossBattles.UI;
using Game.Marketplace;
using Game.Shop;
using LocalServer;
using Tests.Server;
using Voyages;

namespace Tests.Features.Progress;

/// <summary>Whatever the game asks for, "Go there" leads a captain who has it open to a screen on which it can be done.</summary>
public sealed class GoalPlacesTests : GameTest
{
    /// <summary>
    /// Static because Goals is, which xUnit reads to list the cases before there is an instance of
    /// the class.
    /// </summary>
    private static readonly World _world = new();

    // One that is chosen already: on the map alone nobody knows what to do.
    // What the captain would go on with may begin with a talk.
    private static readonly Type[] _quests = [typeof(TravelConfirmationPopup), typeof(DisputePanel), typeof(MissionResponsePanel)];

    /// <summary>
    /// The key is the deed, not the area, and any one of the panels listed will do. This has to
    /// stay below _quests: static fields are set in the order they are written, and placed above it
    /// the entries that use _quests would hold null.
    /// </summary>
    private static readonly Dictionary<string, Type[]> _places = new()
    {
        ["account_registration"] = [typeof(UpdateAccountPanel)],
        ["cadet_challenge"] = [typeof(CadetChallengePanel)],
        ["captain_level_up"] = _quests,
        ["complete_voyages"] = [typeof(VoyageSelectPanel), typeof(VoyageDetailsPanel), typeof(VoyageDilemmaPanel)],
        ["conflict"] = _quests,
        ["continuum_conflict"] = [typeof(ContinuumMissionPanel)],
        ["crew_crafting"] = [typeof(CrewCraftingPanel)],
        ["crew_immortalize"] = [typeof(CrewDetailsPanel)],
        ["crew_item_equip"] = [typeof(CrewDetailsPanel)],
        ["crew_level_up"] = [typeof(CrewDetailsPanel)],
        ["crew_training"] = [typeof(CrewDetailsPanel)],
        ["daily_rewards"] = [typeof(DailyRewardsPanel)],
        ["dilemmas_complete"] = [typeof(VoyageSelectPanel), typeof(VoyageDetailsPanel), typeof(VoyageDilemmaPanel)],
        ["encounter_contest"] = [typeof(EventHUB), typeof(EventsPanel)],
        ["event"] = [typeof(EventHUB), typeof(EventsPanel)],
        ["event_rank"] = [typeof(EventHUB), typeof(EventsPanel)],
        ["event_vp"] = [typeof(EventHUB), typeof(EventsPanel)],
        ["faction_reputation"] = [typeof(ShuttleBayPanel)],
        ["fleet_boss_battle"] = [typeof(FleetBossBattlesPanel)],
        ["gauntlet_contest"] = [typeof(GauntletPanel)],
        ["market_trade"] = [typeof(MarketplacePanel)],
        ["name_change"] = [typeof(CharacterPanel)],
        ["purchase_packs"] = [typeof(ShopPanel)],
        ["pvp_battle"] = [typeof(PvpDivisionsPanel)],
        ["scan"] = [typeof(HUD)],
        ["ship_battle"] = [typeof(PvpDivisionsPanel)],
        ["shuttle_adventure"] = [typeof(ShuttleBayPanel)],
        ["specialist_mission"] = [typeof(EventHUB), typeof(EventsPanel)],
        ["starbase_donation"] = [typeof(StarbaseMainPanel)],
        ["supply_order"] = [typeof(EventHUB), typeof(EventsPanel)],
        ["voyage_hours"] = [typeof(VoyageSelectPanel), typeof(VoyageDetailsPanel), typeof(VoyageDilemmaPanel)],
    };

    /// <summary>All that tasks, achievements, objectives and goals of the fleet count, with the place that each names for it: "ship_battle map".</summary>
    public static TheoryData<string> Goals => [.. _world["tasks"].AsObject().SelectMany(list => list.Value.Objects()).Concat(_world["fleetgoals"].Objects())
        .Select(goal => (goal.Text("category"), goal.Text("area"))).Concat(_world["objectives"].Objects().Select(goal => (goal.Text("deed"), goal.Text("area"))))
        // What is done elsewhere on the list itself needs no way.
        .Where(goal => goal.Item2.Length > 0).Select(goal => $"{goal.Item1} {goal.Item2}").Distinct()];

    [Theory]
    [MemberData(nameof(Goals))]
    public void GoThereLeadsToWhereItCanBeDone(string goal)
    {
        var (deed, area) = (goal.Split(' ')[0], goal.Split(' ')[1]);
        LoadConfig();
        SignInAsRisen(25, player =>
        {
            player.Hidden["tasks_day"] = (int)(Time.GetUtcNow() - DateTimeOffset.UnixEpoch).TotalDays;
            // Replaces the whole list, where a task added to others could share its description
            // with one of them and leave two rows to choose from.
            player.Character["daily_activities"] = new JsonArray(Task(deed, area));
        });
        SignInToShops();
        LoadPanels();
        Open<HUD>();
        Open<ActivitiesPanel>();
        Rest();
        Press(SceneTree.FindAll<ActivityDisplay>().Single(row => row.Object.IsVisibleInHierarchy() && row.Object.GetAllInChildren<Text>().Any(text => text.Value == deed))
            .Object.GetAllInChildren<Button>().Single(button => button.Name is "actionBtn" or "_claimButton"));
        // Being open isn't enough: the panel must be entered and lie above the others, so one that
        // is still covered by the list of tasks doesn't count.
        RunUntil(() => _places[deed].Any(type => UIMgr.Instance.FindPanel(type) is { isEntered: true } panel && UIMgr.Instance.IsPanelHighestShown(panel)), $"a screen for {deed}");
        if (deed == "name_change") RunUntil(() => SceneTree.FindAll<TextEntry>().Exists(entry => entry.IsFocused));
        // The HUD was open before the button was pressed, so finding it on top again says little;
        // only the running scan shows that the button led there.
        if (deed == "scan") RunUntil(() => LocationInfoPanel.Shown is { IsScanning: true });
    }

    [Fact]
    public void WhoeverCannotEnterTheArenaFindsAFightAmongTheQuests()
    {
        LoadConfig();
        SignInAsRisen(8);
        Open<HUD>();
        // The same area that leads others to PvpDivisionsPanel has to fall back to the quests for
        // this captain. It is enough that one quest of the ship battle type is named on the
        // screen.
        NavigationHelper.NavigateToArea("ship_battle");
        Shown<DisputePanel>();
        Rest();
        Assert.Contains(_world["quests"].Objects(), static quest => quest.Text("quest_type") == "ShipBattleQuest" && Sees(quest.Text("name")));
    }

    /// <summary>
    /// Progress 0 of 2 keeps the task from being claimable, so its button leads somewhere instead
    /// of paying. The deed doubles as the description, by which the test finds the row.
    /// </summary>
    private static JsonNode Task(string deed, string area) => JsonNode.Parse($$"""
        {"id": 1, "category": "{{deed}}", "description": "{{deed}}", "goal": 2, "progress": 0, "min_level": 1, "weight": 10, "lifetime": "daily", "area": "{{area}}",
         "rewards": [{"type": "currency", "symbol": "honor", "quantity": 30, "name": "Honour"}]}
        """)!;
}
