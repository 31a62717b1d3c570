/*
 * Lets the player fill the five places, enter with them, and see them once more before the
 * opponents are fetched. ShowSelectState opens the picker on the first free place. Each pick lands
 * in SelectCrew, which fills the place in lastClickedSlot and moves on until the slate is full.
 * JoinGauntlet then sends the ids, OnJoin shows the five, and CloseJoinMoment asks for opponents
 * and resets the panel. The choice itself lives in the gauntletCrew slots, which snapshots copy
 * and restore.
 */
using Kelm.Scripts.UI.Panels;
using Game.PinnedCrew;

/// <remarks>The five names on the slate, and who could be there.</remarks>
public sealed partial class GauntletPanel
{
    private const double ArmTime = 0.3, WritingTime = 0.5;
    private const float ArmAway = -900;

    /// <summary>
    /// Title keys by place: the index must match that of gauntletCrew, so another place would need
    /// another key.
    /// </summary>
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
    private readonly Button startInfo = null!;
    private readonly List<WebSprite> joinedCrew = [];

    /// <summary>
    /// The place the picker was last opened for. SelectCrew writes into it, and ShowFive takes the
    /// title from it.
    /// </summary>
    private int lastClickedSlot;

    public bool IsFull => gauntletCrew.TrueForAll(static slot => slot.Crew is not null);

    /// <summary>
    /// An empty place gives 0 rather than being skipped, so the ids stay in the order of the
    /// places.
    /// </summary>
    public int[] GetCrewIds() => [.. gauntletCrew.Select(static slot => slot.Crew?.id ?? 0)];

    /// <summary>
    /// Keeps anybody from standing in two places. It also hides the member who holds the place
    /// being refilled, since that slot is checked too.
    /// </summary>
    public bool ValidateCrew(Crew crew) => !gauntletCrew.Exists(slot => slot.Crew?.id == crew.id);

    /// <summary>
    /// Without a gauntlet the id is -1, and RestoreSnapshot falls back to the same number when it
    /// compares.
    /// </summary>
    public ISnapshot CreateSnapshot() => new GauntletPanelSnapshot(Own?.gauntletId ?? -1, [.. gauntletCrew.Select(static slot => slot.Crew)]);

    /// <summary>Writes the same five down again, unless they were meant for another gauntlet.</summary>
    public void RestoreSnapshot(ISnapshot snapshot)
    {
        // The five can only be changed before the entry, so in any state but NONE the snapshot is
        // ignored.
        if (snapshot is not GauntletPanelSnapshot kept || kept.GauntletId != (Own?.gauntletId ?? -1) || Own is not { state: GauntletState.NONE }) return;
        // Whoever has left the crew meanwhile leaves a place.
        foreach (var (slot, crew) in gauntletCrew.Zip(kept.Crews)) slot.SetCrew(Character.Get.FindCrew(crew?.id ?? 0) is { inBuyBackState: false } member ? member : null, Own.contestData);
        ShowSelectState();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Every round of the foreach has its own i, so each handler keeps the index of its own
        // slot.
        foreach (var (i, slot) in gauntletCrew.Index()) slot.OnClick.Add(() => ShowSelectionPanel(i));
    }

    private void ResetSelectedCrew()
    {
        foreach (var slot in gauntletCrew) slot.SetCrew(null, null);
        // Write leaves the arm standing after the last name, so it has to be put away here.
        arm.SetActive(false);
    }

    /// <summary>Begins with the first place that is free.</summary>
    private void ShowSelectState()
    {
        var contest = Own!.contestData!;
        // Comes before ShowFive, because ShowFace puts back the general title and ShowFive then
        // sets the one for the slate.
        ShowFace(Face.Select);
        featuredSkill.Set(contest.featuredSkill);
        featuredTraits.Value = string.Join(",  ", contest.traits.Select(ConfigFromServer.Instance.NameForTrait));
        ShowFive();
        ChooseNext();
    }

    // Today's skill has its turn so much more often than another one.
    private const float FeaturedWeight = 2.5f;

    /// <summary>
    /// Gives -1 when every place is taken, which is why ChooseNext asks IsFull first.
    /// </summary>
    private int FreeSlot => gauntletCrew.FindIndex(static slot => slot.Crew is null);

    /// <summary>Opens the picker for a place.</summary>
    private void ShowSelectionPanel(int slot)
    {
        lastClickedSlot = slot;
        foreach (var (i, each) in gauntletCrew.Index()) each.IsBeingFilled = i == slot;
        selectCrewPanel.Build().CurrentCrew(null).CurrentCrewIsSelected().AddCrewFilter(ValidateCrew)
            .SetCrewSkillEvaluator(SelectCrewPanel.Builder.EvaluateSkillMaxProficiency).SetDefaultCrewSorter(BestForToday(slot))
            .SetFeaturePinProvider(new StandardPinProvider(Feature.Gauntlet)).UsePinMode().ShowCloseButton()
            .CardDecorator(DecorateCard).OnSelected(SelectCrew).OnClose(EndChoice).Show();
        // Comes after Show, because ShowFive lays out the slate by whether the picker is entered.
        ShowFive();
    }

    /// <summary>
    /// Whoever rolls highest comes first, unless a skill would then be left for which there is no place any more. Two skills count at a
    /// time, and all have their turn.
    /// </summary>
    private SelectCrewPanel.CrewSorterDelegate BestForToday(int slot)
    {
        // Whoever holds this place now is left out, since the new choice would replace them. The
        // lists are fixed here, so the sorter is built anew for each place.
        var others = gauntletCrew.Where((_, i) => i != slot).Select(static place => place.Crew).OfType<Crew>().ToList();
        // With two others chosen, 5 - 1 - 2 = 2 places remain after this one. Missing are the
        // skills that none of the others has.
        var (placesAfter, missing) = (gauntletCrew.Count - 1 - others.Count, SkillToggles.Order.Where(skill => !others.Exists(member => member.HasSkill(skill))).ToList());
        // Three keys in turn, each asked only if the one before is equal. With three skills
        // missing and two places after this one, somebody with none of them leaves 3 - 2 = 1
        // uncovered and sorts behind anybody who has one and leaves 0.
        return (a, b) => LeftOut(a).CompareTo(LeftOut(b)) is not 0 and var gap ? gap : TodaysRolls(b).CompareTo(TodaysRolls(a)) is not 0 and var order ? order : Crew.CompareByMaxRangeSum(a, b);

        // One place for each skill is enough, whoever is aboard.
        int LeftOut(Crew member) => Math.Max(0, missing.Count(skill => !member.HasSkill(skill)) - placesAfter);
    }

    /// <summary>
    /// Adds the lowest and highest roll of each skill. With 10 to 20 in the featured skill and 5 to
    /// 9 in another, the sum is 30 * 2.5 + 14 = 89.
    /// </summary>
    private float TodaysRolls(Crew crew) => crew.GetSkillEntries(includeTiredModifier: false)
        .Sum(entry => crew.GetSkill(entry.skill) is { } range ? (range.range_min + range.range_max) * (entry.skill == Own?.contestData?.featuredSkill ? FeaturedWeight : 1) : 0);

    private void DecorateCard(CrewCard card)
    {
        if (Own?.contestData is { } contest && card.crew is { } crew) card.Get<GauntletCrewPrefab>()?.ShowChances(crew, contest);
    }

    /// <summary>Writes somebody down, and goes on to the next place that is free.</summary>
    private void SelectCrew(Crew? crew)
    {
        if (crew is null || Own?.contestData is not { } contest) return;
        // The slot is filled before Write, which asks IsFull to decide whether the arm leaves
        // again.
        gauntletCrew[lastClickedSlot].SetCrew(crew, contest);
        gauntletCrew[lastClickedSlot].PlaySelection();
        Write(gauntletCrew[lastClickedSlot].Object.Rect);
        // Must be last, because it can move lastClickedSlot on to the next place.
        ChooseNext();
    }

    private void ChooseNext()
    {
        // A restored slate can be full with no picker open, so there is not always one to close.
        if (!IsFull) ShowSelectionPanel(FreeSlot);
        else if (selectCrewPanel.Entered) selectCrewPanel.OnCloseClick();
    }

    private void EndChoice()
    {
        foreach (var slot in gauntletCrew) slot.IsBeingFilled = false;
        // Cleared before ShowFive, which would otherwise still draw the slate as if somebody were
        // being chosen.
        selectCrewPanel.Entered = false;
        ShowFive();
    }

    private void ShowFive()
    {
        var isChoosing = selectCrewPanel.Entered;
        gSC.SetCrew(gauntletCrew);
        titleTxt.Key = IsFull || !isChoosing ? "GauntletChooseFive" : _missing[lastClickedSlot];
        // With the picker closed, a full slate shows the entry button and an unfinished one shows
        // startInfo. While the picker is open, neither is seen.
        btnEnterGauntlet.Object.SetActive(IsFull && !isChoosing);
        startInfo.Object.SetActive(!IsFull && !isChoosing);
        crowd.SetActive(!isChoosing);
        ShowTime();
    }

    /// <summary>A hand comes and writes a name. It stays for the last one.</summary>
    private void Write(RectTransform slot)
    {
        UISoundMgr.PlayClip(Sounds.Get("chalk"));
        // The arm may still be busy with the name before, and two tweens would pull it to
        // different places.
        Tweens.Kill(arm.Transform);
        // For a slot at X 100 that is 300 wide, the arm moves from 134 to 374.
        var end = new Vector2(slot.AnchoredPosition.X + slot.Width - 26, -488);
        arm.SetActive(true);
        arm.Rect.AnchoredPosition = end - new Vector2(slot.Width - 60, 0);
        var way = arm.Rect.TweenAnchoredPosition(end, WritingTime);
        if (!IsFull) way.OnComplete(() => arm.Rect.TweenAnchoredPosition(end + new Vector2(-ArmAway, ArmAway), ArmTime).Ease(Ease.InCubic).OnComplete(() => arm.SetActive(false)));
    }

    private async void JoinGauntlet()
    {
        var reply = await GauntletMessages.EnterCrewContestGauntlet(GetCrewIds()).SendWithCrewAsync(lockUI: true);
        // An error is handled even if the screen was left meanwhile, but the joined moment is only
        // shown while it is open.
        if (!ErrorPanel.TryHandleError(reply) && isEntered) OnJoin();
    }

    /// <summary>Everybody falls silent, and only the five are still in the light.</summary>
    private void OnJoin()
    {
        // Counts on every place being filled. The entry button is shown only when IsFull.
        joinedCrew.FillFixedComponents(gauntletCrew, static (figure, slot) => figure.ImageRef = slot.Crew!.full_body);
        ShowFace(Face.Joined);
        UISoundMgr.PlayClip(Sounds.Get("gauntlet_joined"));
        foreach (var (i, figure) in joinedCrew.Index())
        {
            // The place is read before the figure is put 40 lower, so that the tween can bring it
            // back. The fifth figure starts after 0.3 + 4 * 0.15 = 0.9 seconds.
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
        if (Own is not { } gauntlet) return;
        // Uses the same request as the paid refresh, but with pay: false. The timer does not leave
        // the joined face by itself, so ResetPanel has to lead on from here.
        var reply = await GauntletMessages.RefreshOpponentPoolAndReviveCrew(gauntlet.gauntletId, pay: false).SendWithCrewAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply) && isEntered) ResetPanel();
    }

    public sealed record GauntletPanelSnapshot(int GauntletId, IReadOnlyList<Crew?> Crews) : ISnapshot;
}
