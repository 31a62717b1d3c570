/*
 * Handles the player's choices on the chain's screen. A press on a free link opens the picker, and
 * the pick goes into a station of TemporarySetup and onto the card; a press on a highlighted link
 * undoes both. Slots and cards must change together, because the CrewSlotIndex of a highlighted
 * card names the station that holds its crew member. OnContinue merges the choice into the earlier
 * setup and saves it before the battle goes on.
 */
using Game.FleetBossBattles.UI.Widgets;

namespace Game.FleetBossBattles.UI;

/// <remarks>Choosing who is to come to which link. Nothing is sent before the player goes on.</remarks>
public sealed partial class FleetBossBattlesComboChainPanel
{
    /// <summary>
    /// A ship without slots doesn't count as filled.
    /// </summary>
    private bool AllSlotsFilled => TemporarySetup.slots is { Length: > 0 } slots && Array.TrueForAll(slots, id => id > 0);

    private async void OnNodePressed(ComboNodeCard card)
    {
        if (card.CurrentState == ComboChainIndicatorState.Highlighted)
        {
            TemporarySetup.slots![card.CrewSlotIndex] = 0;
            card.SetState(ComboChainIndicatorState.Inactive, null);
            ShowReach();
            SetupState();
            return;
        }
        if (card.CurrentState != ComboChainIndicatorState.Inactive || AllSlotsFilled) return;
        // Stored as an index, not as a card, because a refresh may rebuild the cards while the
        // picker is open.
        _choosing = card.Index;
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        await crewListPanel.OpenAsync(card.Node, Combo.Traits, OnCrewSelect);
    }

    /// <summary>Somebody in storage has to be woken first.</summary>
    private void OnCrewSelect(ICrew chosen)
    {
        if (chosen is Crew crew) SetCrewSlot(crew);
        else
            StasisVaultDetails.RestoreCrew(chosen, restored =>
            {
                // The screen may have been left while the crew member was being restored.
                if (isEntered) SetCrewSlot(restored);
            }).Forget();
    }

    private void SetCrewSlot(Crew crew)
    {
        crewListPanel.Close();
        // The link may have been taken since the press, in which case the pick is dropped.
        if (nodesList.ElementAtOrDefault(_choosing) is not { CurrentState: ComboChainIndicatorState.Inactive } card || TemporarySetup.slots is not { Length: > 0 } slots) return;
        var station = FindStation(crew, slots);
        // Whoever sat there was meant for another link.
        foreach (var other in nodesList)
            if (other.CurrentState == ComboChainIndicatorState.Highlighted && other.CrewSlotIndex == station) other.SetState(ComboChainIndicatorState.Inactive, null);
        slots[station] = crew.id;
        card.CrewSlotIndex = station;
        card.SetState(ComboChainIndicatorState.Highlighted, crew);
        card.Flash();
        ShowReach();
        SetupState();
    }

    /// <summary>A free station that asks for the best of somebody's skills, or else any free one; then one that is taken.</summary>
    private int FindStation(Crew crew, int[] slots)
    {
        var stations = ShipSetupTracker?.CurrentShip?.battleStations ?? [];
        var skills = crew.GetSkillEntries(includeTiredModifier: true).OrderByDescending(entry => entry.value).Select(entry => entry.skill).ToList();
        // With slots 7, 0, 0 and stations asking for A, B and A, somebody best at A gets station
        // 2, as station 0 is taken. Station 0 is the last resort when nothing suits.
        return Suited(station => slots[station] == 0) ?? (Array.IndexOf(slots, 0) is >= 0 and var free ? free : default(int?)) ?? Suited(_ => true) ?? 0;

        // Tries the skills from strongest to weakest. The -1 marks a skill without a station, and
        // null comes out when no skill has one, so the next rule applies.
        int? Suited(Func<int, bool> isMeant) => skills
            .Select(skill => (int?)Enumerable.Range(0, Math.Min(stations.Length, slots.Length)).Where(station => isMeant(station) && stations[station].skill == skill).Append(-1).First())
            .FirstOrDefault(station => station >= 0);
    }

    private void OnContinue()
    {
        if (battle is not { } shown || ShipSetupTracker is not { } tracker) return;
        // Saved before the earlier crew are merged into a copy, so a later visit restores only
        // those chosen here.
        stateSaves[shown.Symbol!] = new(shown, nodesList, TemporarySetup);
        var setup = TemporarySetup.Copy();
        if (shown.Difficulty?.Setup?.slots is { } before) CopyOldSetupValues(before, setup.slots!);
        tracker.NewSetup(setup.Inflate(Character.Get));
        tracker.SaveSetupAndThen(() => FleetBossBattlesBossInfoPanel.PerformAction(shown));
    }

    /// <summary>Those who had a station before keep it, or take what is left.</summary>
    internal static void CopyOldSetupValues(int[] before, int[] slots)
    {
        var waiting = new Queue<int>();
        for (var i = 0; i < before.Length; i++)
        {
            // With 5, 6, 7 before and 0, 5, 0 now, 5 is already placed, 6 finds its station taken
            // and waits, and 7 keeps its own. The second loop puts 6 in the gap, which gives 6, 5,
            // 7. Whoever finds no gap is left out.
            if (before[i] == 0 || slots.Contains(before[i])) continue;
            if (i < slots.Length && slots[i] == 0) slots[i] = before[i];
            else waiting.Enqueue(before[i]);
        }
        for (var i = 0; i < slots.Length && waiting.Count > 0; i++)
            if (slots[i] == 0) slots[i] = waiting.Dequeue();
    }
}
