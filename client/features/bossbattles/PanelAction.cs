namespace Game.FleetBossBattles.UI;

/// <summary>What all screens about the fleet's bosses have in common.</summary>
public static class PanelAction
{
    /// <summary>A battle in its midst, for samples.</summary>
    /// <param name="hasOwnLink">Whether the player has a place in its chain, if there is such a battle.</param>
    internal static FleetBossBattle Sample(bool hasOwnLink = true) => FleetBossBattlesRoot.Get().Battles.Where(static battle => battle is { CanAttack: true, Combo: not null })
        .MaxBy(battle => (!battle.Combo!.ReachedRestartLimit, battle.Combo.CanUnlock != hasOwnLink, battle.Combo.RestartNumber))!;

    /// <summary>Closes the screen when the player no longer belongs to a fleet, and tells him so.</summary>
    public static void CloseOnFleetExit(UIPanel panel)
    {
        var loaded = Account.Instance.fleetInfo.OnFleetLoaded;
        loaded.Add(Check);
        panel.OnExited.Add(Forget);

        void Check()
        {
            if (Account.Instance.InFleet) return;
            Forget();
            panel.Close();
            UIMgr.Instance.WhenAnswered(static () => ConfirmationPopupPanel.Build().TMessage("FleetKickedMessage").ConfirmText(LanguageManager.Get("Okay")).UseBigConfirm(true).Show());
        }

        void Forget()
        {
            loaded.Remove(Check);
            panel.OnExited.Remove(Forget);
        }
    }
}
