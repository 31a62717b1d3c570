using Game.Shop;

/// <summary>What lies on the screen while the star map is open: the ways back and on, names, and the marks of what waits.</summary>
public sealed partial class SectorMapUIPanel : UIPanel
{
    private static readonly string[] _statesWithoutWayBack = ["chart_your_course", "player_given_crew"];

    private readonly Button backBtn = null!;
    private readonly Button nextPOIBtn = null!;
    private readonly Button shopBtn = null!;
    private readonly Text nextPOILabel = null!;
    private readonly NotificationIcon nextCallToActionNotification = null!;
    private bool _isAsking;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.GalaxyMap;

    public override void OpenSample() => SectorMapPanel.instance!.open = true;

    /// <summary>The map below it has closed with it.</summary>
    public override Action Resumer() => static () => SectorMapPanel.instance?.open = true;

    /// <summary>Says that something is new. How much waits stands on the button.</summary>
    public void RefreshCallToActionNotification() => nextCallToActionNotification.SetShriek(CallToActionManager.instance.NumUnvisited > 0);

    public void UpdateNextCallToActionLabel()
    {
        nextPOILabel.Value = CallToActionManager.instance.PositionString;
        nextPOIBtn.Interactable = CallToActionManager.instance.NumOpen > 0;
        // While a quest is shown or the player is asked about a journey, that is what there is to do.
        nextPOIBtn.SetMain(CallToActionManager.instance is { NumUnvisited: > 0, Current: null } && !_isAsking);
        ShowCall();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        nextPOIBtn.Label = nextPOILabel;
    }

    protected override void OnEnter()
    {
        _hasRisen = false;
        // From here on it leads back to the map, and that leads home.
        UIMgr.Instance.BeginTrail();
        backBtn.Interactable = TutorialStateMachineManager.GetCurrentTutorial() is not { IsNPE: true, CurrentState.Id: { } state } || !_statesWithoutWayBack.Contains(state);
        var calls = CallToActionManager.instance;
        Follow(RefreshCallToActionNotification, calls.NotificationCountChanged);
        Follow(UpdateNextCallToActionLabel, calls.NotificationCountChanged, calls.CurrentIndexChanged);
        UIMgr.Instance.FindPanel<HUD>()?.ShowMapMode();
        _place = LocationInfoPanel.Shown;
    }

    protected override void OnExit()
    {
        // Others close it too, such as the way home from a panel over the map.
        CloseMap();
        UIMgr.Instance.FindPanel<HUD>()?.ShowSystemMode();
    }

    protected override void OnHide() => SectorMapPanel.ForgetChoice();

    /// <summary>Whether the player is asked about a journey.</summary>
    internal void SetAsking(bool isAsking)
    {
        _isAsking = isAsking;
        UpdateNextCallToActionLabel();
    }

    /// <summary>Shows names and marks as long as there is a map below them.</summary>
    internal void ShowChart(bool isShown)
    {
        nameRoot.SetActive(isShown);
        MissionCanvas.Object.SetActive(isShown);
    }

    private void CloseMap() => SectorMapPanel.instance?.open = false;

    /// <summary>Whoever still learns the game needs crew.</summary>
    private void GoToShop() => ShopPanel.OpenAsync(store: Account.Instance.npe_complete ? null : ShopPanel.CrewStore).Forget();

    private void NextCall() => SectorMapPanel.instance?.NextCallToAction();
}
