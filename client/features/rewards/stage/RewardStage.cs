/// <summary>
/// Where rewards are revealed: the best of them stands before the sun, and beside it is told who or what it is. While a screen
/// has lent it to the <see cref="SpecialRewardPopup"/>, that shows here what it reveals.
/// </summary>
public sealed class RewardStage : ostel
{
    private const double SinkTime = 0.15;
    private const double FigureTime = 0.6;
    private const double NameTime = 0.25;
    private const double StarGap = 0.08;
    private const float Depth = 420;
    private const float ThingSize = 420;
    private const float SignSize = 240;

    private static readonly Shader _rim = Shader.ForInterface("figure_dawn", "#include \"figure_dawn\"\n");

    private CanvasGroup finds = null!;
    private WebSprite figure = null!;
    private WebSprite thing = null!;
    private CanvasGroup about = null!;
    private Text kindTxt = null!;
    private Text findName = null!;
    private Text flavorTxt = null!;
    private RarityDisplay findStars = null!;
    private SceneObject newMark = null!;
    private Text newMarkTxt = null!;
    private List<SkillDisplay> findSkills = null!;
    private Material? _lit;
    private Sequence? _sequence;

    public Find? Shown
    {
        get;
        private set
        {
            field = value;
            ShownChanged.Raise();
        }
    }

    public Signal ShownChanged { get; } = new();

    /// <summary>Whether no screen or dialog lies over it, but for what comes in passing.</summary>
    public bool IsInSight => Object.GetInParents<UIPanel>() is { isShown: true } own
        && !UIMgr.Instance.AllPanels.Any(other => other.isShown && other.Layer > own.Layer && other is not (SpecialRewardPopup or NotificationPopupPanel));

    /// <summary>Whatever stood there sinks, and this rises.</summary>
    public void Show(Find find)
    {
        _sequence?.Complete();
        var hadOther = Shown is not null;
        Shown = find;
        _sequence = new Sequence();
        if (hadOther) _sequence.Append(finds.Rect.TweenAnchoredY(-Depth, SinkTime).Ease(Ease.InSine)).Join(about.TweenAlpha(0, SinkTime));
        _sequence.AppendCallback(() => Fill(find))
            .Append(finds.Rect.TweenAnchoredY(0, FigureTime).Ease(Ease.OutCubic))
            .Join(finds.TweenAlpha(1, SinkTime))
            .Append(about.TweenAlpha(1, NameTime));
        var stars = findStars.Object.Get<CanvasGroup>()!;
        stars.Alpha = 0;
        _sequence.Insert(_sequence.Length - StarGap, stars.TweenAlpha(1, StarGap * Math.Max(1, find.Rarity)));
    }

    /// <summary>Once all has been revealed: the best of it keeps the place before the sun.</summary>
    public void ShowBest(IEnumerable<Reward> rewards)
    {
        var best = rewards.Where(reward => reward.type is Reward.Type.crew or Reward.Type.ship or Reward.Type.schematic)
            .OrderBy(reward => reward.type == Reward.Type.schematic).ThenByDescending(reward => reward.rarity).ThenByDescending(reward => reward.type == Reward.Type.crew)
            .FirstOrDefault();
        if (best is null) Clear();
        else if (Find.Of(best) is var find && find != Shown) Show(find);
    }

    /// <summary>Shows at once what was on its way.</summary>
    public void Finish() => _sequence?.Complete();

    /// <summary>Only the sun stays.</summary>
    public void Clear()
    {
        Finish();
        Shown = null;
        Light = LightOf(0);
        _sequence = new Sequence().Append(finds.Rect.TweenAnchoredY(-Depth, SinkTime)).Join(finds.TweenAlpha(0, SinkTime)).Join(about.TweenAlpha(0, SinkTime));
    }

    /// <summary>The screen closes: what is still being revealed there ends, and the popup has its card again.</summary>
    public void Leave()
    {
        Clear();
        Finish();
        PortalReset();
        if (SpecialRewardPopup.Get() is not { } popup || popup.Stage != this) return;
        popup.RequestSkip();
        popup.Stage = null;
    }

    /// <summary>For a rarity that turns out to be another.</summary>
    public void ShowRarity(int rarity)
    {
        Light = kindTxt.Color = LightOf(rarity);
        if (Shown is { KindKey.Length: > 0 } find) kindTxt.SetTextLocalized($"rarity_{rarity}", new TextKey(find.KindKey));
        else kindTxt.Value = "";
        findStars.SetRarity(rarity, rarity);
        findStars.Object.SetActive(rarity > 0);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        finds.Alpha = about.Alpha = 0;
        foreach (var part in finds.Object.Children) PutOnHorizon(part.Rect);
        finds.Rect.AnchoredPosition = new(0, -Depth);
        if (IsPlain) return;
        _lit = new(_rim);
        figure.Material = _lit;
    }

    /// <summary>A tap ends the running reveal.</summary>
    private void Skip()
    {
        Finish();
        SpecialRewardPopup.Get()?.RequestSkip();
    }

    private void Fill(Find find)
    {
        finds.Rect.AnchoredPosition = new(0, -Depth);
        finds.Alpha = 0;
        var isPerson = find.Figure is { file.Length: > 0 };
        figure.Object.SetActive(isPerson);
        thing.Object.SetActive(!isPerson);
        // Signs are drawn small.
        thing.Rect.Size = Vector2.One * (string.IsNullOrEmpty(find.Picture?.spriteAtlasInfo) ? ThingSize : SignSize);
        (isPerson ? figure : thing).ImageRef = isPerson ? find.Figure : find.Picture;
        ShowRarity(find.Rarity);
        _lit?.Set("rim", LightOf(find.Rarity));

        (findName.Value, flavorTxt.Value) = (find.Name ?? "", find.Flavor ?? "");
        newMark.SetActive(find.MarkKey is not null);
        newMarkTxt.Key = find.MarkKey;
        findSkills.FillFixedComponents([.. find.Skills.Take(findSkills.Count)], static (display, skill) => display.Set(skill));
    }
}
