/*
 * Keeps the chosen team in step with the slots, judges whether it may go, and carries it into a
 * run. A slot's change arrives in ChangeCrew, which stores it in selectedCrew and has UpdateCrew
 * redraw chances, traits, warning and start button. OnStartMission goes through its checks, then
 * the purchase popup leads to StartRun, by way of ChooseContainer for a continuum quest. From
 * there on the choice travels as a Run, a copy that no longer depends on the panel's fields.
 */
using Conflict;
using Game;
using Kelm.Scripts.UI.Panels;

/// <remarks>The team, and whether it may go.</remarks>
public sealed partial class ConflictCrewSelectPanel
{
    /// <summary>
    /// Entry i belongs to crewSlots[i], with null for an empty place. ChangeCrew lengthens the list
    /// on demand, so it can be shorter than crewSlots until the slots have reported.
    /// </summary>
    private readonly List<Crew?> selectedCrew = [];
    private readonly Text requirementsNotMetTxt = null!;
    private readonly SceneObject suggestedTraits = null!;
    private readonly SceneObject traitGrid = null!;
    private readonly List<ConflictTraitItem> _traitItems = [];
    private bool _updatesOnCrewChange = true;
    // What keeps the chosen team from the end, or from a fair way there.
    private ConflictAdvice? _warning;

    /// <summary>Every place is taken by somebody who is free and what the conflict asks for.</summary>
    public bool CrewMeetsRequirements => selectedCrew.Count == crewSlots.Count && selectedCrew.TrueForAll(crew =>
        crew is { ActiveStatus: CrewActiveStatus.Idle } && _quest.crew_requirements?.MeetsRequirements(crew) != false);

    ISnapshot ISnapshotable.CreateSnapshot() => new ConflictCrewSelectPanelSnapshot(_context, _quest, _currentMasteryLevel, [.. selectedCrew]);

    void ISnapshotable.RestoreSnapshot(ISnapshot snapshot)
    {
        if (snapshot is not ConflictCrewSelectPanelSnapshot saved) return;
        (_context, _quest, _currentMasteryLevel) = (saved.Context, saved.Quest, saved.MasteryLevel);
        // OfType drops the empty places, so the team closes up and its count is the index of the
        // first free slot. Saved as [A, null, C], it comes back as A and C, and _slotToFill is 2.
        // With three slots, a full team gives 3, which OnEnter ignores as out of range.
        _initialCrew = [.. saved.Crews.OfType<Crew>().Select(crew => crew.id)];
        _slotToFill = _initialCrew.Count;
    }

    public bool AnyCrewCanComplete(Challenge challenge) => selectedCrew.Exists(crew => crew is not null && challenge.IsAchievableFor(crew, _currentMasteryLevel));

    /// <summary>Those who went the last time, as far as they could go now.</summary>
    private IReadOnlyList<int> LastTeam => _quest.crew?.FindAll(id => Character.Get.FindCrew(id) is { } member && _quest.CanSend(member)) ?? [];

    /// <summary>
    /// Ids beyond the number of slots are ignored, and slots beyond the ids start empty. Nothing is
    /// redrawn here, so the caller has to follow up with ShowQuest, as OnEnter does.
    /// </summary>
    private void InitSelectedCrew(IReadOnlyList<int> ids)
    {
        _updatesOnCrewChange = false;
        selectedCrew.Clear();
        for (var i = 0; i < crewSlots.Count; i++) crewSlots[i].Init(_quest, i < ids.Count ? Character.Get.FindCrew(ids[i]) : null);
        _updatesOnCrewChange = true;
    }

    private void ChangeCrew(int index, Crew? crew)
    {
        while (selectedCrew.Count <= index) selectedCrew.Add(null);
        selectedCrew[index] = crew;
        // Nobody can be in two places.
        if (crew is not null)
        {
            // A slot emptied here can come back into ChangeCrew with null, which skips this block,
            // so the calls don't go round in circles.
            foreach (var other in crewSlots.Where((slot, i) => i != index && slot.crew == crew)) other.SetCrew(null);
        }
        if (_updatesOnCrewChange) UpdateCrew();
    }

    private void UpdateCrew()
    {
        // Comes before the tooltip's refresh, which reads the chances set here to tell whether a
        // team arrives too tired.
        ShowChances([.. selectedCrew.OfType<Crew>()]);
        nodeField.UpdateChallengeIcons(selectedCrew);
        tooltip.Refresh(_currentMasteryLevel, selectedCrew);
        ShowSuggestedTraits();
        var next = crewSlots.Find(slot => slot.crew is null);
        foreach (var slot in crewSlots) slot.IsNext = slot == next;
        var isReady = CrewMeetsRequirements;
        // Advice is worked out just for a team that may go at an open level; isReady has ruled out
        // the nulls that the conversion can't take. It must be set before ShowWhatIsMissing, which
        // reads it.
        _warning = isReady && CurrentDifficultyLocked() is null ? ConflictAdvice.Before(_quest, _currentMasteryLevel, selectedCrew.ConvertAll(static member => member!)) : null;
        requirementsNotMetTxt.Object.SetActive(!isReady || _warning is not null);
        ShowWhatIsMissing();
        startBtn.Interactable = isReady && CurrentDifficultyLocked() is null;
        startBtn.SetMain(_warning is null, Theme.Color("quiet"), Theme.Color("lit"));
    }

    /// <summary>Who will be worn out by then is known once the team is complete. Until then everybody counts as rested.</summary>
    private void ShowChances(IReadOnlyList<Crew> team)
    {
        tooltip.chances = team.Count == crewSlots.Count ? new TeamOutlook(_quest, _currentMasteryLevel, team.Count, team).ChancesOf(team) : null;
        foreach (var node in nodeField.Nodes)
        {
            // A complete team has a figure at the challenge's index in the quest, so the nodes
            // must already show this quest's challenges. Otherwise the best single chance among
            // the members who pass IsFor counts, or 0 when there are none: members at 0.4 and 0.7
            // give 0.7.
            node.chance = tooltip.chances?[_quest.challenges.IndexOf(node.challenge)]
                ?? team.Where(node.challenge.IsFor).Select(member => node.challenge.CalculateSuccessChance(member, _currentMasteryLevel).Success).DefaultIfEmpty().Max();
        }
    }

    private void ShowWhatIsMissing()
    {
        // The first reason that applies wins: a busy member, then an unmet requirement that has a
        // description, then the advice. With nobody chosen, Find gives null and TrueForAll is true
        // for the empty list, so the text asks for a complete team.
        var chosen = selectedCrew.OfType<Crew>().ToList();
        if (chosen.Find(static crew => crew.ActiveStatus != CrewActiveStatus.Idle) is { } busy) requirementsNotMetTxt.SetPlain($"{LanguageManager.Get("WithColon", busy.name)} {busy.LocalizedActiveStatus()}");
        else if (_quest.crew_requirements is { description: { Length: > 0 } asked } requirement && !chosen.TrueForAll(requirement.MeetsRequirements)) requirementsNotMetTxt.SetPlain(asked);
        else if (_warning is { } advice) requirementsNotMetTxt.SetTextLocalized(advice.Key, advice.Values);
        else requirementsNotMetTxt.SetTextLocalized("ConflictTeamIncomplete", crewSlots.Count);
    }

    /// <summary>All traits that help somewhere on the board; those that the team has stand out.</summary>
    private void ShowSuggestedTraits()
    {
        var traits = _quest.traits_used ?? [];
        suggestedTraits.SetActive(traits.Count > 0);
        while (_traitItems.Count < traits.Count) _traitItems.Add(Templates.Create<ConflictTraitItem>("ConflictTrait", traitGrid));
        // Items are kept from quest to quest and hidden first. Zip stops at the shorter list, so
        // with five items and three traits the last two stay hidden.
        foreach (var item in _traitItems) item.Object.SetActive(false);
        foreach (var (item, trait) in _traitItems.Zip(traits)) item.Set(ConfigFromServer.Instance.NameForTrait(trait), null, selectedCrew.Have(trait, includeHidden: true), Style);
    }

    private async void OnStartMission()
    {
        if (!CrewMeetsRequirements)
        {
            ConfirmationPopupPanel.Tell("ConflictRequirementsTitle", "ConflictRequirementsText");
            return;
        }
        if (!_quest.IsMissionActive())
        {
            OnCloseClick();
            ConfirmationPopupPanel.Tell("CadetChallengeOverTitle", "CadetChallengeOverBody");
            return;
        }
        if (_quest.IsContinuum && Character.Get.activeConflict is { IsPlayed: true } other)
        {
            ConfirmationPopupPanel.Tell("ContinuumTeamAwayTitle", "ContinuumTeamAway", other.title);
            return;
        }
        // A warning leaves the start button usable, so the doubt is raised here. The question
        // stands while the screen is entered and the same advice applies; without a yes the
        // attempt ends.
        if (_warning is { } advice && !await ConfirmationPopupPanel.Build().TTitle(advice.KnowsTrick ? "DifficultyHard" : "DifficultyHopeless").TMessage(advice.Key, advice.Values)
            .TDeed("ConflictHopelessGo").CancelText(LanguageManager.Get("ConflictHopelessBack")).Doubt().While(() => Entered && _warning == advice).ShowAsync()) return;
        // What is lacking is asked for before a container is opened for nothing.
        PurchasePopupPanel.Build().Cost(ExpectedCost).OnCompletion(_quest.IsContinuum ? ChooseContainer : () => StartRun(Chosen())).Show();
    }

    // Leaving the screen empties its places.
    private Run Chosen() => new(_quest, _context, _currentMasteryLevel, selectedCrew.ConvertAll(member => member!.id));

    /// <summary>The way into the continuum opens with a container. Without one the team still stands ready.</summary>
    private void ChooseContainer()
    {
        // Both are taken before the containers open: the callbacks run later, when the panel's
        // fields may hold something else.
        var (run, cost) = (Chosen(), ExpectedCost);
        ContinuumContainersPanel.Open(() =>
        {
            GoBack(run);
            ConfirmationPopupPanel.Tell("ContinuumMissionNoContainerSelectedTitle", "ContinuumMissionNoContainerSelectedMessage");
        }, disableRedeem: false, () =>
        {
            if (Account.Instance.CanPay(cost)) StartRun(run);
            else
            {
                // The energy has gone into another container meanwhile.
                ComeBack(run);
                // No completion is given, so paying here doesn't start the run; the player presses
                // start again on the reopened screen.
                PurchasePopupPanel.Build().Cost(cost).Show();
            }
        });
    }

    /// <summary>A container that has led nowhere is full again.</summary>
    private static void ComeBack(Run run)
    {
        Game.Continuum.ContinuumMessages.GetContainers().Send();
        GoBack(run);
    }

    private static void GoBack(Run run) => Open(run.Quest, run.Context, run.Level, run.Crew);

    /// <summary>
    /// Static, and given the choice as a Run, because the selection screen may be gone by the time
    /// a container has been chosen. On an error outside the continuum the screen is left as it
    /// stands.
    /// </summary>
    private static async void StartRun(Run run)
    {
        var reply = await MissionMessages.StartConflict(run.Quest.id, run.Crew, run.Level, run.Quest.IsContinuum).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply))
        {
            run.Quest.FindMission()?.LastLevel = run.Level;
            // There is nothing more to prepare.
            foreach (var left in new UIPanel?[] { UIMgr.Instance.FindPanel<ConflictCrewSelectPanel>(), UIMgr.Instance.FindPanel<ContinuumContainersPanel>() })
                if (left is not null) UIMgr.Instance.Forget(left);
            if (Character.Get.activeConflict is { } started) ConflictPanel.Open(started, run.Context);
        }
        else if (run.Quest.IsContinuum) ComeBack(run);
    }

    /// <summary>What the player has chosen to set out with.</summary>
    private sealed record Run(ConflictQuest Quest, QuestContext Context, Quest.MasteryLevel Level, List<int> Crew);

    public sealed record ConflictCrewSelectPanelSnapshot(QuestContext Context, ConflictQuest Quest, Quest.MasteryLevel MasteryLevel, Crew?[] Crews) : ISnapshot;
}
