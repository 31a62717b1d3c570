/// <summary>A bench with the name of its squadron.</summary>
public sealed class SquadBenchPrefab : Component
{
    private readonly List<MemberActivityPrefab> seats = [];
    private Box ownMark = null!;
    private SceneObject head = null!;
    private Text nameTxt = null!;
    private Text scoreTxt = null!;
    private Button manageBtn = null!;

    public void Set(SquadBench bench)
    {
        // A squadron's further benches have no head, so the squadron is then taken from the first
        // seat; it is null if the bench is empty.
        var squad = (bench.Head ?? bench.Seats.FirstOrDefault())?.squad;
        head.SetActive(bench.Head is not null);
        // The group of those without a squadron counts as the player's own, too, when he is in it.
        // The test of the id keeps the mark to real squadrons.
        ownMark.Object.SetActive(bench.Head is not null && squad is { mySquad: true, squadDetails.fleetID: > 0 });
        if (bench.Head is { } row)
        {
            nameTxt.SetPlain(squad!.squadDetails.fleetName);
            nameTxt.Color = Theme.Color(squad.mySquad ? "accent" : "text");
            // With a target even 0 is written, as "0/5"; without one a score of 0 leaves the text
            // blank.
            scoreTxt.Value = row.scoreTarget is { } target ? $"{row.score}/{target}" : row.score == 0 ? "" : FormatUtil.FormatAmount(row.score);
            manageBtn.Object.SetActive(squad.mySquad && squad.squadDetails.fleetID != 0);
        }
        foreach (var (place, seat) in seats.Index())
        {
            // Seats beyond the bench's lines are hidden and keep their old data: with three lines,
            // the fourth seat and those after it go.
            seat.Object.SetActive(place < bench.Seats.Count);
            if (place < bench.Seats.Count) seat.SetData(bench.Seats[place]);
        }
    }

    private void Manage() => UIMgr.Instance.FindPanel<FleetHubPanel>()!.squadronSettingsPopup.Show();
}
