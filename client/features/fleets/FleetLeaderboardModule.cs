/*
 * Shows how the player and his fleet ranked in one event at a time, and lets him page through the
 * events. Populate asks for event 0 and offers the open button only if there are events; Next and
 * Prev ask for the neighbours of the event on show. They all go through Ask, which sends the
 * request, keeps the index from the reply and fills the card. A subclass chooses through SquadId
 * whose squadron rank is requested, and draws its additions in ShowMore.
 */
using Leaderboard;

/// <summary>How the player, the squadron and the fleet have done in the latest events.</summary>
public sealed class FleetLeaderboardModule : FleetLeaderboardCard
{
    private SceneObject squadGroup = null!;
    private Text squadRankTxt = null!;

    protected override long SquadId => Account.Instance.InSquadron ? Account.Instance.GetSquadId : -1;

    protected override void ShowMore(FleetLeaderboardDisplay shown)
    {
        // A player without a squadron was asked about with -1, so he has no rank to show here.
        squadGroup.SetActive(Account.Instance.InSquadron);
        squadRankTxt.Value = LeaderboardEntry.RankText(shown.squadRank);
    }
}

/// <summary>What both rankings have in common: one event at a time, with its picture.</summary>
public abstract class FleetLeaderboardCard : Component
{
    private SceneObject card = null!;
    private Button openBtn = null!;
    private Text openRankTxt = null!;
    private Text eventNameTxt = null!;
    private WebSprite eventImage = null!;
    private Text memberRankTxt = null!;
    private Text fleetRankTxt = null!;
    private Button nextBtn = null!;
    private Button prevBtn = null!;

    /// <summary>
    /// The event on the card, 0 being the present one. It is set only from a reply, so after a
    /// failed request paging goes on from the same place.
    /// </summary>
    private int index;

    /// <summary>The one whose rank is wanted; -1 for none.</summary>
    protected abstract long SquadId { get; }

    /// <summary>Begins with the present event. While there has been none, there is nothing to open. Whoever is reading is left alone.</summary>
    public async void Populate()
    {
        if (card.ActiveSelf) return;
        // Hidden until the answer is in: a failed request (null) or a count of 0 returns below and
        // leaves it so.
        openBtn.Object.SetActive(false);
        if (await Ask(0, lockUI: false) is not { count: > 0 } shown) return;
        openBtn.Object.SetActive(true);
        // A rank below 1 is no rank and gives an empty text; 3 gives "#3".
        openRankTxt.Value = shown.fleetRank < 1 ? "" : $"#{shown.fleetRank}";
    }

    public void Close() => card.SetActive(false);

    protected abstract void ShowMore(FleetLeaderboardDisplay shown);

    private void Open() => card.SetActive(true);

    /// <summary>
    /// No bounds are checked here, because Ask disables the button that has no neighbour to go to.
    /// </summary>
    private void Next() => Ask(index + 1, lockUI: true).Forget();

    private void Prev() => Ask(index - 1, lockUI: true).Forget();

    /// <summary>
    /// Returns null once ErrorPanel has handled an error, and the card then keeps its former
    /// content.
    /// </summary>
    private async Task<FleetLeaderboardDisplay?> Ask(int wanted, bool lockUI)
    {
        var reply = await FleetMessages.Leaderboard(wanted, Account.Instance.GetFleetId, SquadId).SendAsync(lockUI);
        if (ErrorPanel.TryHandleError(reply)) return null;
        var shown = Ephemeral.DeserializeResponse<FleetLeaderboardDisplay>(reply);
        // The server's index counts, not the wanted one. Of 3 events, index 0 enables only next, 1
        // enables both, and 2 only prev.
        index = shown.index;
        (nextBtn.Interactable, prevBtn.Interactable) = (index < shown.count - 1, index > 0);
        eventNameTxt.Value = shown.name ?? "";
        eventImage.ImageRef = shown.image;
        memberRankTxt.Value = LeaderboardEntry.RankText(shown.memberRank);
        fleetRankTxt.Value = LeaderboardEntry.RankText(shown.fleetRank);
        if (shown.count > 0) ShowMore(shown);
        return shown;
    }

    public sealed class FleetLeaderboardDisplay : ISerializable
    {
        public string? name;
        public ImageRef? image;
        public int memberRank;
        public string? memberLBID;
        public int squadRank;
        public string? squadLBID;
        public int fleetRank;
        /// <summary>Where the platform has the ranking of all fleets.</summary>
        public string? fleetLBID;
        public int index;
        public int count;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("event_name", ref name);
            s.Serialize("image", ref image);
            s.Serialize("member_rank", ref memberRank);
            s.Serialize("member_lb_id", ref memberLBID);
            s.Serialize("squad_rank", ref squadRank);
            s.Serialize("squad_lb_id", ref squadLBID);
            s.Serialize("fleet_rank", ref fleetRank);
            s.Serialize("fleet_lb_id", ref fleetLBID);
            s.Serialize("index", ref index);
            s.Serialize("event_count", ref count);
        }
    }
}
