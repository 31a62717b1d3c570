using Game;
using Game.PinnedCrew;
using VirtualList;

/// <summary>
/// The card of a crew member in every list and slot. There are several layouts of it, and each has only the parts that it
/// needs. The card follows the crew member until it is given another.
/// </summary>
public sealed partial class CrewCard : Component, IViewFor<Crew>
{
    public Button? button;
    public CrewDetailsButtonPrefab? detailsButton;

    private readonly List<Graphic> tintableObjects = [];
    private SceneObject? filledGroup;
    private SceneObject? selectGroup;
    private SceneObject? equippedGroup;
    private SceneObject? statusGroup;
    private Text? statusText;
    private PinnedDisplay? pinDisplay;
    private NotificationIcon? crewNotification;
    private ShipBattleActionDisplay? battleStatDisplay;

    public Signal OnCrewSet { get; } = new();

    /// <summary>Setting the same one again shows it anew. Highlights are set afterwards.</summary>
    public Crew? crew
    {
        get;
        set
        {
            var isOther = field != value;
            field = value;
            if (isOther)
            {
                Novelty.Replace(Object);
                OnCrewSet.Raise();
            }
            InitializeUI();
        }
    }

    public bool selected
    {
        get;
        set
        {
            field = value;
            selectGroup?.SetActive(value);
            ShowColor();
        }
    }

    public bool Equipped
    {
        get;
        set
        {
            field = value;
            equippedGroup?.SetActive(value);
        }
    }

    void IViewFor<Crew>.Set(Crew item) => crew = item;

    public void Refresh() => InitializeUI();

    /// <summary>A line of the screen's own; null for none.</summary>
    public void SetStatus(string? text)
    {
        statusGroup?.SetActive(text is not null);
        statusText?.Value = text ?? "";
    }

    public void InitializePinDisplay(ISelectCrewPinProvider? provider) => pinDisplay?.Initialize(provider, crew);

    public void SetCardColor(Color color)
    {
        foreach (var item in tintableObjects)
        {
            if (item is Box { Edge: > 0 } box) box.EdgeColor = color;
            else item.Color = color;
        }
    }

    private void InitializeUI()
    {
        (_highlightedTraits, _onlySkills) = ([], []);
        this.Follow(ShowCrew, crew?.Changed, crew is not null && eqpSlots.Count > 0 ? Character.Get.ItemCountChanged : null);
        if (crewNotification is not null) this.Follow(UpdateNotifications, (crew as OwnedCrew)?.NotificationsChanged);
        this.Follow(UpdateDurationTime, overflowTimer is not null && crew is { InOverFlow: true } ? Seconds.Passed : null);
    }

    private void ShowCrew()
    {
        filledGroup?.SetActive(crew is not null);
        portrait?.ImageRef = crew?.portrait;
        ShowColor();
        if (crew is null) return;
        ShowWhoItIs(crew);
        ShowDuty(crew);
        ShowOverflowInfo(crew);
        battleStatDisplay?.Set(crew.action, showCombinedStat: false, Character.Get.CurrentShip);
        UpdateMutableCrewUI();
        UpdateTraitUI();
    }

    /// <summary>Says how much can be done with the crew member.</summary>
    private void UpdateNotifications() => crewNotification!.SetCount(crew is null ? 0 : CrewNotificationManager.instance.CrewNotificationCount(crew));

    private void ShowColor() => SetCardColor(selected ? UIConfig.UIColor.White : (crew?.maxRarity ?? 1).ToRarityColor());
}
