/*
 * Fills a fleet's notice on the board and passes a click on its button to whoever supplied the
 * callback. Set derives two facts, whether the player's level suffices and whether the fleet is
 * full, and lets them govern the paper, the texts and the button together. Tilt and pin come from
 * the fleet's id, so a notice looks the same each time it is shown.
 */
using Fleet;

/// <summary>A fleet's notice on the board: what it calls itself, who leads it, how it does, and how one gets in.</summary>
public sealed class FleetHubListBoxPrefab : Component
{
    /// <summary>
    /// Size of one step of the tilt; seven steps from -3 to 3 give angles from -1.2 to 1.2.
    /// </summary>
    private const float Tilt = 0.4f;

    private static readonly Color _paper = Color.White, _faded = Color.Parse("#C9BDB4");
    private static readonly Color _join = Color.Parse("#B8551F"), _apply = Color.Parse("#2F6AA8");
    private static readonly Color[] _pins = [.. new[] { "#E0604F", "#4F8FA0", "#F2C45A", "#6FAE88" }.Select(pin => Color.Parse(pin))];

    private SceneObject sheet = null!;
    private WebSprite paper = null!;
    private Box pin = null!;
    private WebSprite insignia = null!;
    private Text nameTxt = null!;
    private Text memberCountTxt = null!;
    private Image eventRankIcon = null!;
    private Text eventRankTxt = null!;
    private Text pitchTxt = null!;
    private CrewAvatarDisplay leaderAvatar = null!;
    private Text leaderLevelTxt = null!;
    private Text starbaseLevelTxt = null!;
    private Text minLevelTxt = null!;
    private Button joinBtn = null!;
    private SceneObject askedStamp = null!;

    private FleetDetails _fleet = null!;
    private Action<FleetDetails> _whenJoining = null!;

    public void Set(FleetDetails fleet, Action<FleetDetails> join)
    {
        (_fleet, _whenJoining) = (fleet, join);
        // An invitation lifts the demand for a level.
        var isHighEnough = Character.Get.level >= fleet.minLevel || fleet.IsInvitation;
        var isFull = fleet.size >= fleet.maxSize;
        // Id 10 leaves 3 and hangs straight; id 13 leaves 6, three steps over the middle, and gets
        // 1.2.
        sheet.Transform.LocalAngles = new(0, 0, (fleet.fleetID % 7 - 3) * Tilt);
        // The remainder is the index, so id 10 takes the third of four pins. It relies on ids not
        // being negative.
        pin.Color = _pins[fleet.fleetID % _pins.Length];
        paper.Color = isHighEnough && !isFull ? _paper : _faded;
        insignia.ImageRef = fleet.GetIconRef();
        nameTxt.SetPlain(fleet.fleetName.ToUpperInvariant());
        memberCountTxt.Value = $"{fleet.size}/{fleet.maxSize}";
        // What it has reached in the present event; as long as that is nothing, nobody has to read it.
        eventRankIcon.Object.SetActive(fleet.eventRank > 0);
        eventRankTxt.Value = fleet.eventRank > 0 ? $"#{fleet.eventRank}" : "";
        pitchTxt.SetPlain(fleet.desc);
        if (fleet.leader is not null) leaderAvatar.SetFromPlayerDisplayInfo(fleet.leader);
        // Without a leader's record the level reads as 0.
        leaderLevelTxt.SetTextLocalized("FleetLevelShort", fleet.leader?.level ?? 0);
        starbaseLevelTxt.SetTextLocalized("FleetLevelShort", fleet.starbaseLevel);
        minLevelTxt.SetTextLocalized(fleet.minLevel == 0 ? "FleetAnyLevel" : "FleetFromLevel", fleet.minLevel);
        minLevelTxt.Color = Color.Parse(isHighEnough ? "#6B5348" : "#A8302A");
        askedStamp.SetActive(fleet.isAsked);
        // Stamp and button exclude each other, so nobody can ask twice from the same notice.
        joinBtn.Object.SetActive(!fleet.isAsked);
        joinBtn.Interactable = isHighEnough && !isFull;
        // Being full goes before the way of joining in the text, while the colour below follows
        // the way of joining even then.
        joinBtn.SetKey(isFull ? "FleetFull" : fleet.AsksFirst ? "FleetApply" : "FleetJoin");
        joinBtn.Normal = joinBtn.Selected = fleet.AsksFirst ? _apply : _join;
    }

    /// <summary>
    /// Sends nothing itself; what joining means is up to the callback given to Set, which must have
    /// run before.
    /// </summary>
    private void JoinFleet() => _whenJoining(_fleet);
}
