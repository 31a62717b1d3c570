/*
 * Presents the result of a dispute and holds back the caller's next step until the popup closes.
 * Show leads to OpenWith, which fills the texts and rewards, stores the callback, opens the panel
 * and then starts the particles and the routine for special rewards. OnExit stops both and runs
 * the callback. The dispute and the rewards may each be null, and the parts that depend on them
 * are then skipped or left empty.
 */
using System.Collections;
using Core.Extensions;

/// <summary>Celebrates the end of a dispute: who has won, and what it has brought the captain.</summary>
public sealed class DisputeResolutionPopup : UIPanel
{
    private const double SpecialDelay = 1;
    private const float SpecialTime = 1;
    private const string IconAtlas = "atlas_qvm_icons_info";

    private readonly Text titleTxt = null!;
    private readonly Text subtitleTxt = null!;
    private readonly Text narrativeTxt = null!;
    private readonly WebSprite factionImage = null!;
    private readonly RewardScrollView rewardsView = null!;
    private readonly Particles effect = null!;

    /// <summary>
    /// Held from OpenWith until OnExit, which runs it once.
    /// </summary>
    private Action? onContinue;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;

    /// <summary>Shows it over everything that is open; the rest follows when the player goes on.</summary>
    public static IPanelFuture Show(Dispute? dispute, Rewards? rewards, Action? onContinue) =>
        UIMgr.Instance.EnsurePanel<DisputeResolutionPopup>(panel => panel.OpenWith(dispute, rewards, onContinue));

    /// <summary>Named after its number; the first comes before all others.</summary>
    public static string SubtitleOf(Dispute dispute) =>
        dispute.episode < 1 ? LanguageManager.Get("PrologueComplete") : LanguageManager.Get("EpisodeNComplete", dispute.episode);

    public override void OpenSample()
    {
        var dispute = Character.Get.disputes.FirstOrDefault();
        OpenWith(dispute, new() { character_xp = 250, loot = [.. dispute?.rewards ?? []], text = dispute?.description }, null);
        // The sample dispute may still be undecided, so its leader stands in for a winner. This
        // comes after OpenWith to replace what that has shown.
        if (dispute?.GetLeader() is { } leader) ShowWinner(leader);
    }

    protected override void OnExit()
    {
        // Ends the reveal of special rewards too, so closing early drops those not yet shown.
        StopRoutines();
        effect.Object.SetActive(false);
        // The field is emptied before the call, because the callback may open this popup again
        // with a new one, which must not be wiped afterwards.
        var then = onContinue;
        onContinue = null;
        then?.Invoke();
    }

    private void OpenWith(Dispute? dispute, Rewards? rewards, Action? then)
    {
        if (dispute is not null)
        {
            subtitleTxt.Value = SubtitleOf(dispute);
            if (dispute.GetWinner() is { } winner) ShowWinner(winner);
        }
        narrativeTxt.Value = rewards?.text ?? "";
        // Experience comes first and the loot after it. With 250 experience and two loot entries
        // the list has three; missing loot counts as none.
        rewardsView.Set(rewards is null ? [] : [.. Experience(rewards), .. rewards.loot ?? []], doAni: true, preview: false);
        onContinue = then;
        Open();
        effect.Object.SetActive(true);
        effect.Play();
        StartRoutine(ShowSpecial(rewards));
    }

    private void ShowWinner(Dispute.FactionData winner)
    {
        titleTxt.SetTextLocalized("DisputeFactionVictory", winner.name);
        factionImage.ImageRef = winner.icon;
    }

    /// <summary>
    /// Turns the experience, a plain number, into a reward entry that the list can show beside the
    /// loot. Zero or less yields nothing.
    /// </summary>
    private static IEnumerable<Reward> Experience(Rewards rewards)
    {
        if (rewards.character_xp <= 0) yield break;
        yield return new()
        {
            type = Reward.Type.currency,
            name = LanguageManager.Get("CaptainXP"),
            icon = new("captain_xp_icon", IconAtlas),
            quantity = rewards.character_xp,
        };
    }

    /// <summary>A new crew member or ship is revealed by itself, one after the other.</summary>
    private IEnumerator ShowSpecial(Rewards? rewards)
    {
        // Leaves before the delay when there is no loot.
        if (rewards?.loot is not { Count: > 0 } loot) yield break;
        yield return Wait.Seconds(SpecialDelay);
        // Each popup is awaited before the next reward is taken, which keeps them from covering
        // one another. Other types appear only in the list.
        foreach (var reward in loot.Where(static reward => reward.type is Reward.Type.crew or Reward.Type.ship))
            yield return SpecialRewardPopup.Await(popup => popup.ShowReward(reward, displayTime: SpecialTime));
    }
}
