/// <summary>One of the two at the table: the figure, the name, and what they can roll.</summary>
public sealed class GauntletContestantDisplay : Component
{
    private static readonly Color _counts = Color.Parse("#FFB04A"), _lacks = Color.Parse("#7F8794"), _tired = Theme.Color("bad");

    private const double FadeTime = 0.3;

    private static readonly Color _lit = Color.Parse("#FFEEDC"), _dark = Color.Parse("#4A3E48");

    private readonly Text nameTxt = null!;
    private readonly Text critChanceTxt = null!;
    private readonly List<Text> ranges = [];

    private ContestCrew? _member;

    /// <summary>To the middle of the table, as seen by whoever sits here.</summary>
    public float Forward { get; set; } = 1;

    /// <summary>The place behind the table, with whoever sits there.</summary>
    public SceneObject Seat { get; set; } = null!;
    public WebSprite CrewAvatar { get; set; } = null!;
    public GlowSpot CritAnim { get; set; } = null!;

    public string CrewName => _member?.GetCachedArchetype()?.Name ?? "";

    public void Show(ContestCrew member, ContestData contest)
    {
        _member = member;
        SetSeated(true);
        CrewAvatar.ImageRef = member.GetCachedArchetype()?.FullBody;
        nameTxt.Value = CrewName;
        critChanceTxt.Value = FormatUtil.Percent(member.critChance);
        foreach (var (text, skill) in ranges.Zip(contest.GetContestSkillsForCrew(member, fill: true)))
        {
            text.Value = FormatUtil.Range(skill.min, skill.max);
            text.Color = skill.max == 0 ? _lacks : member.debuff > 0 ? _tired : _counts;
        }
    }

    public void SetSeated(bool isSeated)
    {
        Object.SetActive(isSeated);
        Seat.SetActive(isSeated);
        Tweens.Kill(CrewAvatar);
        CrewAvatar.Color = _lit;
    }

    /// <summary>Has the light go to whoever is still in it.</summary>
    public void SetBeaten(bool isBeaten) => CrewAvatar.TweenColor(isBeaten ? _dark : _lit, FadeTime);

    /// <summary>Somebody who rolls a critical one starts forward.</summary>
    public void StartForward()
    {
        CrewAvatar.Transform.PunchPosition(new(100 * Forward, 0, 0), 0.25, vibrations: 0, elasticity: 0);
        CritAnim.Color = CritAnim.Color.WithAlpha(0.7f);
        CritAnim.TweenAlpha(0, 0.5);
    }

    private void Explain()
    {
        if (_member?.GetCachedArchetype() is { } crew) ItemInfoPopup.ShowCrew(crew, enableRoutes: true).Forget();
    }
}
