/*
 * Fills the posts of a voyage with crew, one by one through the picker or all open ones in
 * FillPosts. BuildPosts makes a post for each slot, and a click on one leads to ChooseFor, which
 * marks it and opens the picker. The picker calls back to sort, decorate and select, and these
 * callbacks read the post from _postToFill. The description and the bonus calculator must be set
 * before the picker opens.
 */
using Game.PinnedCrew;
using ServerState.Voyage;

/// <remarks>The posts, and who could take them.</remarks>
public sealed partial class VoyageSelectPanel
{
    private const double CenterTime = 0.2;

    private readonly SelectCrewPanel crewPicker = null!;
    private readonly ScrollView postScroll = null!;
    private readonly SceneObject postRoot = null!;
    private readonly List<WebSprite> figures = [];

    private readonly List<VoyageSelectionCrew> _posts = [];
    /// <summary>
    /// Stays set after the picker has closed; only the marks on the posts are cleared then.
    /// </summary>
    private VoyageSelectionCrew? _postToFill;
    private SelectCrewPanel.SelectCrewPanelState? _pickerState;

    /// <summary>
    /// Filling posts and sorting the picker both use this, so they agree on who is best.
    /// </summary>
    private SelectCrewPanel.CrewSkillEvaluator SkillEvaluator => _description!.IsVoyageEvent ? SelectCrewPanel.Builder.EvaluateSkillMaxProficiency : static (crew, skill) => ModifiedSkillValue(crew, skill);

    /// <summary>Gives each open post to the best of those who are free.</summary>
    internal void FillPosts()
    {
        // The crew are filtered anew for each post, so keeping one person out of two posts rests
        // on his status no longer being Idle once he is set. If nobody fits, MaxBy gives null and
        // the post stays open.
        foreach (var post in _posts.Where(static post => post.Crew is null))
            post.SetCrew(Character.Get.crew.Where(crew => crew.ActiveStatus == CrewActiveStatus.Idle && crew.HasSkill(post.Slot.skill)).MaxBy(crew => SkillEvaluator(crew, post.Slot.skill)));
        ShowTotals();
    }

    private static string Title(Skill skill) => LanguageManager.Get(skill switch
    {
        Skill.command_skill => "CrewSelectCommand",
        Skill.diplomacy_skill => "CrewSelectDiplomacy",
        Skill.engineering_skill => "CrewSelectEngineering",
        Skill.security_skill => "CrewSelectSecurity",
        Skill.science_skill => "CrewSelectScience",
        Skill.medicine_skill => "CrewSelectMedicine",
        _ => "CrewSelect",
    });

    private void BuildPosts(VoyageDescription description)
    {
        // The list and the objects are emptied together, since CenterOn and ShowFigures go by a
        // post's index in the list.
        _posts.Clear();
        postRoot.ClearChildren();
        foreach (var slot in description.crewSlots)
        {
            var post = Templates.Create<VoyageSelectionCrew>("VoyagePost", postRoot);
            post.Setup(slot, description, _bonusCalculator);
            // Crew is read at the click, so the picker starts with whoever holds the post then.
            post.OnClick.Add(clicked => ChooseFor(clicked, clicked.Crew));
            _posts.Add(post);
        }
        postScroll.HorizontalPosition = 0;
    }

    /// <summary>Opens the picker for a post.</summary>
    private void ChooseFor(VoyageSelectionCrew post, Crew? current)
    {
        // Must come before the picker is shown, because sorting and decorating read _postToFill.
        MarkPost(post);
        CenterOn(post);
        var skill = post.Slot.skill;
        crewPicker.Build().Title(Title(skill)).CurrentCrew(current).CurrentCrewIsSelected().Clickable()
            .AddCrewFilter(crew => crew.ActiveStatus is CrewActiveStatus.Idle or CrewActiveStatus.PendingOnVoyage && crew.HasSkill(skill))
            .SetCrewSkillEvaluator(SkillEvaluator).SetDefaultCrewSorter(DefaultCrewSorter).SetToggleFilterCapacity(3).ForceSkillDisplay([skill])
            .CardDecorator(DecorateCard).ShowActiveStatus(true).ShowCloseButton()
            .UsePinMode().SetFeaturePinProvider(new StandardPinProvider(_description!.IsVoyageEvent ? Feature.VoyageEvent : Feature.Voyage))
            .OnSelected(OnCrewSelect).OnClose(() => MarkPost(null)).Show();
        if (_pickerState is { } state) crewPicker.RestoreState(state);
    }

    private void MarkPost(VoyageSelectionCrew? filled)
    {
        // Null takes the mark off each post but keeps the last one remembered.
        _postToFill = filled ?? _postToFill;
        foreach (var post in _posts) post.IsBeingFilled = post == filled;
    }

    private void CenterOn(VoyageSelectionCrew post)
    {
        // Content no wider than the view can't scroll, and the division below would have zero or
        // less under it.
        if (postScroll.Content is not { } content || content.Width <= postScroll.Rect.Width) return;
        // Takes the posts as equally wide. With 6 posts, content 1200 wide and a view of 600, the
        // third gives 2.5 / 6 * 1200 - 300 = 200, thus position 0.33. The first gives -200, which
        // is clamped to 0.
        var place = (_posts.IndexOf(post) + 0.5f) / _posts.Count * content.Width - postScroll.Rect.Width / 2;
        var to = Math.Clamp(place / (content.Width - postScroll.Rect.Width), 0, 1);
        Tween.To(postScroll, static view => view.HorizontalPosition, static (view, position) => view.HorizontalPosition = position, to, CenterTime);
    }

    /// <summary>The best first. Who has a post comes last.</summary>
    private int DefaultCrewSorter(Crew a, Crew b)
    {
        // Comparing b with a puts the higher value first; equal values are ordered by symbol,
        // backwards.
        return Value(b).CompareTo(Value(a)) is not 0 and var order ? order : string.CompareOrdinal(b.symbol, a.symbol);

        float Value(Crew crew) => crew is { Available: true, ActiveStatus: not CrewActiveStatus.PendingOnVoyage } ? SkillEvaluator(crew, _postToFill!.Slot.skill) : 0;
    }

    /// <summary>Says what somebody brings, or which post he has.</summary>
    private void DecorateCard(CrewCard card)
    {
        if (card.crew is not { } crew || _postToFill is not { } post) return;
        card.SetSkillModifier(ModifiedSkillValue);
        var bonus = _bonusCalculator!.ForCrew(post.Slot, crew);
        var seat = _posts.Find(other => other.Crew == crew);
        var adds = bonus > 0 ? LanguageManager.Get("VoyageCrewAdds", bonus) : null;
        // On the way of an event, people roll within their ranges.
        if (_description!.IsVoyageEvent && crew.GetSkill(post.Slot.skill) is { } range) adds = string.Join(" · ", new[] { FormatUtil.Range(range.range_min, range.range_max), adds }.OfType<string>());
        // Somebody with a post shows its name instead of what he would add.
        card.SetStatus(seat is not null ? seat.Slot.name : adds);
    }

    /// <summary>Gives somebody the post. Who has another one already stays there, and the picker goes to that.</summary>
    private void OnCrewSelect(Crew? crew)
    {
        if (crew is null || _postToFill is not { } post) return;
        // Someone idle takes the post. Someone who isn't leads the picker to his other post, or
        // closes it if he has none or holds this very one.
        if (crew.ActiveStatus == CrewActiveStatus.Idle)
        {
            post.SetCrew(crew);
            crewPicker.OnCloseClick();
            ShowTotals();
        }
        else if (_posts.Find(other => other.Crew == crew) is { } seat && seat != post) ChooseFor(seat, crew);
        else crewPicker.OnCloseClick();
    }

    /// <summary>Whoever has a post waits at the quay.</summary>
    private void ShowFigures()
    {
        // Figures and posts are paired by index: a figure without a post or crew is hidden, and
        // posts beyond the last figure get none.
        for (var i = 0; i < figures.Count; i++)
        {
            var crew = i < _posts.Count ? _posts[i].Crew : null;
            figures[i].Object.SetActive(crew is not null);
            figures[i].ImageRef = crew?.full_body;
        }
    }
}
