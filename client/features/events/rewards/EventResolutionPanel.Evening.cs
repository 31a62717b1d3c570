/*
 * Plays the entrance and the exit of the result screen and lays out its prizes. OnEnter starts
 * StageEvening, which clears the dusk, lights the lanterns and drops the rosettes, while
 * ShowResult calls LayTable when the list of rewards has changed. Both the table and the popups of
 * Reveal work from _rewards. Before the panel returns, End waits for ClearAway; OnExit then
 * empties the table.
 */
using System.Collections;

/// <remarks>The evening itself: the lanterns light up, the ranks drop in, and the prizes are set on the table.</remarks>
public sealed partial class EventResolutionPanel
{
    private const double LanternInterval = 0.09, LanternTime = 0.35, DuskTime = 0.9;
    private const double DropTime = 0.35, DropInterval = 0.12;
    private const double PrizeInterval = 0.06, PrizeTime = 0.2, FlightTime = 0.25;
    private const float DropHeight = 520, PrizeRise = 40, Lit = 0.8f;
    private const float PrizeWidth = 222;

    private readonly Box dusk = null!;
    private readonly List<GlowSpot> lanterns = [];
    private readonly SceneObject rankRoot = null!;
    private readonly ScrollView tableView = null!;
    private readonly SceneObject prizeRoot = null!;
    private readonly SceneObject emptyNote = null!;

    private void StageEvening()
    {
        dusk.Alpha = 1;
        Tweens.Kill(dusk);
        Tween.To(dusk, static shade => shade.Alpha, static (shade, alpha) => shade.Alpha = alpha, 0f, DuskTime);
        foreach (var (i, lantern) in lanterns.Index())
        {
            // Two at a time, from the far end of the jetty.
            lantern.Alpha = 0;
            // Whole-number division makes the pairs: lanterns 0 and 1 start at once, 2 and 3 after
            // 0.09 s, 4 and 5 after 0.18 s.
            Tween.To(lantern, static light => light.Alpha, static (light, alpha) => light.Alpha = alpha, Lit, LanternTime).Delay(i / 2 * LanternInterval);
        }
        foreach (var (i, rosette) in new[] { rankRoot, squadRoot, winnerContainer }.Index()) Drop(rosette, LanternTime + i * DropInterval);
        StartRoutine(EventRewardsPanel.Reveal(_rewards));
    }

    private static void Drop(SceneObject rosette, double delay)
    {
        // A drop still under way is brought to its end first; otherwise its halfway height would
        // be read as the resting place.
        Tweens.Complete(rosette.Rect);
        var place = rosette.Rect.AnchoredPosition;
        rosette.Rect.AnchoredPosition = place + new Vector2(0, DropHeight);
        rosette.Rect.TweenAnchoredPosition(place, DropTime).Delay(delay).Ease(Ease.OutBack);
    }

    private void LayTable()
    {
        prizeRoot.ClearChildren();
        var shown = Reward.FlattenAndSort(_rewards, out var totals);
        emptyNote.SetActive(shown.Length == 0);
        // Ten prizes take 2220; a few leave the width at that of the view.
        prizeRoot.Rect.Width = Math.Max(tableView.Rect.Width, shown.Length * PrizeWidth);
        foreach (var (i, reward) in InOrder(shown).Index())
        {
            var prize = Templates.Create<JettyPrize>(IsFramed(reward) ? "JettyPortrait" : "JettyThing", prizeRoot);
            prize.Set(reward, totals[reward]);
            prize.Rise(PrizeRise, DropTime + i * PrizeInterval, PrizeTime);
        }
    }

    /// <summary>The prizes fly off, and the lanterns go out from the near end.</summary>
    private IEnumerator ClearAway()
    {
        var prizes = prizeRoot.Children.Select(static prize => prize.Get<JettyPrize>()!).ToList();
        foreach (var (i, prize) in prizes.Index()) prize.FlyOff(i * PrizeInterval, FlightTime);
        foreach (var (i, lantern) in lanterns.Index())
            Tween.To(lantern, static light => light.Alpha, static (light, alpha) => light.Alpha = alpha, 0f, LanternTime).Delay((lanterns.Count - 1 - i) / 2 * PrizeInterval);
        // The last prize starts one interval earlier than this sum allows for: ten are gone after
        // 0.79 s, and the wait ends at 0.85 s.
        yield return Wait.Seconds(prizes.Count * PrizeInterval + FlightTime);
    }

    private void ClearTable()
    {
        prizeRoot.ClearChildren();
        // Compared with an empty list, the prizes of the next opening count as new in ShowResult
        // and are laid out.
        _rewards = [];
    }

    private static bool IsFramed(Reward reward) => reward.type is Reward.Type.crew or Reward.Type.ship;

    /// <summary>Whoever comes aboard stands in the middle.</summary>
    private static IEnumerable<Reward> InOrder(IReadOnlyList<Reward> rewards)
    {
        // Five things and two framed rewards give two things, the two frames, then three things.
        var things = rewards.Where(static reward => !IsFramed(reward)).ToList();
        return [.. things.Take(things.Count / 2), .. rewards.Where(IsFramed), .. things.Skip(things.Count / 2)];
    }
}
