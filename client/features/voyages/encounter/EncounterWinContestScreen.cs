/*
 * Shows what a won contest has brought. The panel fills in the points and the skill bonuses as
 * soon as the server has answered, while the rolls are still to be played, and calls Show after
 * they have been seen. GoOn leads back to the panel's main window, whose reset hides this screen.
 */
using ServerState.Voyage;

namespace Voyages;

/// <summary>The gate is open: what the victory has brought, and what the next one is worth.</summary>
public sealed class EncounterWinContestScreen : Component
{
    private const double CountTime = 1;

    private readonly Text multiplierTxt = null!;
    private readonly Text pointsTxt = null!;
    private readonly SceneObject nextGroup = null!;
    private readonly SceneObject bonusGroup = null!;
    private readonly List<ProficiencyBonus> bonuses = [];

    public VoyageEventContestPanel Panel { get; set; } = null!;

    public void Show(float multiplier, float before)
    {
        Object.SetActive(true);
        Panel.Opponent.Hide();
        // The next encounter begins anew.
        nextGroup.SetActive(Panel.Encounter.contests.Exists(static contest => contest.state == EncounterContestData.State.unresolved));
        UISoundMgr.PlayClip(Sounds.Get("contest_won"));
        ScreenMusic.Play("music_gauntlet", "winners", Panel);
        pointsTxt.Transform.LocalScale = Vector3.One * 1.4f;
        pointsTxt.Transform.TweenScale(1, 0.3).Ease(Ease.OutCubic);
        // Ends a count that may still run from an earlier victory and would keep writing into the
        // same text.
        Tweens.Kill(multiplierTxt);
        if (multiplier <= before)
        {
            Write(multiplier);
            return;
        }
        // Counts up from the old value, say from 1.50 to 2.00 within a second. The local carries
        // the number between steps, since the text holds only a formatted string.
        var shown = before;
        Tween.To(multiplierTxt, _ => shown, (_, value) => Write(shown = value), multiplier, CountTime);
    }

    public void ApplyRewards(Rewards? rewards)
    {
        if (rewards?.loot is not { } loot) return;
        // Both kinds of event points go into one sum and other loot is passed over: 50 of Event
        // and 25 of dummy_event make 75.
        pointsTxt.Value = "+" + FormatUtil.FormatAmount(loot.Where(static reward => reward.type is Reward.Type.Event or Reward.Type.dummy_event).Sum(static reward => reward.quantity));
    }

    public void ApplyUnusedSkillsBonuses(Dictionary<string, EncounterCrewInfo.SkillData> gained)
    {
        bonusGroup.SetActive(gained.Count > 0);
        // The number of rows is fixed: those without a gained skill are hidden, and skills beyond
        // the last row don't appear.
        foreach (var (i, bonus) in bonuses.Index())
        {
            bonus.Object.SetActive(i < gained.Count);
            if (i >= gained.Count) continue;
            var (skill, range) = gained.ElementAt(i);
            bonus.Setup(skill.ToSkill(), range.min, range.max);
        }
    }

    public void ResetView() => Object.SetActive(false);

    private void Write(float multiplier) => multiplierTxt.Value = LanguageManager.Get("EncounterRewardMultiplier") + multiplier.ToString("F2", Text.Language);

    private void GoOn() => Panel.ShowMainWindow();
}
