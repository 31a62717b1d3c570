/// <remarks>As a card on the table, before a contest.</remarks>
public sealed partial class GauntletCrewPrefab
{
    private static readonly Color _counts = Color.Parse("#7A4A0A"), _idle = Color.Parse("#A39780"), _tired = Color.Parse("#B23A46");

    private readonly List<SkillDisplay> skills = [];
    private readonly List<Text> ranges = [];
    /// <summary>
    /// These parts are nullable because the class also serves forms without them. SetData reads
    /// them with "!", so it may only be called on a card for the table.
    /// </summary>
    private WebSprite? portrait;
    private Text? nameTxt;
    private Button? chooseButton;
    private SceneObject? fatigueObject;
    private Text? fatigueTxt;
    private SceneObject? disableObject;
    private Text? timerTxt;
    private BuyButton? reviveBtn;
    private Box? frame;

    public ContestCrew? Member { get; private set; }

    /// <summary>The player wants somebody back who has lost.</summary>
    public Signal OnRevive => reviveBtn!.OnClick;

    public bool IsChosen { set => (frame!.Color, frame.Glow) = value ? (Theme.Color("pressed"), 30) : (Theme.Color("edge-muted"), 0); }

    /// <summary>
    /// Fills the whole card from the contest's record of the member. Call it again after a contest,
    /// as nothing here follows later changes.
    /// </summary>
    public void SetData(ContestCrew member, ContestData contest, Cost? reviveCost)
    {
        Member = member;
        portrait!.ImageRef = member.GetCachedArchetype()?.Portrait;
        nameTxt!.Value = member.GetCachedArchetype()?.Name ?? "";
        critChance!.Value = FormatUtil.Percent(member.critChance);
        skills.FillFixedComponents(member.skills, static (display, skill) => display.Set(skill.skill));
        // Pairs labels and skills by position and ends with the shorter list.
        foreach (var (text, skill) in ranges.Zip(member.skills))
        {
            text.Value = FormatUtil.Range(skill.min, skill.max);
            // A skill the contest doesn't use stays idle even when the member is tired; tiredness
            // only recolours the primary and secondary skill.
            text.Color = skill.skill != contest.primarySkill && skill.skill != contest.secondarySkill ? _idle : member.debuff > 0 ? _tired : _counts;
        }
        // Being disabled outranks fatigue: with a debuff of 1 and disabled, only the disabled mark
        // shows.
        fatigueObject!.SetActive(member.debuff > 0 && !member.disabled);
        fatigueTxt!.Value = FormatUtil.FormatAmount(member.Fatigue);
        disableObject!.SetActive(member.disabled);
        chooseButton!.Interactable = !member.disabled;
        // Without a price the button keeps its last label, so this step must stay last.
        if (reviveCost is null) return;
        reviveBtn!.SetManual(LanguageManager.Get("GauntletReviveNow"), FormatUtil.FormatAmount(reviveCost.amount), reviveCost.CurrencyIconRef);
        reviveBtn.Key = "GauntletReviveNow";
    }

    public void UpdateRefreshTimer(Timestamp rest) => timerTxt!.Value = rest.FormatSecondsFromNowShort();
}
