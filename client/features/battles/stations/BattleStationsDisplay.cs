using Game.PinnedCrew;
using ShipBattle;

namespace BattleStations;

/// <summary>
/// The battle stations of a ship and who serves there. A press on one opens the picker. What the player changes holds at once, and is
/// taken back when the server refuses it.
/// </summary>
public class BattleStationsDisplay : Component
{
    private const int None = -1;

    private readonly Text battleStationsCount = null!;
    private readonly SelectCrewPanel crewPanel = null!;
    private readonly List<BattleStationSlotDisplay> actionSlots = [];
    private readonly SceneObject? explanationPlace;
    private SelectCrewPanel.CrewFilterDelegate _crewFilter = ValidateCrew;
    private int _currSlot = None;
    private bool _usePinMode;
    // While the whole crew is chosen anew, the stations that the player has seen to. Null as long as everybody is to stay.
    private HashSet<int>? _settled;
    private ShipInfo? _shipInBattle;

    [Flags]
    public enum DecorationsStyle
    {
        None = 0,
        /// <summary>Says who serves already.</summary>
        Equipped = 1,
        /// <summary>Shows whose equipment strengthens the station.</summary>
        Bonus = 2,
        /// <summary>Has the pins of the fleet's boss battles.</summary>
        FBB = 4,
    }

    public Signal onRosterChanged { get; } = new();

    public DecorationsStyle decorationsStyle { get; set; } = DecorationsStyle.Equipped | DecorationsStyle.Bonus;

    public Roster? Roster { get; private set; }

    public IReadOnlyList<BattleStationSlotDisplay> Slots => actionSlots;

    /// <summary>The ship's own abilities, where the screen shows them: they may go together with what the crew does.</summary>
    public IReadOnlyList<ShipAbilityCard> ShipCards { get; set; } = [];

    public bool IsChoosing => crewPanel.isEntered;

    /// <summary>The picker comes or goes.</summary>
    public Signal<bool> ChoosingChanged { get; } = new();

    protected Ship? Ship { get; private set; }

    /// <summary>Whose pins the picker has.</summary>
    protected virtual Feature PinFeature => decorationsStyle.HasFlag(DecorationsStyle.FBB) ? Feature.FBBBattles : Feature.ShipArenaAndMissions;

    /// <summary>Whoever is at no other post aboard.</summary>
    public static bool ValidateCrew(Crew crew) => crew.PassiveStatus is CrewPassiveStatus.Idle or CrewPassiveStatus.InBattleStation;

    /// <summary>Asks whether the battle is to begin although somebody is missing.</summary>
    public static void ConfirmEmptyStation(Action startBattle) => ConfirmationPopupPanel.Build().TTitle("BattleStationEmptySlotTitle").TMessage("BattleStationEmptySlotMsg")
        .UseBigConfirm(false).CancelText(LanguageManager.Get("Cancel")).ConfirmText(LanguageManager.Get("pvpStartBattle")).Doubt(true).OnConfirm(startBattle).Show();

    /// <summary>Shows the stations of the player's own ship.</summary>
    public void Init(bool usePinMode) => Init(Character.Get.CurrentShip, Character.Get.battleStations, ValidateCrew, usePinMode);

    /// <summary>Shows the stations of a ship that is being prepared for a battle.</summary>
    public void Init(Ship? ship, Roster roster, SelectCrewPanel.CrewFilterDelegate crewFilter, bool usePinMode)
    {
        Roster?.Changed.Remove(OnRosterChanged);
        (Ship, Roster, _crewFilter, _usePinMode, _shipInBattle) = (ship, roster, crewFilter, usePinMode, ship);
        CloseCrewSelect();
        for (var i = 0; i < actionSlots.Count; i++)
        {
            var hasStation = i < ship?.battleStations.Length;
            actionSlots[i].Object.SetActive(hasStation);
            if (hasStation) actionSlots[i].SetSlot(ship!.battleStations[i]);
        }
        UpdateSlots();
        roster.Changed.Add(OnRosterChanged);
    }

    /// <summary>Counts from the ship as it enters the battle, when something makes it stronger there.</summary>
    public void Strengthen(ShipInfo? ship)
    {
        _shipInBattle = ship;
        UpdateSlots();
    }

    /// <summary>Has the lists propose a crew as if all stations were empty, since this one could be better. Whoever serves stays until replaced.</summary>
    public void ChooseAnew() => _settled = [];

    public void SetDecorationsStyle(DecorationsStyle style) => decorationsStyle = style;

    /// <summary>What the stations show stays, since the screen is still seen while it fades; the next visit shows its own.</summary>
    public void Cleanup()
    {
        Roster?.Changed.Remove(OnRosterChanged);
        (Ship, Roster, _usePinMode, _shipInBattle, _settled) = (null, null, false, null, null);
        CloseCrewSelect();
        crewPanel.Cleanup(retainPool: true);
    }

    /// <summary>Puts the picker away, as when the battle begins.</summary>
    public void CloseCrewSelect()
    {
        crewPanel.Entered = false;
        Deselect();
    }

    /// <summary>Puts the picker away as the player does.</summary>
    public void OnCloseClick() => crewPanel.OnCloseClick();

    protected override void OnCreated()
    {
        crewPanel.OnEntered.Add(() => ChoosingChanged.Raise(true));
        crewPanel.OnExited.Add(() => ChoosingChanged.Raise(false));
        for (var i = 0; i < actionSlots.Count; i++)
        {
            var index = i;
            actionSlots[i].button.OnClick.Add(() => OnSlotClick(index));
        }
    }

    protected override void OnDestroyed() => Roster?.Changed.Remove(OnRosterChanged);

    /// <summary>Whether somebody does more at a station than usual.</summary>
    protected virtual bool HasBonus(Crew crew) => false;

    /// <summary>The station is pressed for which somebody is sought.</summary>
    protected virtual void PressAgain() { }

    protected void UpdateCardDecoration() => crewPanel.UpdateCardDecoration();

    protected virtual async void OnCrewSelectClosedSync()
    {
        if (Roster is { } roster) ErrorPanel.TryHandleError(await BattleStationsMessages.ForceSync(roster.IdStringFromRoster()).SendAsync(lockUI: true));
    }

    protected virtual async void OnCrewSelectedSync(SeatChange change)
    {
        var roster = Roster!;
        var reply = await BattleStationsMessages.AddCrew(change.Crew.id, change.Slot).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply))
        {
            change.Undo(roster);
            // Whoever was refused can be chosen again.
            crewPanel.ClearSelection();
        }
        else TutorialStateMachineManager.Instance.FireEvent("BattleStationChanged", ("slot", $"{change.Slot}"), ("id", $"{change.Crew.id}"));
        UpdateCardDecoration();
    }

    protected virtual async void OnRemoveSync(Crew crew, int index)
    {
        var roster = Roster!;
        var reply = await BattleStationsMessages.RemoveCrew(crew.id).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) roster.AddCrew(crew, index);
        else TutorialStateMachineManager.Instance.FireEvent("BattleStationChanged", ("slot", $"{index}"));
        UpdateCardDecoration();
    }

    private void UpdateSlots()
    {
        for (var i = 0; i < actionSlots.Count; i++)
        {
            var crew = Roster?.GetCrew(i);
            actionSlots[i].Set(crew?.ShipAction, _shipInBattle, showBonusEffects: crew is not null && HasBonus(crew));
        }
        foreach (var slot in actionSlots) slot.ShowStatuses(BroughtBeside(slot.Action));
        foreach (var card in ShipCards) card.ShowStatuses(BroughtBeside(card.Action));
        battleStationsCount.Value = $"{Roster?.CrewCount ?? 0}/{Ship?.battleStations.Length ?? 0}";
        battleStationsCount.Color = Theme.Color(Roster?.CrewCount < Ship?.battleStations.Length ? "warning" : "text");
    }

    /// <summary>What ship and crew can bring while one of their actions waits for it.</summary>
    private UnitStatus BroughtBeside(UnitAction? action) => Ship is null || Roster is null ? UnitStatus.None
        : UnitStatusUtil.BroughtBy(Roster.ActionsOn(Ship, static _ => true).Where(other => other != action));

    private void OnRosterChanged()
    {
        UpdateSlots();
        UpdateSelectedAction();
        onRosterChanged.Raise();
    }

    private void UpdateSelectedAction()
    {
        if (_currSlot != None && Roster?.GetCrew(_currSlot) is not null)
        {
            // Beside a station behind the picker, the explanation would cover whom one can choose.
            var station = actionSlots[_currSlot];
            station.ShowInfo(null, explanationPlace is not null && station.Rect.Overlaps(crewPanel.Rect) ? explanationPlace.Rect : station.Rect);
        }
        else HideInfo();
    }

    private void HideInfo()
    {
        foreach (var slot in actionSlots) slot.HideInfo();
    }

    private void OnSlotClick(int index)
    {
        if (Ship is null || Roster is null) return;
        if (_currSlot == index)
        {
            PressAgain();
            return;
        }
        HideInfo();
        _settled?.Add(_currSlot);
        _currSlot = index;
        for (var i = 0; i < actionSlots.Count; i++) actionSlots[i].SetSelection(i == index);
        UpdateSelectedAction();
        var skill = Ship.battleStations[index].skill;
        var picker = crewPanel.Build()
            .Title(SkillUtil.ToLocalizedName(skill, true))
            .AddCrewFilter(_crewFilter)
            .CurrentCrew(Roster.GetCrew(index)).CurrentCrewIsSelected()
            .SetDefaultCrewSorter(MostUsefulFirst(Ship, Roster, index), "StationOrder")
            .OnSelected(OnCrewSelected)
            .ShowCloseButton().OnClose(OnCrewSelectClosed)
            .CardDecorator(DecorateCard)
            .SetFeaturePinProvider(new StandardPinProvider(PinFeature))
            .ForceSkillDisplay([skill]);
        if (Roster.GetCrew(index) is not null) picker.UseDeselect();
        (_usePinMode ? picker.UsePinMode() : picker).Show();
        UpdateCardDecoration();
    }

    /// <summary>Whoever serves at another station would leave that one empty, and comes last.</summary>
    private SelectCrewPanel.CrewSorterDelegate MostUsefulFirst(Ship ship, Roster roster, int station)
    {
        bool Stays(int seat) => seat != station && _settled?.Contains(seat) != false;
        var (skill, beside) = (ship.battleStations[station].skill, roster.ActionsOn(ship, Stays));
        return (a, b) => ValueOf(b).CompareTo(ValueOf(a));

        (bool, StationWorth) ValueOf(Crew member) => (roster.IndexOfCrew(member) is var seat && (seat == None || !Stays(seat)), StationOrder.WorthOf(member, skill, beside));
    }

    private void DecorateCard(CrewCard card)
    {
        if (card.crew is not { } crew || Roster is null || Ship is null || _currSlot == None) return;
        var seat = Roster.IndexOfCrew(crew);
        if (decorationsStyle.HasFlag(DecorationsStyle.Equipped))
        {
            card.Equipped = seat >= 0;
            card.SetStatus(seat < 0 ? crew.ActiveStatus == CrewActiveStatus.Idle ? null : LanguageManager.Get("StationFromAfar") : seat == _currSlot ? LanguageManager.Get("StationServesHere") : LanguageManager.Get("StationServesAt", seat + 1));
        }
        if (decorationsStyle.HasFlag(DecorationsStyle.Bonus)) card.Object.Get<CrewCardBattleStations>()?.SetBonus(Ship.battleStations[_currSlot].skill);
        card.Object.Get<CrewCardBattleStations>()?.ShowBonus(HasBonus(crew));
        card.Object.Get<CrewCardBattleStations>()?.ShowAction(crew.ShipAction);
    }

    private void OnCrewSelected(Crew? crew)
    {
        if (_currSlot == None || Roster is null) return;
        if (crew is null)
        {
            OnRemoveClick(_currSlot);
            return;
        }
        var change = new SeatChange(crew, _currSlot, Roster.IndexOfCrew(crew), Roster.GetCrew(_currSlot));
        if (change.PreviousSlot == change.Slot) return;
        Roster.RemoveCrew(crew);
        Roster.AddCrew(crew, _currSlot);
        OnCrewSelectedSync(change);
        // The next station can't be pressed while the list lies over it.
        if (actionSlots.Exists(slot => slot.Object.ActiveSelf && slot.Rect.Overlaps(crewPanel.Rect))) CloseCrewSelect();
    }

    private void OnRemoveClick(int index)
    {
        if (Roster?.GetCrew(index) is not { } crew) return;
        Roster.RemoveCrew(crew, index);
        OnRemoveSync(crew, index);
    }

    private void OnCrewSelectClosed()
    {
        Deselect();
        OnCrewSelectClosedSync();
    }

    private void Deselect()
    {
        _settled?.Add(_currSlot);
        _currSlot = None;
        foreach (var slot in actionSlots) slot.SetSelection(false);
        HideInfo();
    }
}
