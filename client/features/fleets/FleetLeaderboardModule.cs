using Leaderboard;

/// <summary>How the player, the squadron and the fleet have done in the latest events.</summary>
public sealed class FleetLeaderboardModule : Component
{
    private SceneObject card = null!;
    private Button openBtn = null!;
    private Text openRankTxt = null!;
    private Text eventNameTxt = null!;
    private WebSprite eventImage = null!;
    private Text memberRankTxt = null!;
    private SceneObject squadGroup = null!;
    private Text squadRankTxt = null!;
    private Text fleetRankTxt = null!;
    private Button nextBtn = null!;
    private Button prevBtn = null!;

    private int index;

    private static Account Own => Account.Instance;

    /// <summary>Begins with the present event. While there has been none, there is nothing to open.</summary>
    public async void Populate()
    {
        Close();
        openBtn.Object.SetActive(false);
        if (await Ask(0, lockUI: false) is not { count: > 0 } shown) return;
        openBtn.Object.SetActive(true);
        openRankTxt.Value = shown.fleetRank < 1 ? "" : $"#{shown.fleetRank}";
    }

    public void Close() => card.SetActive(false);

    private void Open() => card.SetActive(true);

    private void Next() => Ask(index + 1, lockUI: true).Forget();

    private void Prev() => Ask(index - 1, lockUI: true).Forget();

    private async Task<FleetLeaderboardDisplay?> Ask(int wanted, bool lockUI)
    {
        var reply = await FleetMessages.Leaderboard(wanted, Own.GetFleetId, Own.GetSquadId).SendAsync(lockUI);
        if (ErrorPanel.TryHandleError(reply)) return null;
        var shown = Ephemeral.DeserializeResponse<FleetLeaderboardDisplay>(reply);
        index = shown.index;
        (nextBtn.Interactable, prevBtn.Interactable) = (index < shown.count - 1, index > 0);
        eventNameTxt.Value = shown.name ?? "";
        eventImage.ImageRef = shown.image;
        memberRankTxt.Value = LeaderboardEntry.RankText(shown.memberRank);
        squadGroup.SetActive(Own.InSquadron);
        squadRankTxt.Value = LeaderboardEntry.RankText(shown.squadRank);
        fleetRankTxt.Value = LeaderboardEntry.RankText(shown.fleetRank);
        return shown;
    }

    public sealed class FleetLeaderboardDisplay : ISerializable
    {
        public string? name;
        public int memberRank;
        public int squadRank;
        public int fleetRank;
        public int index;
        public ImageRef? image;
        public int count;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("event_name", ref name);
            s.Serialize("member_rank", ref memberRank);
            s.Serialize("squad_rank", ref squadRank);
            s.Serialize("fleet_rank", ref fleetRank);
            s.Serialize("index", ref index);
            s.Serialize("image", ref image);
            s.Serialize("event_count", ref count);
        }
    }
}
