using Game;
using Game.Archetype;
using Game.PinnedCrew;
using Game.Shop;

/// <summary>
/// What the stasis vault tells of one thing: somebody, and what can be done about immortality; the goals of a collection; or the
/// bonuses of all of them.
/// </summary>
public sealed partial class StasisVaultDetails : UIReactionRoot
{
    private readonly Text Title = null!;
    private readonly SceneObject crewGroup = null!;
    private readonly CrewCard card = null!;
    private readonly SceneObject levelGroup = null!;
    private readonly WebSprite crewImage = null!;
    private readonly SceneObject frozenMark = null!;
    private readonly Text crewButtonExplain = null!;
    private readonly BuyButton restore = null!;
    private readonly Button crewDetailsBtn = null!;
    private readonly Button timePortal = null!;
    private readonly Button improveBtn = null!;
    private readonly PinnedButton pinButton = null!;
    private Crew? _crew;
    private Cost? _reviveCost;
    private bool _block;

    public StasisVaultPanel Panel { get; set; } = null!;

    /// <summary>Shows somebody of the vault. What those in storage can do, and what they cost, is asked first.</summary>
    public async void OpenDetail(Crew crew)
    {
        if (_block) return;
        if (crew.GetStasisState() != StasisState.Stored)
        {
            Show(crew, null);
            return;
        }
        _block = true;
        var reply = await StasisVaultMessages.Info(crew.symbol).SendAsync(lockUI: true);
        _block = false;
        if (ErrorPanel.TryHandleError(reply) || !Panel.isEntered) return;
        var info = new ImmortalInfoResponse();
        reply.DeserializeInto(info);
        Show(info.crew ?? crew, info.reviveCost);
    }

    private void CloseDetail() => Entered = false;

    private void Show(Crew crew, Cost? reviveCost)
    {
        (_crew, _reviveCost) = (crew, reviveCost);
        ShowGroup(crewGroup, "DetailedStats");
        card.crew = crew;
        crewImage.ImageRef = crew.full_body;
        Follow(ShowState, Records<OwnedCrew>.Changed, Character.Get.CrewLimitChanged);
    }

    private void ShowState()
    {
        if (_crew is not { } crew) return;
        // The server's copy of somebody in storage has no id either.
        var state = crew.GetStasisState();
        var hasRoom = HasRoom;
        crewImage.Color = state == StasisState.Undiscovered ? Color.Black : UIConfig.UIColor.White.WithAlpha(state == StasisState.Stored ? 0.6f : 1);
        frozenMark.SetActive(state == StasisState.Stored);
        levelGroup.SetActive(state != StasisState.Undiscovered);
        pinButton.Object.SetActive(state != StasisState.Undiscovered);
        pinButton.Initialize(new StasisPinProvider(), crew);
        crewButtonExplain.Key = state switch
        {
            StasisState.Undiscovered => "CryostasisVaultUndiscovered",
            StasisState.InProgress => "CryostasisVaultInprogressTxt",
            StasisState.Immortal => "CryostasisVaultImmortalizedDescription",
            _ => hasRoom ? "CryostasisVaultStored" : "CryostasisVaultNoRoomCrew",
        };
        crewDetailsBtn.Object.SetActive(state == StasisState.Undiscovered);
        timePortal.Object.SetActive(state == StasisState.Undiscovered);
        improveBtn.Object.SetActive(state is StasisState.InProgress or StasisState.Immortal || state == StasisState.Stored && !hasRoom);
        restore.Object.SetActive(state == StasisState.Stored && hasRoom);
        restore.SetKey("Revive", _reviveCost);
    }

    private static bool HasRoom => Character.Get.CrewCountWithOverFlow < Character.Get.crewLimit;

    /// <summary>Only one of the groups is there at a time.</summary>
    private void ShowGroup(SceneObject group, string? titleKey)
    {
        foreach (var each in new[] { crewGroup, infoGroup, buffGroup }) each.SetActive(each == group);
        if (titleKey is not null) Title.Key = titleKey;
        Entered = true;
    }

    /// <summary>Says where somebody can be had.</summary>
    private async void OnCrewPortraitClick()
    {
        if (_crew is not { } crew) return;
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        var definition = await ArchetypeCache.Get.FetchByIdAsync<CrewArchetype>(crew.archetypeId);
        await ItemInfoPopup.ShowCrew(crew.id > 0 ? crew : definition ?? (ICrew)crew, enableRoutes: true);
    }

    /// <summary>Shows somebody in the crew's quarters; for those who have no bunk there, whoever could make room.</summary>
    private void OnImproveCrewClick()
    {
        if (_crew is not { } crew) return;
        var needsRoom = crew.id <= 0 && !HasRoom;
        CrewDetailsPanel.Open(needsRoom ? null : crew, clearLastSelectedCrew: !needsRoom, selectOverflowCrew: needsRoom);
    }

    /// <summary>Those whom nobody has met may be among the crew in the shop.</summary>
    private void OnMoreCrewClick() => ShopPanel.OpenAsync(store: ShopPanel.CrewStore).Forget();

    private void Revive()
    {
        if (_crew is { } crew && _reviveCost is { } cost) PurchasePopupPanel.Build().Cost(cost).OnCompletion(() => SendRevive(crew)).Show();
    }

    private async void SendRevive(Crew crew)
    {
        if (await RestoreAsync(crew.symbol) is not { } restored) return;
        Entered = false;
        SpecialRewardPopup.RevealAsync(popup => popup.ShowCrew(restored, displayTime: 1)).Forget();
    }
}
