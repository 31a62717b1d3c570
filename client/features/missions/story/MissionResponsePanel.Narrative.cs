/// <remarks>
/// A narrative quest. The panel goes ahead without waiting for the server, one answer at most: a further one is kept until the server
/// has heard the one before.
/// </remarks>
public sealed partial class MissionResponsePanel
{
    /// <summary>
    /// Answers are numbered from 0, so -1 can stand for no answer.
    /// </summary>
    private const int None = -1;

    private Quest.NarrativeQuest? quest;
    private Action? onComplete;
    private string screenId = "";
    /// <summary>
    /// The story told so far, screens and answers in turn, with no comma at the end: "" at the
    /// beginning, "a,r1" once answer 1 was given on screen a.
    /// </summary>
    private string comparePath = "";
    /// <summary>
    /// True from the beginning of an unstarted quest, or from Send, until the server is heard. An
    /// answer given meanwhile goes to queuedResponseId.
    /// </summary>
    private bool waitingForNarrativeResponse;
    private bool _isStarting;
    private int queuedResponseId = None;
    private int showingParaphraseFullTextIndex = None;

    /// <param name="onComplete">Runs when the story has been told to its end.</param>
    public static void ShowNarrative(Quest.NarrativeQuest quest, Action? onComplete) => UIMgr.Instance.EnsurePanel<MissionResponsePanel>(panel =>
    {
        (panel.quest, panel.onComplete, panel._confirmContext) = (quest, onComplete, null);
        // A panel that is already entered begins the story here; otherwise OnEnter does so once it
        // has opened.
        if (panel.isEntered) panel.BeginNarrative();
        else panel.Open();
    });

    /// <summary>Leaves a story that the server has not begun.</summary>
    /// <remarks>The answer may be quicker than the panel.</remarks>
    public static void Abandon(Quest quest) => UIMgr.Instance.EnsurePanel<MissionResponsePanel>(panel =>
    {
        if (panel.isEntered && panel.quest == quest) panel.CloseForGood();
    });

    public override void OpenSample()
    {
        quest = Character.Get.freestandingQuests.OfType<Quest.NarrativeQuest>().FirstOrDefault();
        _confirmContext = quest is not null ? null
            : new() { speakerName = "Ilka Voss", speakerImage = new("crew_full_body/ilka_voss"), text = LanguageManager.Get("StorySample"), confirmText = LanguageManager.Get("Continue") };
        Open();
    }

    private void BeginNarrative()
    {
        // A panel that stayed open may still hold the queued answer of the story before.
        ForgetAnswers();
        if (quest!.status == Quest.Status.Unstarted)
        {
            // The first screen shows at once, but an answer to it is queued until OnQuestChanged
            // sees the quest begun.
            waitingForNarrativeResponse = _isStarting = true;
            Follow(OnQuestChanged, Character.Get.QuestsChanged);
        }
        ShowRecorded();
    }

    private void ForgetAnswers()
    {
        waitingForNarrativeResponse = _isStarting = false;
        queuedResponseId = showingParaphraseFullTextIndex = None;
    }

    /// <summary>Shows where the server says that the story stands.</summary>
    private void ShowRecorded()
    {
        // Null or a path without a comma counts as the beginning: "a" becomes "", while "a,r0,"
        // becomes "a,r0".
        comparePath = quest!.current_quest_path is { } path && path.Contains(',') ? path.TrimEnd(',') : "";
        ShowNextScreen();
    }

    private void ShowNextScreen()
    {
        if (FindNextScreen() is not { } next)
        {
            EndNarrative();
            return;
        }
        screenId = next;
        BuildScreen();
    }

    // All ways through the story are known. The one that begins as the player has gone tells what follows.
    private string? FindNextScreen()
    {
        // The added comma keeps "a,r1" from matching a path through "a,r10". From "a,r1", the path
        // "a,r1,b,r0" gives "b". Of several matches the last in the list decides; without any, the
        // result is null and the story ends.
        var gone = comparePath.Length == 0 ? "" : comparePath + ",";
        return quest!.compiled_paths.FindLast(path => path.Length > gone.Length && path.StartsWith(gone, StringComparison.Ordinal))?[gone.Length..].Split(',')[0];
    }

    /// <summary>The story stays until its rewards can take its place: the screen below would flash up between them.</summary>
    private async void EndNarrative()
    {
        // Copied because another story may replace the fields during the wait, and OnExit clears
        // them.
        var (ended, mission, then) = (quest!, quest!.mission, onComplete);
        Rewards? rewards;
        using (UIMgr.Instance.MakeLockScope(this, true))
        {
            rewards = await ended.FindRewardsAsync();
            if (rewards is { Empty: false }) await UIMgr.Instance.EnsurePanelAsync<RewardsPanel>();
        }
        // The last answer may turn out to be refused during the wait. OnRefused takes the story
        // back then, so nothing is closed or shown here.
        if (ended.IsAnswerRefused) return;
        if (quest == ended) CloseForGood();
        // This is null only when there is neither a mission nor a callback, so the last branch
        // below can call it outright.
        Action? next = mission is null ? then : () =>
        {
            mission.Continue(ended);
            then?.Invoke();
        };
        if (rewards is { Empty: false }) RewardsPanel.Build().FromQuestType(Quest.QuestType.NarrativeQuest).Rewards(rewards).NarrativeText(ended.name).OnConfirm(next).Show();
        // No mission goes on that would tell of a new level.
        else if (mission is null) RewardsPanel.ShowLevelUpOrNext(null, next);
        else next!();
    }

    private void BuildNarrativeScreen(Quest.NarrativeQuest story)
    {
        if (story.GetQuestScreenById(screenId) is not { } screen)
        {
            Log.Error($"The quest {story.symbol} has no screen {screenId}");
            CloseForGood();
            return;
        }
        ShowNarrator(screen.text, screen.speaker_name, screen.speaker_image, screen.voice_over_bundle);
        var offered = Offered(screen);
        // A single answer goes on the confirm button as option 0, in its short form if it has one.
        // Without any answer, the press on Continue is still sent as option 0.
        if (offered is [var only]) ShowConfirm(only.paraphrase is { Length: > 0 } brief ? brief : only.text ?? "", only.rewards);
        else if (offered.Count == 0) ShowConfirm(LanguageManager.Get("Continue"), null);
        else
            for (var i = 0; i < Math.Min(offered.Count, options.Count); i++)
            {
                // A short form keeps its rewards back, apart from the dispute points.
                var isBrief = IsBrief(offered[i]);
                options[i].Show(isBrief ? offered[i].paraphrase : offered[i].text, isBrief, isBrief ? null : offered[i].rewards);
                if (isBrief) options[i].ShowDisputePoints(story.mission?.GetDispute(), offered[i].rewards);
            }
    }

    /// <summary>
    /// Ids that match no response of the screen are dropped. Send finds the chosen answer by its
    /// position in this list.
    /// </summary>
    private List<Quest.NarrativeResponse> Offered(Quest.NarrativeText screen) =>
        [.. Quest.NarrativeQuest.GetScreenResponseIds(screenId).Select(screen.responses.ElementAtOrDefault).OfType<Quest.NarrativeResponse>()];

    private static bool IsBrief(Quest.NarrativeResponse response) => !string.IsNullOrEmpty(response.paraphrase);

    private void ChooseInNarrative(int option)
    {
        // While an answer is told in full, a press only moves on, since Send has already sent that
        // answer.
        if (showingParaphraseFullTextIndex != None)
        {
            var told = showingParaphraseFullTextIndex;
            showingParaphraseFullTextIndex = None;
            Advance(told);
        }
        else if (!waitingForNarrativeResponse) Send(option);
        else if (queuedResponseId == None) queuedResponseId = option;
    }

    private void Send(int option)
    {
        // Set before Ask, whose reply clears it. Ask in turn comes before Advance, because it
        // reads screenId, which Advance changes.
        waitingForNarrativeResponse = true;
        Ask(quest!, option);
        var screen = quest!.GetQuestScreenById(screenId)!;
        if (Offered(screen).ElementAtOrDefault(option) is { } chosen && IsBrief(chosen)) TellInFull(chosen, option);
        else Advance(option);
    }

    private async void Ask(Quest.NarrativeQuest asked, int option)
    {
        var reply = await asked.ChooseResponseAsync(screenId, option);
        if (asked.IsAnswerRefused) OnRefused(asked, reply);
        else OnAnswered(asked);
    }

    private void TellInFull(Quest.NarrativeResponse chosen, int option)
    {
        showingParaphraseFullTextIndex = option;
        // Read before ShowNarrator, which hides the options and with them their points. It is null
        // for a single answer, which has no option button.
        var points = options[option].DisputePoints;
        ShowNarrator(chosen.text, LanguageManager.Get("YourResponse"), Character.Get.crewAvatar?.fullBody, null);
        ShowConfirm(LanguageManager.Get("Continue"), null);
        if (points is null) return;
        disputePoints.Object.SetActive(true);
        disputePoints.SetFrom(points);
        disputePoints.AnimateAcquisition();
    }

    private void Advance(int option)
    {
        // From "a,r1", answer 0 on screen b gives "a,r1,b,r0", the form in which FindNextScreen
        // compares paths.
        comparePath = $"{(comparePath.Length == 0 ? "" : comparePath + ",")}{screenId},r{option}";
        ShowNextScreen();
    }

    private void OnQuestChanged()
    {
        // Other changes to quests arrive here too. Only the first one that finds this quest begun
        // counts, and it releases a queued answer just as a reply does.
        if (!_isStarting || quest is not { status: not Quest.Status.Unstarted } started) return;
        _isStarting = false;
        OnAnswered(started);
    }

    private void OnAnswered(Quest.NarrativeQuest asked)
    {
        // The panel may show something else by the time the reply comes.
        if (asked != quest) return;
        waitingForNarrativeResponse = false;
        if (queuedResponseId == None) return;
        var next = queuedResponseId;
        // Emptied before Send, so that the next answer can be queued behind this one.
        queuedResponseId = None;
        Send(next);
    }

    /// <summary>The server has not heard the answer, so the story goes back to where it was given.</summary>
    private async void OnRefused(Quest.NarrativeQuest asked, NetMsg.Response reply)
    {
        ErrorPanel.DoStandardError(reply);
        if (asked != quest) return;
        // A queued answer or a full text belongs to the way that was refused.
        ForgetAnswers();
        // Another answer may have been heard before, whose reply was lost.
        await NetMsg.Truth;
        // Checked again, since the panel may have closed or changed stories during the wait.
        if (asked != quest) return;
        if (asked.status == Quest.Status.Completed) EndNarrative();
        else ShowRecorded();
    }
}
