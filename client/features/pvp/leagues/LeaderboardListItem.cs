using ShipBattle;

/// <summary>A captain in the ranking of a league. A press on the ship shows with what they defend their rank.</summary>
public sealed class LeaderboardListItem : Component
{
    private readonly Button inspectBtn = null!;

    private Pvp.LeaderboardEntry? _entry;
    private int _divisionId;

    public void Set(Pvp.LeaderboardEntry entry, int divisionId)
    {
        (_entry, _divisionId) = (entry, divisionId);
        var isOwn = entry.id == Character.Get.id;
        Get<RankingRow>()!.Set(new(entry.rank, entry) { IsOwn = isOwn });
        inspectBtn.Object.SetActive(!isOwn);
    }

    private async void InspectDefender()
    {
        if (_entry is not { } entry) return;
        var reply = await PvpMessages.InspectDefender(_divisionId, entry.id).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        var defender = new OpponentInfo();
        reply.DeserializeInto("defender", defender);
        ItemInfoPopup.ShowOpponent(defender, showActions: true);
    }
}
