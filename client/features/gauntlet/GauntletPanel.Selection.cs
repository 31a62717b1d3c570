using Game.PinnedCrew;

/// <remarks>The five names on the slate, and who could be there.</remarks>
public sealed partial class GauntletPanel
{
    private const double ArmTime = 0.35;

    private static readonly string[] _missing = ["GauntletFirst", "GauntletSecond", "GauntletThird", "GauntletFourth", "GauntletFifth"];

    private readonly List<GauntletCrewPrefab> gauntletCrew = [];
    private readonly GauntletSkillCount gSC = null!;
    private readonly SelectCrewPanel selectCrewPanel = null!;
    private readonly SceneObject selectState = null!;
    private readonly SceneObject joinMomentState = null!;
    private readonly SceneObject crowd = null!;
    private readonly SceneObject arm = null!;
    private readonly SkillDisplay featuredSkill = null!;
    private readonly Text featuredTraits = null!;
    private readonly Button btnEnterGauntlet = null!;
    private readonly List<WebSprite> joinedCrew = [];

    private int lastClickedSlot;

    public bool IsFull => gauntletCrew.TrueForAll(static slot => slot.Crew is not null);

    public int[] GetCrewIds() => [.. gauntletCrew.Select(static slot => slot.Crew?.id ?? 0)];

    public bool ValidateCrew(Crew crew) => !gauntletCrew.Exists(slot => slot.Crew?.id == crew.id);

    public ISnapshot CreateSnapshot() => new GauntletPanelSnapshot(Active?.gauntletId ?? -1, [.. gauntletCrew.Select(static slot => slot.Crew)]);

    /// <summary>Writes the same five down again, unless they were meant for another gauntlet.</summary>
    public void RestoreSnapshot(ISnapshot snapshot)
    {
        if (snapshot is not GauntletPanelSnapshot kept || kept.GauntletId != (Active?.gauntletId ?? -1) || Active is not { state: GauntletState.NONE }) return;
        foreach (var (slot, crew) in gauntletCrew.Zip(kept.Crews)) slot.SetCrew(crew, Active.contestData);
        ShowSelectState();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (i, slot) in gauntletCrew.Index()) slot.OnClick.Add(() => ShowSelectionPanel(i));
    }

    private void ResetSelectedCrew()
    {
        foreach (var slot in gauntletCrew) slot.SetCrew(null, null);
    }

    /// <summary>Begins with the first place that is free.</summary>
    private void ShowSelectState()
    {
        var contest = Active!.contestData!;
        ShowFace(Face.Select);
        featuredSkill.Set(contest.featuredSkill);
        featuredTraits.Value = string.Join(",  ", contest.traits.Select(ConfigFromServer.Instance.NameForTrait));
        ShowFive();
        if (!IsFull) ShowSelectionPanel(FreeSlot);
    }

    private int FreeSlot => gauntletCrew.FindIndex(static slot => slot.Crew is null);

    /// <summary>Opens the picker for a place.</summary>
    private void ShowSelectionPanel(int slot)
    {
        lastClickedSlot = slot;
        foreach (var (i, each) in gauntletCrew.Index()) each.IsBeingFilled = i == slot;
        selectCrewPanel.Build().CurrentCrew(null).CurrentCrewIsSelected().AddCrewFilter(ValidateCrew)
            .SetCrewSkillEvaluator(SelectCrewPanel.Builder.EvaluateSkillMaxProficiency).SetDefaultCrewSorter(Crew.CompareByMaxRangeSum)
            .SetFeaturePinProvider(new StandardPinProvider(Feature.Gauntlet)).UsePinMode().ShowCloseButton()
            .CardDecorator(DecorateCard).OnSelected(SelectCrew).OnClose(EndChoice).Show();
        ShowFive();
    }

    private void DecorateCard(CrewCard card)
    {
        if (Active?.contestData is { } contest && card.crew is { } crew) card.Get<GauntletCrewPrefab>()?.ShowChances(crew, contest);
    }

    /// <summary>Writes somebody down, and goes on to the next place that is free.</summary>
    private void SelectCrew(Crew? crew)
    {
        if (crew is null || Active?.contestData is not { } contest) return;
        gauntletCrew[lastClickedSlot].SetCrew(crew, contest);
        gauntletCrew[lastClickedSlot].PlaySelection();
        UISoundMgr.PlayClip(Sounds.Get("chalk"));
        if (IsFull) selectCrewPanel.OnCloseClick();
        else ShowSelectionPanel(FreeSlot);
    }

    private void EndChoice()
    {
        foreach (var slot in gauntletCrew) slot.IsBeingFilled = false;
        selectCrewPanel.Entered = false;
        ShowFive();
    }

    private void ShowFive()
    {
        var isChoosing = selectCrewPanel.Entered;
        gSC.SetCrew(gauntletCrew);
        titleTxt.Key = IsFull || !isChoosing ? "GauntletChooseFive" : _missing[lastClickedSlot];
        btnEnterGauntlet.Object.SetActive(IsFull && !isChoosing);
        timeLeftObj.SetActive(!isChoosing);
        crowd.SetActive(!isChoosing);
        // The hand waits where the next name belongs.
        var at = gauntletCrew[isChoosing ? lastClickedSlot : gauntletCrew.Count - 1].Object.Rect;
        arm.Rect.TweenAnchoredPosition(new(at.AnchoredPosition.X + at.Width - 20, arm.Rect.AnchoredPosition.Y), ArmTime).Ease(Ease.InOutCubic);
    }

    private async void JoinGauntlet()
    {
        var reply = await GauntletMessages.EnterCrewContestGauntlet(GetCrewIds()).SendWithCrewAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply) && isEntered) OnJoin();
    }

    /// <summary>Everybody falls silent, and only the five are still in the light.</summary>
    private void OnJoin()
    {
        joinedCrew.FillFixedComponents(gauntletCrew, static (figure, slot) => figure.ImageRef = slot.Crew!.full_body);
        ShowFace(Face.Joined);
        UISoundMgr.PlayClip(Sounds.Get("gauntlet_joined"));
        foreach (var (i, figure) in joinedCrew.Index())
        {
            var place = figure.Rect.AnchoredPosition;
            figure.Color = Color.White.WithAlpha(0);
            figure.TweenColor(Color.White, 0.4).Delay(0.3 + i * 0.15);
            figure.Rect.AnchoredPosition = place - new Vector2(0, 40);
            figure.Rect.TweenAnchoredPosition(place, 0.5).Delay(0.3 + i * 0.15).Ease(Ease.OutCubic);
        }
    }

    /// <summary>The opponents line up once the five are known.</summary>
    private async void CloseJoinMoment()
    {
        if (Active is not { } gauntlet) return;
        var reply = await GauntletMessages.RefreshOpponentPoolAndReviveCrew(gauntlet.gauntletId, pay: false).SendWithCrewAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply) && isEntered) ResetPanel();
    }

    public sealed record GauntletPanelSnapshot(int GauntletId, IReadOnlyList<Crew?> Crews) : ISnapshot;
}
