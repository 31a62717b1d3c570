/*
 * Switches between offering a choice of items and showing the boost at work with its remaining
 * time. Setup keeps the voyage and has ShowState follow the seconds. SelectItem opens the picker
 * with fitting items, and OnSelected passes the choice on through OnItemSelected; using the item
 * is left to the listener. The picker belongs to the screen and must be assigned before SelectItem
 * runs.
 */
using CorvaneEngine;
using ServerState.Voyage;

namespace Kelm.Scripts.UI.Controls;

/// <summary>Lets the player help an event's voyage with an item, and shows how long the last one still works.</summary>
public sealed class VoyageLogBoostControl : Component
{
    private readonly SceneObject selectStateHolder = null!;
    private readonly SceneObject activeBoostStateHolder = null!;
    private readonly ItemDisplay activeBoostDisplay = null!;
    private readonly Text activeBoostTimerText = null!;

    private Voyage? _voyage;

    public Signal<Item> OnItemSelected { get; } = new();

    /// <summary>That of the screen.</summary>
    public SelectItemPanel? selectItemPanel { get; set; }

    public bool IsBoostActive => SecondsLeft > 0;

    public bool IsVoyageActive => _voyage is { state: Voyage.State.started };

    /// <summary>
    /// A boost ends at a point in the voyage's duration: with boost_duration 5400 and a duration of
    /// 5000, 400 seconds are left. At 5500 it gives -100, which IsBoostActive treats as over.
    /// </summary>
    private int SecondsLeft => _voyage is { encounterSkipBoost: { } boost } voyage ? (int)(boost.boost_duration - voyage.duration) : 0;

    public void Setup(Voyage voyage)
    {
        _voyage = voyage;
        if (voyage.encounterSkipBoost?.boost_archetype is { } archetype) activeBoostDisplay.Set(archetype, onClick: WarnThatOneWorks);
        this.Follow(ShowState, Seconds.Passed);
    }

    public void Clear()
    {
        _voyage = null;
        selectItemPanel?.Cleanup(retainPool: true);
        // The voyage is null by now, so ShowState finds no boost at work and offers the choice.
        this.Follow(ShowState);
    }

    private void ShowState()
    {
        selectStateHolder.SetActive(!IsBoostActive);
        activeBoostStateHolder.SetActive(IsBoostActive);
        if (IsBoostActive) activeBoostTimerText.Value = Timestamp.FormatSecondsFromNow(SecondsLeft);
    }

    private void SelectItem()
    {
        if (!IsVoyageActive) return;
        selectItemPanel!.Build().ItemValidator(static item => item.Type == ItemType.VoyageConsumable && (item.CanBeUsedForFastForward || item.CanBeUsedToSkipEncounters))
            .FilterInvalidItems().ItemSorter(new ItemSlotControl.ItemSorter()).ShowCloseButton().OnSelected(OnSelected).Show();
    }

    private void OnSelected(Item? item)
    {
        // The picker closes even if nothing was chosen, but only a real item is passed on.
        selectItemPanel!.OnCloseClick();
        if (item is not null) OnItemSelected.Raise(item);
    }

    private void WarnThatOneWorks()
    {
        if (IsVoyageActive) ErrorPanel.DoStandardError("", LanguageManager.Get("VoyageBoostIsAlreadyActiveMessage"));
    }
}
