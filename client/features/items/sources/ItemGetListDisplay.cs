/*
 * Builds the rows for one item: console and replicator at once, then continuum quests for a gizmo,
 * or whatever AsyncSourceEnrichmentTask brings for another item. Populate begins with CleanUp,
 * which cancels a running task so that late answers can't land under the new item. Sources go in
 * through AddPlace, which sorts open ones before locked ones, and each row's OnFollow is passed on
 * to OnFollowSource.
 */
using Game.Archetype;

namespace Game.CrewQuarters;

/// <summary>Lists where an item can be got. What the server has to be asked for comes behind the rest, and a waiting row tells of it.</summary>
public sealed partial class ItemGetListDisplay : Component
{
    private const string RowTemplate = "ItemSourceRow";

    private SceneObject _listRoot = null!;
    private ScrollView _scrollRect = null!;
    private QuestDetailContainer? _detailsContainer;
    private SceneObject? emptyGroup;
    private Text? nameTxt;
    private ItemDisplay? itemDisplay;

    private AsyncSourceEnrichmentTask? _asyncSourceEnrichmentTask;
    private ItemArchetype? _archetype;
    private QuestContext? _context;
    private int? _eventInstanceId;
    private EquipQuestListItem? _loadingSpinnerItem;

    /// <summary>The player has gone to a source: whoever shows the list may close.</summary>
    public Signal OnFollowSource { get; } = new();

    /// <param name="archetype">What is sought.</param>
    /// <param name="context">The way back from the source.</param>
    /// <param name="eventInstanceId">The event for which it is sought.</param>
    public void Populate(ItemArchetype archetype, QuestContext? context, int? eventInstanceId = null)
    {
        CleanUp();
        _scrollRect.VerticalPosition = 0;
        (_archetype, _context, _eventInstanceId) = (archetype, context, eventInstanceId);
        itemDisplay?.Set(archetype);
        nameTxt?.Value = archetype.name;
        if (Character.Get.itemGodMode is not null) AddRow().SetConsoleSource(archetype);
        if (ConfigFromServer.Instance.replicatorConfig.CanReplicate(archetype)) AddRow().SetReplicateSource(archetype, context);
        // Gizmos are read from the fetcher's cache as it stands; while that is still filling, some
        // quests may be missing.
        if (archetype is GizmoArchetype) AddContinuumQuests(archetype);
        else _asyncSourceEnrichmentTask = new(this, archetype);
        ShowWhetherEmpty();
    }

    public void CleanUp()
    {
        (_archetype, _context, _eventInstanceId, _loadingSpinnerItem) = (null, null, null, null);
        _detailsContainer?.Hide();
        _listRoot.ClearChildren();
        emptyGroup?.SetActive(false);
        // The waiting row went with the other children above, and a cancelled task skips Finish,
        // so nothing is left for it to remove.
        _asyncSourceEnrichmentTask?.Cancel();
        _asyncSourceEnrichmentTask = null;
    }

    /// <summary>
    /// An answer could otherwise come after the list is gone and add rows to it.
    /// </summary>
    protected override void OnDestroyed() => _asyncSourceEnrichmentTask?.Cancel();

    private void AddContinuumQuests(ItemArchetype archetype)
    {
        foreach (var found in ContinuumItemSourceFetcher.GetRelikitSource(archetype.id))
        {
            // Quests whose mission the player doesn't have are left out.
            if (Character.Get.GetMissionById(found.Quest.missionId) is not { } mission) continue;
            ItemSource.QuestSource source = new()
            {
                type = ItemSource.Type.Conflict,
                id = found.Quest.id,
                name = found.Quest.name ?? "",
                mastery = found.MasteryLevel,
                place = found.Quest.placeSymbol ?? "",
                dispute = 2,
            };
            // The overview comes from the player's own mission, not from the cached quest. If no
            // id matches it is null, and SetQuest hides the row.
            AddSource(new() { mission = mission, questOverview = mission.quests?.Find(quest => quest.id == source.id), source = source });
        }
    }

    private void AddSource(ItemSource.DisplayRec record) => AddPlace(row => row.SetSource(_archetype!, record, _context, _detailsContainer, _eventInstanceId));

    private void AddShop(FactionShopItemSource source) => AddPlace(row => row.SetFactionShopSource(_archetype!, source, _context, _detailsContainer));

    /// <summary>Where the player can get it now comes first.</summary>
    private void AddPlace(Action<EquipQuestListItem> fill)
    {
        var row = AddRow();
        fill(row);
        // The row must be filled first, as IsLocked is only known then. With open A and locked B,
        // a new open C takes B's index 1, giving A, C, B; a new locked row stays where it was
        // added.
        if (!row.IsLocked && _listRoot.GetAllInChildren<EquipQuestListItem>().Find(static other => other.IsLocked) is { } locked) row.Object.SiblingIndex = locked.Object.SiblingIndex;
    }

    private EquipQuestListItem AddRow()
    {
        var row = Templates.Create<EquipQuestListItem>(RowTemplate, _listRoot);
        row.OnFollow.Add(OnFollowSource.Raise);
        row.OnChosen.Add(Mark);
        // Keeps the waiting row last: with two sources and the waiting row, a new row makes four
        // children, and the waiting row moves to index 3.
        _loadingSpinnerItem?.Object.SiblingIndex = _listRoot.Children.Count - 1;
        return row;
    }

    private void Mark(EquipQuestListItem chosen)
    {
        foreach (var row in _listRoot.GetAllInChildren<EquipQuestListItem>()) row.IsChosen = row == chosen;
    }

    /// <summary>
    /// SetQuest hides rows without removing them, so active rows are looked for rather than
    /// children counted. While the task runs, the list doesn't yet pass for empty.
    /// </summary>
    private void ShowWhetherEmpty() => emptyGroup?.SetActive(_loadingSpinnerItem is null && _asyncSourceEnrichmentTask is not { IsRunning: true }
        && !_listRoot.Children.Any(row => row.ActiveSelf));
}
