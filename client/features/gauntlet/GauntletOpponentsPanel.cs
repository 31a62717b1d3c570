/// <summary>
/// Those who could be met next, in a line before a measure: the taller, the stronger, and the higher the pile of chips, the more a win is
/// worth. A rail shows how tall the captain's best is.
/// </summary>
public sealed class GauntletOpponentsPanel : UIPanel
{
    private const double TimeBetween = 0.1;
    private const double RailTime = 0.25;
    private const double CurtainFalls = 0.25, CurtainRises = 0.3;

    private readonly List<GauntletOpponentPrefab> opponentList = [];
    private readonly SkillDisplay primarySkill = null!;
    private readonly SkillDisplay secondarySkill = null!;
    private readonly Text myRank = null!;
    private readonly BuyButton btnRefresh = null!;
    private readonly SceneObject rail = null!;
    private readonly Text railTxt = null!;
    private readonly SceneObject curtain = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    private static Gauntlet? Active => Character.Get.ActiveGauntlet;

    /// <summary>Shows those who are there now, one after the other.</summary>
    public void Draw()
    {
        foreach (var tile in opponentList) tile.Object.SetActive(false);
        if (Active is not { contestData: { } contest } gauntlet) return;
        primarySkill.Set(contest.primarySkill);
        secondarySkill.Set(contest.secondarySkill);
        myRank.Value = FormatUtil.FormatAmount(gauntlet.rank);
        btnRefresh.Set(LanguageManager.Get("GauntletRefresh"), gauntlet.refreshCost);

        var opponents = gauntlet.opponents ?? [];
        var best = contest.BestStrength;
        var strengths = opponents.Select(contest.StrengthOf).DefaultIfEmpty(1).ToList();
        foreach (var (tile, opponent) in opponentList.Zip(opponents)) tile.SetData(opponent, contest, GauntletHeights.Of(contest.StrengthOf(opponent), best, strengths));
        ShowMain(opponentList.Zip(opponents).Where(pair => contest.StrengthOf(pair.Second) <= best).MaxBy(static pair => pair.Second.value).First
            ?? opponentList.Zip(opponents).MinBy(pair => contest.StrengthOf(pair.Second)).First);
        railTxt.Key = best > 0 ? "GauntletYourBest" : "GauntletNobodyFit";
        StartRoutine(Reveal(opponents.Length));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnRefresh.OnClick.Add(Refresh);
        foreach (var tile in opponentList) tile.OnPointed.Add(() => ShowMain(tile));
    }

    protected override void OnEnter()
    {
        base.OnEnter();
        curtain.SetActive(false);
        GauntletMusic.Play("back_room", this);
        Draw();
        Follow(CheckTime, Seconds.Passed);
    }

    protected override void OnExit()
    {
        StopRoutines();
        GauntletMusic.Stop(this);
        base.OnExit();
    }

    /// <summary>The one card with an amber button.</summary>
    private void ShowMain(GauntletOpponentPrefab? main)
    {
        foreach (var tile in opponentList) tile.IsMain = tile == main;
    }

    private System.Collections.IEnumerator Reveal(int count)
    {
        rail.SetActive(false);
        for (var i = 0; i < Math.Min(count, opponentList.Count); i++)
        {
            opponentList[i].Appear();
            yield return new WaitForSeconds((float)TimeBetween);
        }
        rail.SetActive(true);
        rail.Rect.AnchoredPosition = new(2400, rail.Rect.AnchoredPosition.Y);
        rail.Rect.TweenAnchoredX(0, RailTime).Ease(Ease.OutCubic);
    }

    private void Refresh()
    {
        if (Active?.refreshCost is { } cost) PurchasePopupPanel.Build().Cost(cost).TitleKey("InsufficientPremiumEarnable").OnCompletion(() => RefreshAsync().Forget()).Show();
    }

    /// <summary>The curtain hides the change. Refused, it rises on the old ones.</summary>
    private async Task RefreshAsync()
    {
        if (Active is not { } gauntlet) return;
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        curtain.SetActive(true);
        curtain.Rect.AnchoredPosition = new(0, 1800);
        curtain.Rect.TweenAnchoredY(0, CurtainFalls).Ease(Ease.InCubic);
        var reply = await GauntletMessages.RefreshOpponentPoolAndReviveCrew(gauntlet.gauntletId, pay: true).SendWithCrewAsync(lockUI: false);
        await Loop.Delay(CurtainFalls);
        if (!isEntered) return;
        if (!ErrorPanel.TryHandleError(reply)) Draw();
        curtain.Rect.TweenAnchoredY(1800, CurtainRises).Ease(Ease.OutCubic).OnComplete(() => curtain.SetActive(false));
    }

    /// <summary>With the next rest other skills count, and others stand here.</summary>
    private void CheckTime()
    {
        if (Active is not { } gauntlet) return;
        if (gauntlet.state != GauntletState.STARTED || gauntlet.secondsToEnd.IsComplete) BackToGauntlet();
        else if (gauntlet.secondsToCrewRefresh.IsComplete) gauntlet.timerReset(() => { if (isEntered) Draw(); }, lockUI: false);
    }

    private static void BackToGauntlet() => UIMgr.Instance.GotoPanel<GauntletPanel>();
}
