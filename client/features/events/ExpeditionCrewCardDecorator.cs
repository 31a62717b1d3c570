using System.Collections;

/// <summary>Shows on a crew card what an expedition does to the crew member: how worn out they are, and whether they are better at it.</summary>
[Attached]
public sealed class ExpeditionCrewCardDecorator : Component
{
    private const double CountTime = 0.5;

    private CanvasGroup? debuffGroup;
    private Text? debuffCounter;
    private CanvasGroup? bonusCrewGroup;
    private GameEvent.ExpeditionContent? _expedition;
    private Sequence? _debuffSequence;
    private Routine? _delayedDebuffUpdate;

    private CrewCard? Card { get; set; }

    /// <param name="expedition">Null takes everything off the card again.</param>
    public void Init(GameEvent.ExpeditionContent? expedition, CrewCard card)
    {
        _expedition = expedition;
        Card?.OnCrewSet.Remove(Apply);
        Card = card;
        card.OnCrewSet.Add(Apply);
        Apply();
    }

    public int GetModifiedSkill(Crew? crew, Skill skill) =>
        crew is null ? 0 : (int)(crew.GetSkillValue(skill, includeTiredModifier: false) * (_expedition?.GetCrewSkillModifier(crew) ?? 1));

    /// <summary>Shows after a while what the last challenge has taken out of the crew member.</summary>
    public void UpdateDebuffs(double delay)
    {
        if (debuffGroup is null) return;
        _debuffSequence?.Kill();
        StopRoutine(_delayedDebuffUpdate);
        _delayedDebuffUpdate = StartRoutine(WearOut(delay));
    }

    private void Apply()
    {
        var crew = Card!.crew;
        var debuffs = _expedition?.GetCrewDebuffs(crew) ?? 0;
        bonusCrewGroup?.SetVisible(_expedition?.IsSpecial(crew) == true);
        debuffGroup?.SetVisible(debuffs > 0);
        ShowCount(debuffs);
        crew?.Tired = debuffs > 0;
        Card.SetSkillModifier(_expedition is null ? null : GetModifiedSkill);
        Card.UpdateMutableCrewUI();
    }

    // One needs no number.
    private void ShowCount(int debuffs) => debuffCounter?.Value = debuffs > 1 ? $"×{debuffs}" : "";

    private IEnumerator WearOut(double delay)
    {
        yield return Wait.Seconds(delay);
        var group = debuffGroup!;
        if (Card?.crew is not { } crew || _expedition is null || _expedition.GetCrewSkillModifier(crew) >= 1)
        {
            group.SetVisible(false);
            yield break;
        }
        crew.Tired = true;
        Card.AnimateSkills(CountTime);
        group.SetVisible(true);
        _debuffSequence = new Sequence().Append(group.TweenAlpha(0.2f, 0.2)).Append(group.TweenAlpha(1, 0.6));
        ShowCount(_expedition.GetCrewDebuffs(crew));
    }
}
