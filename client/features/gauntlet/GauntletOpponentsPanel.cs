/// <summary>
/// Those who could be met next, in a line before a measure: the taller, the stronger, and the higher the pile of chips, the more a win is
/// worth. A rail shows how tall the captain's best is.
/// </summary>
public sealed class GauntletOpponentsPanel : UIPanel
{
    private const double TimeBetween = 0.1;
    private const double RailTime = 0.25;
    private const double CurtainFalls = 0.25, CurtainRises = 0.3;
    private const float CurtainAway = 1900;

    // Whoever is as strong as one's best wins every second time, and a loss costs more than a win brings.
    private const float Beatable = 0.9f;

    private readonly List<GauntletOpponentPrefab> opponentList = [];
    private readonly SkillDisplay primarySkill = null!;
    private readonly SkillDisplay secondarySkill = null!;
    private readonly Text myRank = null!;
    private readonly BuyButton btnRefresh = null!;
    private readonly SceneObject rail = null!;
    private readonly SceneObject plate = null!;
    private readonly Text plateTxt = null!;
    private readonly SceneObject curtain = null!;

    private GauntletOpponent[]? _shown;
    private GauntletOpponentPrefab? _advised;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    private static Gauntlet? Own => Character.Get.ActiveGauntlet;

    /// <summary>Shows those who are there now, one after the other.</summary>
    public void Draw()
    {
        if (Own is not { contestData: { } contest } gauntlet) return;
        primarySkill.Set(contest.primarySkill);
        secondarySkill.Set(contest.secondarySkill);
        myRank.Value = FormatUtil.FormatAmount(gauntlet.rank);
        btnRefresh.SetKey("GauntletRefresh", gauntlet.refreshCost);

        _shown = gauntlet.opponents;
        var best = contest.BestStrength;
        opponentList.FillFixedComponents(gauntlet.opponents, (tile, opponent) => tile.SetData(opponent, contest, best));
        foreach (var (i, tile) in opponentList.Index()) tile.Appear(i * TimeBetween);
        var shown = opponentList.Where(static tile => tile.Object.ActiveSelf).ToList();
        // The best-paid one who can well be beaten, or else the weakest. Where nobody can fight, none is worth a try.
        _advised = best > 0 ? shown.Where(static tile => tile.Share <= Beatable).MaxBy(static tile => tile.Value) ?? shown.MinBy(static tile => tile.Share) : null;
        ShowMain(_advised);

        rail.SetActive(best > 0);
        plateTxt.Key = best > 0 ? "GauntletYourBest" : "GauntletNobodyFit";
        foreach (var part in new[] { rail, plate })
        {
            var place = part.Rect.AnchoredPosition;
            part.Rect.AnchoredPosition = new(2600, place.Y);
            part.Rect.TweenAnchoredX(part == rail ? 0 : -20, RailTime).Delay(shown.Count * TimeBetween).Ease(Ease.OutCubic);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnRefresh.OnClick.Add(Refresh);
        foreach (var tile in opponentList) tile.OnPointed.Add(isThere => ShowMain(isThere ? tile : _advised));
    }

    protected override void OnEnter()
    {
        base.OnEnter();
        curtain.SetActive(false);
        GauntletMusic.Play("back_room", this);
        DrawAsync().Forget();
        Follow(CheckTime, Seconds.Passed);
    }

    private async Task DrawAsync()
    {
        foreach (var tile in opponentList) tile.Object.SetActive(false);
        await GauntletMessages.PrepareCrewAsync();
        DrawAgain();
    }

    protected override void OnExit()
    {
        GauntletMusic.Stop(this);
        base.OnExit();
    }

    /// <summary>The one card with an amber button.</summary>
    private void ShowMain(GauntletOpponentPrefab? main)
    {
        foreach (var tile in opponentList) tile.SetMain(tile == main);
    }

    private void Refresh()
    {
        if (Own?.refreshCost is { } cost) PurchasePopupPanel.Build().Cost(cost).TitleKey("InsufficientPremiumEarnable").OnCompletion(() => RefreshAsync().Forget()).Show();
    }

    /// <summary>The curtain hides the change. Refused, it rises on the old ones.</summary>
    private async Task RefreshAsync()
    {
        if (Own is not { } gauntlet) return;
        using (UIMgr.Instance.MakeLockScope(this, true))
        {
            curtain.SetActive(true);
            curtain.Rect.AnchoredPosition = new(0, CurtainAway);
            await curtain.Rect.TweenAnchoredY(0, CurtainFalls).Ease(Ease.InCubic);
            var reply = await GauntletMessages.RefreshOpponentPoolAndReviveCrew(gauntlet.gauntletId, pay: true).SendWithCrewAsync(lockUI: false);
            if (!isEntered) return;
            if (!ErrorPanel.TryHandleError(reply)) Draw();
        }
        RaiseCurtain();
    }

    private void RaiseCurtain() => curtain.Rect.TweenAnchoredY(CurtainAway, CurtainRises).Ease(Ease.OutCubic).OnComplete(() => curtain.SetActive(false));

    /// <summary>With the next rest other skills count, and others stand here.</summary>
    private void CheckTime()
    {
        if (Own is not { state: GauntletState.STARTED, secondsToEnd.IsComplete: false } gauntlet) GoWhenAnswered(BackToGauntlet);
        else if (gauntlet.secondsToCrewRefresh.IsComplete) gauntlet.timerReset(DrawAgain, lockUI: false);
        else if (_shown is not null && !_shown.Select(Who).SequenceEqual(gauntlet.opponents?.Select(Who) ?? [])) Draw();

        static int Who(GauntletOpponent opponent) => opponent.playerId;
    }

    private void DrawAgain()
    {
        if (isEntered) Draw();
    }

    private void BackToGauntlet() => UIMgr.Instance.GotoPanel<GauntletPanel>();
}
