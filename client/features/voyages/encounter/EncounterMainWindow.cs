/*
 * Prepares a contest: the map of the encounter, the opponent, the skills asked for and the bars
 * that compare both sides. SetupMap must build the nodes before Show, which fills everything for
 * the panel's current contest and starts the reveal of the skills. Until somebody is chosen, a
 * press on a later node highlights it and marks its skills on the cards. MakeWay hides the window
 * but keeps the choice, while ResetView and OnExit drop it.
 */
using System.Collections;
using ServerState.Voyage;

namespace Voyages;

/// <summary>Before a contest: who waits at the gate, what is asked for, and whom the captain sends.</summary>
public sealed partial class EncounterMainWindow : Component
{
    private const double RevealTime = 0.2, MusicPause = 0.5;

    private readonly EncounterMap2D map = null!;
    private readonly Text narrativeTxt = null!;
    private readonly SceneObject unselectedGroup = null!;
    private readonly SceneObject selectedGroup = null!;
    private readonly SceneObject traitsGroup = null!;
    private readonly List<SkillDuel> duels = [];

    private int? _highlighted;

    /// <summary>The screen that it is a part of.</summary>
    public VoyageEventContestPanel Panel { get; set; } = null!;

    public bool IsPlayerSelected => SelectedCrewIndex is not null;

    private Encounter Encounter => Panel.Encounter;
    /// <summary>
    /// Valid just while the panel has a current contest, which Show and the choice of crew depend
    /// on.
    /// </summary>
    private EncounterContestData Contest => Panel.CurrentContest!;

    /// <summary>
    /// One or two skills, the primary first. The duels are matched to them by position.
    /// </summary>
    private Skill[] ContestSkills => [Contest.skills.primary_skill, .. Contest.CurrentContestHasTwoSkills ? (ReadOnlySpan<Skill>)[Contest.skills.secondary_skill] : []];

    public void SetupMap()
    {
        map.SetUp(Encounter.contests);
        RefreshMap();
    }

    public void Show()
    {
        Object.SetActive(true);
        RefreshMap();
        narrativeTxt.Value = Contest.narrative ?? "";
        // Zip ends with the shorter list, so with one skill the second duel keeps its old one.
        // RevealSkills hides it.
        foreach (var (duel, skill) in duels.Zip(ContestSkills)) duel.Set(skill);
        boostSlot.contestSkills = ContestSkills;
        FillCrewList();
        ShowOpponent();
        ShowDuels(null);
        StartRoutine(RevealSkills());
    }

    public void RefreshMap()
    {
        _highlighted = null;
        map.SetCurrentNode(Panel.CurrentContestIndex);
        // The state is cast by number, so both enums must list their shared states in the same
        // order. This also wipes a highlight, which exists on the map alone.
        foreach (var (i, contest) in Encounter.contests.Index()) map.SetNodeState(i, (EncounterNode2D.State)contest.state);
    }

    /// <summary>As it is before anybody has been chosen.</summary>
    public void ResetView()
    {
        StopRoutines();
        // Set quietly, so that the filters do not run for each toggle while the view is being
        // cleared.
        foreach (var toggle in skillToggles) toggle.SetQuietly(false);
        searchEntry.SetQuietly("");
        Deselect();
        Panel.Player.Sink(isDown: false, isAtOnce: true);
        Panel.Opponent.Sink(isDown: false, isAtOnce: true);
    }

    /// <summary>Leaves only the two on the bridge, while the server decides.</summary>
    public void MakeWay()
    {
        StopRoutines();
        Object.SetActive(false);
    }

    public void OnExit()
    {
        StopRoutines();
        // Without this the choice would be shown once more, with the boost gone.
        SelectedCrewIndex = null;
        boostSlot.Clear();
        itemPicker.Cleanup(retainPool: false);
        crewRoot.ClearChildren();
        // The cards went with the children of crewRoot, and FillCrewList would reuse them if they
        // stayed in the list.
        _cards.Clear();
    }

    protected override void OnCreated()
    {
        map.OnClicked.Add(click => OnNodeMapClicked(click.Index, click.WasHighlighted));
        foreach (var toggle in skillToggles) toggle.OnChanged.Add(_ => RefreshCrewList());
        boostSlot.selectItemPanel = itemPicker;
        // A new boost changes the chance of a critical, the gain and the bars, so the whole
        // display is filled again.
        boostSlot.OnItemChanged.Add(_ => RefreshSelectedPlayerView());
    }

    /// <summary>One skill after the other, and then the music.</summary>
    private IEnumerator RevealSkills()
    {
        // All are hidden first, and then as many return as the contest has skills. With two they
        // appear after 0.2 and 0.4 seconds, and the music starts at 0.9.
        foreach (var duel in duels) duel.Object.SetActive(false);
        foreach (var duel in duels.Take(ContestSkills.Length))
        {
            yield return Wait.Seconds(RevealTime);
            duel.Object.SetActive(true);
            duel.Transform.LocalScale = Vector3.One * 1.15f;
            duel.Transform.TweenScale(1, RevealTime).Ease(Ease.OutCubic);
            UISoundMgr.PlayClip(Sounds.Get("card_lands"));
        }
        yield return Wait.Seconds(MusicPause);
        Panel.PlayMusic();
    }

    private void ShowOpponent()
    {
        Panel.Opponent.Show(Contest.icon, Contest.title, Contest.boss_crit_chance, Theme.Color("bad"));
    }

    private (int Min, int Max) EnemyRange(Skill skill)
    {
        if (Contest.IsBoss) return (Contest.boss_min_prof, Contest.boss_max_prof);
        // The upper end rises with each contest while the lower one stays. A range of 100 to 300
        // with an increment of 50 becomes 100 to 400 at index 2. A skill that the encounter does
        // not list gives zeros.
        return Encounter.skills.TryGetValue(SkillUtil.ToString(skill), out var range)
            ? (range.minProfficiency, range.maxProfficiency + Encounter.incrementProfficiency * Panel.CurrentContestIndex) : (0, 0);
    }

    /// <summary>All skills have one scale, so that they can be compared.</summary>
    private void ShowDuels(EncounterCrewInfo? crew)
    {
        var boost = boostSlot.GetSelectedItem();
        var rows = ContestSkills.Select(skill => (Enemy: EnemyRange(skill), Own: crew?.RangeOf(skill, boost), IsBoosted: boost?.voyageBonuses?.ContainsKey(skill) == true)).ToList();
        // The highest end of either side sets the scale, and 1 is the least, so that it cannot be
        // zero. Without a crew member the opponent's ranges alone count.
        var highest = Math.Max(1, rows.Max(row => Math.Max(row.Enemy.Max, row.Own?.Max ?? 0)));
        foreach (var (duel, row) in duels.Zip(rows)) duel.Show(row.Own, row.IsBoosted ? Theme.Color("good") : Color.Parse("#FFA53C"), row.Enemy, highest);
    }

    /// <summary>Looks ahead: who could take on a contest that is still to come.</summary>
    private void OnNodeMapClicked(int index, bool wasHighlighted)
    {
        ClearHighlight();
        // A second press on a highlighted node ends here with the highlight already cleared. The
        // current contest, settled ones and any press while somebody is chosen are passed over
        // too.
        if (wasHighlighted || IsPlayerSelected || index == Panel.CurrentContestIndex || Encounter.contests[index] is not { state: EncounterContestData.State.unresolved } contest) return;
        _highlighted = index;
        map.SetNodeState(index, EncounterNode2D.State.highlighted);
        foreach (var card in _cards) card.Highlight([contest.skills.primary_skill, contest.skills.secondary_skill], UIConfig.UIColor.HighlightBlue);
    }

    private void ClearHighlight()
    {
        if (_highlighted is null) return;
        // Resets _highlighted and gives the node its real state back.
        RefreshMap();
        foreach (var card in _cards) card.Highlight(ContestSkills, Color.White);
    }
}
