using ServerState.Voyage;

/// <remarks>The quay: whoever was aboard, and a crate for each kind of thing they have brought.</remarks>
public sealed partial class VoyageSummaryPanel
{
    private const double OpenTime = 0.7, FloodTime = 0.4, StepTime = 0.4, StepInterval = 0.12, CrateInterval = 0.1, CrateTime = 0.3, UnloadTime = 0.45;
    private const float Lit = 0.75f, Dim = 0.3f, FallFrom = 220, CrateWidth = 250, QuayWidth = 1290;

    private readonly CanvasGroup closedHatch = null!;
    private readonly GlowSpot inside = null!;
    // The last one stands in front.
    private readonly List<WebSprite> figures = [];
    private readonly SceneObject crateRoot = null!;
    private readonly ScrollView quay = null!;

    /// <summary>The hatch is closed, and nobody is seen yet.</summary>
    private void StageQuay(Voyage voyage)
    {
        ClearQuay();
        closedHatch.Alpha = 1;
        inside.Alpha = 0;
        var crew = voyage.crewSlots.Select(slot => slot.crew).OfType<OwnedCrew>().ToList();
        for (var i = 0; i < figures.Count; i++) figures[^(i + 1)].ImageRef = crew.ElementAtOrDefault(i)?.full_body;
    }

    private void OpenHatch(List<Reward> loot)
    {
        closedHatch.TweenAlpha(0, OpenTime);
        inside.Color = Color.Parse(VoyageSuccessful ? "#FFF2CC" : "#FF7A4A").WithAlpha(0);
        inside.TweenAlpha(VoyageSuccessful ? Lit : Dim, FloodTime).Delay(OpenTime / 2);
        foreach (var (i, figure) in figures.Index())
        {
            if (figure.ImageRef is null) continue;
            figure.Object.SetActive(true);
            // They come forward out of the light, the leader last.
            figure.Alpha = 0;
            figure.TweenAlpha(1, StepTime).Delay(OpenTime / 2 + i * StepInterval);
        }
        var shown = Reward.FlattenAndSort(loot, out var totals);
        // More than there is room for scroll.
        quay.Rect.Width = Math.Min(QuayWidth, shown.Length * CrateWidth);
        foreach (var (i, reward) in shown.Index())
        {
            var crate = Templates.Create<JettyPrize>("VoyageCrate", crateRoot);
            crate.Set(reward, totals[reward]);
            crate.Rise(-FallFrom, OpenTime + StepTime + i * CrateInterval, CrateTime);
        }
    }

    /// <summary>What is in the crates flies to the captain.</summary>
    private async Task Unload()
    {
        foreach (var crate in crateRoot.GetAllInChildren<JettyPrize>()) crate.FlyOff(0, UnloadTime);
        await Loop.Delay(UnloadTime);
    }

    private void ClearQuay()
    {
        crateRoot.ClearChildren();
        foreach (var figure in figures)
        {
            Tweens.Kill(figure);
            figure.Object.SetActive(false);
        }
    }
}
