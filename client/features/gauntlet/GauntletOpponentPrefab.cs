/// <summary>Another captain in the line of opponents: the crew member who would play, what they can do, and what a win would be worth.</summary>
public sealed class GauntletOpponentPrefab : Component, IPointerHover
{
    private const double RiseTime = 0.2, ChipTime = 0.02;
    private const int PointsPerChip = 20;
    private const float TallerAtMost = 0.12f, SmallerAtMost = 0.2f;

    private readonly CanvasGroup group = null!;
    private readonly WebSprite crewIcon = null!;
    private readonly List<SceneObject> chips = [];
    private readonly Text gauntletPointsTxt = null!;
    private readonly Box card = null!;
    private readonly CrewAvatarDisplay characterAvatar = null!;
    private readonly Text opponentNameTxt = null!;
    private readonly Text squadNameTxt = null!;
    private readonly SkillDisplay skillOne = null!;
    private readonly SkillDisplay skillTwo = null!;
    private readonly Text noSkillTxt = null!;
    private readonly Text critChanceTxt = null!;
    private readonly Text rankTxt = null!;
    private readonly Button selectButton = null!;

    /// <summary>
    /// Set by SetData and dropped when the card is disabled. In between, Value and both click
    /// handlers depend on it.
    /// </summary>
    private GauntletOpponent? _opponent;

    /// <summary>The mouse has come here, or left again. Where it rested before the card came up, it points at nothing.</summary>
    public Signal<bool> OnPointed { get; } = new();

    /// <summary>The strength, measured by the captain's best.</summary>
    public float Share { get; private set; }

    public int Value => _opponent?.value ?? 0;

    /// <param name="best">How strong the captain's best is; 0 when nobody can fight.</param>
    public void SetData(GauntletOpponent opponent, ContestData contest, float best)
    {
        _opponent = opponent;
        var crew = opponent.contestData?.GetContestCrew();
        // With fill: false there can be fewer skills than displays. Without a crew member the
        // array is empty, and noSkillTxt is shown instead.
        var skills = crew is null ? [] : contest.GetContestSkillsForCrew(crew, fill: false);
        noSkillTxt.Object.SetActive(skills.Length == 0);
        new[] { skillOne, skillTwo }.FillFixedComponents(skills, static (display, skill) => display.Set(skill.skill, new SkillValue { range_min = skill.min, range_max = skill.max }));
        // The divisor is at least 1, because best is 0 when nobody can fight. A strength of 180
        // against a best of 200 gives 0.9.
        Share = contest.StrengthOf(crew) / Math.Max(1, best);
        crewIcon.ImageRef = crew?.GetCachedArchetype()?.FullBody;
        // Without a best there is no measure, so a share of 1 is passed, which leaves the figure
        // at its normal size.
        crewIcon.Transform.LocalScale = Vector3.One * SizeFor(best > 0 ? Share : 1);
        opponentNameTxt.SetPlain(opponent.name);
        squadNameTxt.SetPlain(opponent.squad);
        rankTxt.Value = FormatUtil.FormatAmount(opponent.rank);
        gauntletPointsTxt.Value = $"+{FormatUtil.FormatAmount(opponent.value)}";
        critChanceTxt.Value = FormatUtil.Percent(crew?.critChance);
        characterAvatar.SetFromPlayerDisplayInfo(opponent);
        // One chip for every 20 points, rounded down, but at least one and no more than there are:
        // 19 points show one chip, 65 show three.
        for (var i = 0; i < chips.Count; i++) chips[i].SetActive(i < Math.Clamp(opponent.value / PointsPerChip, 1, chips.Count));
    }

    /// <summary>Steps into the light.</summary>
    public void Appear(double delay)
    {
        // The starting pose is set at once and only the tweens wait for the delay. Otherwise a
        // card would stand there fully visible until its turn.
        group.Alpha = 0;
        group.TweenAlpha(1, RiseTime).Delay(delay);
        crewIcon.Rect.AnchoredPosition = new(0, -24);
        crewIcon.Rect.TweenAnchoredY(0, RiseTime).Delay(delay).Ease(Ease.OutCubic);
        foreach (var (i, chip) in chips.Index())
        {
            // Chips pop up one after the other once the card has risen. Without a delay, the third
            // one (i = 2) starts at 0.2 + 2 * 0.02 = 0.24 seconds.
            chip.Transform.LocalScale = Vector3.Zero;
            chip.Transform.TweenScale(1, 0.1).Delay(delay + RiseTime + i * ChipTime);
        }
    }

    /// <summary>Whether this is the card with the amber button.</summary>
    public void SetMain(bool isMain)
    {
        selectButton.SetMain(isMain);
        (card.Edge, card.EdgeColor, card.EdgeTo) = isMain ? (3, Theme.Color("pressed"), Theme.Color("pressed")) : (2, Theme.Color("edge-muted"), Theme.Color("edge-muted"));
        (card.Glow, card.GlowColor) = isMain ? (34, Color.Parse("#FFC46A99")) : (16, Color.Parse("#00000099"));
    }

    void IPointerHover.OnPointerEnter(PointerEvent e)
    {
        if (!e.Delta.Equals(Vector2.Zero)) OnPointed.Raise(true);
    }

    /// <summary>
    /// Raised even if the enter before it was ignored, so listeners must accept a false without a
    /// true. GauntletOpponentsPanel answers it by marking its advised card.
    /// </summary>
    void IPointerHover.OnPointerExit(PointerEvent e) => OnPointed.Raise(false);

    protected override void OnDisabled() => _opponent = null;

    /// <summary>
    /// Growth ends at 1.12, reached at a share of 4/3, and shrinking ends at 0.8, reached at 0.5. A
    /// share of 1.1 gives 1 + 0.3 * 0.12 = 1.036, and 0.9 gives 1 - 0.2 * 0.2 = 0.96.
    /// </summary>
    private static float SizeFor(float share) => share > 1 ? 1 + Math.Min((share - 1) * 3, 1) * TallerAtMost : 1 - Math.Min((1 - share) * 2, 1) * SmallerAtMost;

    private void Choose()
    {
        // The gauntlet is told of the choice before ContestPanel opens. Without an opponent or an
        // active gauntlet the click does nothing.
        if (_opponent is not { } opponent || Character.Get.ActiveGauntlet is not { } gauntlet) return;
        gauntlet.ChooseOpponent(opponent.playerId);
        UIMgr.Instance.GotoPanel<ContestPanel>();
    }

    private void OnOpponentCrewClick()
    {
        if (_opponent?.contestData?.GetContestCrew()?.GetCachedArchetype() is { } crew) ItemInfoPopup.ShowCrew(crew, enableRoutes: true).Forget();
    }
}
