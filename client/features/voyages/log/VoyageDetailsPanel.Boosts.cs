/*
 * Offers boost items while an event's voyage is started and uses the one that the player picks.
 * SetupBoosts shows and feeds the control, whose choice arrives in UseBoost; that asks first and
 * then sends the request that fits the item. A fast forward loads the story again, whereas
 * skipping encounters only sets up the control anew.
 */
using Kelm.Scripts.UI.Controls;
using ServerState.Voyage;
using Voyages;

/// <remarks>Items that help the voyage of an event on.</remarks>
public sealed partial class VoyageDetailsPanel
{
    private readonly VoyageLogBoostControl boostControl = null!;
    private readonly SelectItemPanel itemPicker = null!;

    private void SetupBoosts(Voyage voyage)
    {
        var isOffered = voyage.IsVoyageEvent() && voyage.state == Voyage.State.started;
        boostControl.Object.SetActive(isOffered);
        if (isOffered) boostControl.Setup(voyage);
    }

    private async void UseBoost(Item item)
    {
        if (_voyage is not { } voyage) return;
        if (item.CanBeUsedForFastForward)
        {
            // The antimatter that the jump is expected to cost, never below zero. With 80 left and
            // an estimate of 55 the message says 25; without an estimate 1 is assumed to remain,
            // so it says 79.
            var loss = Math.Max(0, voyage.hp - (voyage.fastForwardBoost?.estimated_hp ?? 1));
            if (await ConfirmationPopupPanel.Build().TTitle("VoyageUseFastForwardBoostTitle").TMessage("VoyageUseFastForwardBoostMessage", item.flavor, loss).TDeed("VoyageUseFastForwardBoost").ShowAsync()) await FastForwardAsync(voyage, item);
        }
        else if (item.CanBeUsedToSkipEncounters && await ConfirmationPopupPanel.Build().TTitle("VoyageUseSkipEncountersBoostTitle").Message(item.flavor).TDeed("VoyageUseSkipEncountersBoost").ShowAsync())
        {
            ErrorPanel.TryHandleError(await VoyageMessages.UseSkipEncounterBoost(voyage.id, item.ArchetypeId).SendAsync(lockUI: true));
            if (_voyage == voyage) SetupBoosts(voyage);
        }
    }

    /// <summary>The story goes on from where it is then, also when the server refuses.</summary>
    private async Task FastForwardAsync(Voyage voyage, Item item)
    {
        // Stopped so that the log doesn't go on during the jump; GetNarrativeLog starts it again.
        VoyageService.Instance.StopLog();
        NetMsg.Response reply;
        using (UIMgr.Instance.MakeLockScope(boostControl, true)) reply = await VoyageMessages.FastForwardToEncounter(voyage.id, item.ArchetypeId);
        ErrorPanel.TryHandleError(reply);
        if (_voyage != voyage) return;
        _commands.Clear();
        await GetNarrativeLog();
    }
}
