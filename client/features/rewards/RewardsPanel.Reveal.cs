/*
 * Plays the timed reveal of the results as coroutines. OnEnter starts Reveal, which hides the loot
 * groups, sets the crew cards fading in without waiting for them, and holds back the secondary
 * button until RevealLoot has ended. RevealLoot fills up to three lists, shows notable rewards one
 * at a time through SpecialRewardPopup, and hands the loot to the stage last. The steps read
 * _shown, which is set before the panel opens; OnExit stops the panel's routines before it
 * replaces it.
 */
using System.Collections;
using Continuum;
using Kelm.Scripts.Utility;

/// <remarks>First the crew with what it has learnt, then the loot, and the best of that before the sun.</remarks>
public sealed partial class RewardsPanel
{
    private const double FirstWait = 0.5;
    private const double AgainWait = 0.5;
    private const double CrewTime = 0.33;
    private const double ListWait = 0.25;
    private const float ChainRewardTime = 3;

    private SceneObject crewCardRoot = null!;
    private CanvasGroup itemRewardGroup = null!;
    private CanvasGroup bonusRewardGroup = null!;
    private CanvasGroup factionwinnerRewardGroup = null!;
    private RewardScrollView rewardsScroller = null!;
    private RewardScrollView bonusrewardsScroller = null!;
    private RewardScrollView factionwinScroller = null!;
    private Routine? _loot;

    /// <summary>Whether the lists show what could be had, as for a test.</summary>
    public bool asPreview { get; set; }

    private IEnumerator Reveal()
    {
        // Show(group, ...) only ever turns a group on, so one left on by earlier results would
        // stay visible if its list is empty now.
        foreach (var group in (ReadOnlySpan<CanvasGroup>)[itemRewardGroup, bonusRewardGroup, factionwinnerRewardGroup]) group.Object.SetActive(false);
        StartRoutine(RevealUnlocked());
        yield return Wait.Seconds(FirstWait);
        if (battleStats.ActiveSelf) StartRoutine(FillDuel());
        RevealCrew();
        _loot = StartRoutine(RevealLoot());
        // It lies where a conflict's "Continue" was: who presses that once more would miss what has been won.
        yield return _loot;
        yield return Wait.Seconds(AgainWait);
        secondaryBtn.Object.SetActive(_shown._onSecondaryConfirm is not null);
    }

    private void RevealCrew()
    {
        var (crew, rewards) = (_shown._crew ?? [], _shown._rewards);
        // The delay counts seats, not cards: an empty seat is skipped but keeps its time. With
        // crew at 0 and 2 and nobody at 1, the second card starts at 0.66 s and is full at 0.99 s.
        for (var i = 0; i < crew.Count; i++)
        {
            if (crew[i] is not { } member) continue;
            var card = Templates.Create<CrewCard>("RewardCrew", crewCardRoot);
            card.crew = member;
            card.Object.GetInChildren<ExpeditionCrewCardDecorator>()!.Init(_shown._expedition, card);
            var bar = card.Object.GetInChildren<CrewXpSlider>()!;
            var (xp, points) = (rewards?.XpForCrew(member.id), rewards?.ZentritsForCrew(member.id));
            // Without any gain the bar is filled at once; otherwise it waits for the card's fade
            // to end, and zentrits take precedence over XP.
            if (xp is null && points is null) bar.Show(member);
            var group = card.Object.GetOrAdd<CanvasGroup>();
            group.Alpha = 0;
            group.TweenAlpha(1, CrewTime).Delay(i * CrewTime).OnComplete(() =>
            {
                if (points is not null) bar.StartRoutine(bar.AnimateZentritGain(member, points.zentrits));
                else if (xp is not null) bar.StartRoutine(bar.AnimateXpGain(member, xp.xp, xp.stim_pack_xp));
            });
        }
    }

    private IEnumerator RevealLoot()
    {
        // Ending here also ends the wait in Reveal, so the secondary button still gets its turn.
        if (_shown is { _success: false, _isContinuum: true } || _shown._rewards is not { } rewards || IsNothingToSee(rewards)) yield break;
        // A copy, because sorting and the captain's XP entry must not reach rewards.loot, which is
        // walked again below in its own order. The XP goes in after the sort to stand first.
        List<Reward> loot = [.. rewards.loot ?? []];
        RewardsUtils.Sort(loot);
        if (rewards.character_xp > 0) loot.Insert(0, MakeCaptainXp(rewards.character_xp));
        yield return Show(itemRewardGroup, rewardsScroller, loot);
        yield return Show(bonusRewardGroup, bonusrewardsScroller, rewards.stim_pack_loot);
        yield return Show(factionwinnerRewardGroup, factionwinScroller, rewards.event_winner_loot);
        // Each popup is awaited before the next. The chain reward is tested first, so a crew
        // member that is one gets 3 seconds and the jackpot, not 1 second.
        foreach (var reward in rewards.loot ?? [])
        {
            if (_shown._isContinuum && ContinuumInfo.Get().IsChainReward(reward, _shown._masteryProgress?.progress?.level ?? Quest.MasteryLevel.Standard))
                yield return SpecialRewardPopup.Await(popup => popup.ShowReward(reward, displayTime: ChainRewardTime, smallTextKeyOverride: "ContinuumMissionChainReward", playJackpot: true));
            else if (reward.type is Reward.Type.crew or Reward.Type.ship or Reward.Type.Event)
                yield return SpecialRewardPopup.Await(popup => popup.ShowReward(reward, displayTime: 1));
        }
        stage.ShowBest(rewards.loot ?? []);
    }

    /// <summary>A little energy for shuttles, which the captain does not know yet, is no news.</summary>
    internal static bool IsNothingToSee(Rewards rewards) =>
        rewards is { loot: null or [], stim_pack_loot: null or [], character_xp: 0 }
        || rewards.loot is [{ type: Reward.Type.conflict_energy }] && GamePlaces.Get<ShuttlesPlace>().IsLocked;

    private IEnumerator Show(CanvasGroup group, RewardScrollView list, List<Reward>? loot)
    {
        // Leaves before the wait, so a null or empty list costs no time: with one filled list of
        // three, the pause is 0.25 s, not 0.75 s.
        if (loot is not { Count: > 0 }) yield break;
        yield return Wait.Seconds(ListWait);
        group.Object.SetActive(true);
        list.Set(loot, doAni: true, asPreview);
    }

    private static Reward MakeCaptainXp(int amount) => new()
    {
        type = Reward.Type.currency, name = LanguageManager.Get("CaptainXP"), icon = new("/currency/captain_xp_icon"), quantity = amount,
        // These come first in every list.
        jackpot = true,
    };
}
