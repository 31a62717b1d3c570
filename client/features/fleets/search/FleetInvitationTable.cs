using Fleet;

/// <summary>The table at which somebody has kept a chair for the captain: one fleet after the other that has invited him.</summary>
public sealed class FleetInvitationTable : Component
{
    // Whose arm has been drawn.
    private static readonly string[] _waving = ["torvald_renn", "yara_pindle", "wren_halloran", "edric_stowe", "saffi_underhill"];

    private static readonly ImageRef _pubHost = new("crew_full_body/torvald_renn");

    private WebSprite host = null!;
    private WebSprite arm = null!;
    private SceneObject invitation = null!;
    private SceneObject nobody = null!;
    private WebSprite insignia = null!;
    private Text nameTxt = null!;
    private Text pitchTxt = null!;
    private Text hostTxt = null!;
    private Text memberCountTxt = null!;
    private Text starbaseLevelTxt = null!;
    private Button nextBtn = null!;

    private List<FleetDetails> _fleets = [];
    private Action<FleetDetails>? _whenJoining;
    private int _at;

    /// <summary>Nobody is there before it is known who has asked.</summary>
    public void Wait()
    {
        _fleets = [];
        ShowHost(null);
        invitation.SetActive(false);
        nobody.SetActive(false);
    }

    public void Set(List<FleetDetails> fleets, Action<FleetDetails> whenJoining)
    {
        (_fleets, _whenJoining, _at) = (fleets, whenJoining, 0);
        invitation.SetActive(fleets.Count > 0);
        nobody.SetActive(fleets.Count == 0);
        if (fleets.Count > 0) Show();
        // As long as nobody else has asked, the host of the pub tells what a fleet is good for.
        else ShowHost(_pubHost);
    }

    private async void Show()
    {
        var fleet = _fleets[_at];
        insignia.ImageRef = fleet.GetIconRef();
        nameTxt.SetPlain(fleet.fleetName.ToUpperInvariant());
        pitchTxt.SetPlain(fleet.desc);
        hostTxt.SetTextLocalized("FleetInvitesYou", fleet.leader?.displayName);
        memberCountTxt.Value = $"{fleet.size}/{fleet.maxSize}";
        starbaseLevelTxt.SetTextLocalized("FleetLevelShort", fleet.starbaseLevel);
        nextBtn.Object.SetActive(_fleets.Count > 1);
        ShowHost(null);
        // Only the profile has the whole figure. Without it the table is empty, and the words are still there.
        if (fleet.leader is { } leader && await LoginMessages.PlayerInspectAsync(leader.playerId, _ => { }) is { } player && _fleets.ElementAtOrDefault(_at) == fleet)
            ShowHost(player.character.crewAvatar?.fullBody);
    }

    private void ShowHost(ImageRef? figure)
    {
        host.ImageRef = figure;
        var name = Path.GetFileName(figure?.file);
        arm.ImageRef = _waving.Contains(name) ? new($"rooms/pub_arm_{name}") : null;
    }

    private void Next()
    {
        _at = (_at + 1) % _fleets.Count;
        Show();
    }

    private void SitDown() => _whenJoining?.Invoke(_fleets[_at]);
}
