/*
 * Fetches a member's public profile and opens the inspector with flags for what the player may do.
 * Open waits for the profile under a UI lock, stops if none comes, and then derives the flags from
 * the player's rank as it is after the wait.
 */
using Fleet;

/// <summary>The profile of somebody in the player's fleet, with what the player's rank allows.</summary>
public static class FleetMemberProfile
{
    private static Account Own => Account.Instance;

    public static async void Open(FleetMember member)
    {
        PlayerPublic? player;
        using (UIMgr.Instance.MakeLockScope(member, true)) player = await LoginMessages.PlayerInspectAsync(member.playerId, ErrorPanel.DoStandardErrorUnlockUI);
        if (player is null) return;
        var (isOther, leads) = (member.kelmid != Own.kelmid, Own.IsFleetLeader);
        // A leader may dismiss all but a leader, an officer plain members only: an officer who
        // looks at another officer gets fleetKick false.
        PlayerInspectorPanel.OpenWithFleetOptions(player, member,
            squadKick: isOther && Own.IsSquadLeader && member.squadId == Own.GetSquadId,
            fleetKick: isOther && (leads ? !member.IsFleetLeader : Own.IsFleetOfficer && !member.IsFleetLeaderOrOfficer),
            promote: isOther && leads && !member.IsFleetLeaderOrOfficer,
            demote: isOther && leads && member.IsFleetLeaderOrOfficer,
            promoteLeader: leads,
            isSquadLeader: member.IsInSquad && member.IsSquadLeader);
    }
}
