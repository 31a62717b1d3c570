using System.Collections;

/// <summary>The evening after an event: the ranks that the captain and the squadron have reached, and a table with all that this brings.</summary>
public sealed partial class EventResolutionPanel : UIPanel
{
    private readonly Text eventNameTxt = null!;
    private readonly Text endRankTxt = null!;
    private readonly SceneObject rankRosette = null!;
    private readonly SceneObject rankPlate = null!;
    private readonly SceneObject squadRoot = null!;
    private readonly Text endRankSquadTxt = null!;
    private readonly Text squadNoteTxt = null!;
    private readonly SceneObject winnerContainer = null!;
    private readonly WebSprite winnerImage = null!;
    private readonly Text winnerTxt = null!;

    private GameEvent? _event;
    private GameEvent.ResolutionResponse _result = new();
    private List<Reward> _rewards = [];
    private bool _isClaiming;
    private bool _isRefused;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;
    public override bool IsOnce => true;

    /// <summary>Asks how the event has ended for the player. A story that belongs to the end comes first.</summary>
    /// <param name="continuation"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    public static async void Open(GameEvent ended, Action? continuation)
    {
        var reply = await EventMessages.PrepareForResolution(ended.instance_id).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        var result = Ephemeral.DeserializeResponse<GameEvent.ResolutionResponse>(reply);
        if (ended.quest is Quest.NarrativeQuest { status: not Quest.Status.Completed } story)
            MissionResponsePanel.ShowNarrative(story, () => OpenWithResult(ended, result, continuation));
        else OpenWithResult(ended, result, continuation);
    }

    public static void OpenWithResult(GameEvent ended, GameEvent.ResolutionResponse result, Action? continuation) => UIMgr.Instance.EnsurePanel<EventResolutionPanel>(panel =>
    {
        (panel._event, panel._result) = (ended, result);
        panel.OpenBefore(continuation);
    });

    public override void OpenSample()
    {
        var sample = Character.Get.Events.FindAll(static e => e.rankBrackets is not null).MaxBy(static e => e.CanClaimRankRewards)!;
        OpenWithResult(sample, new() { final_rank = 7, final_squad_rank = 8, winning_faction_id = Character.Get.factions[0].id }, null);
    }

    /// <summary>It takes everything along. After a refusal it only leaves: the event waits for another try.</summary>
    public override void OnEscapePressed()
    {
        if (_isRefused) Return();
        else base.OnEscapePressed();
    }

    protected override void OnEnter()
    {
        Follow(ShowResult, Character.Get.EventsChanged);
        StageEvening();
    }

    protected override void OnExit()
    {
        StopRoutines();
        ClearTable();
        (_event, _isClaiming, _isRefused) = (null, false, false);
    }

    private void ShowResult()
    {
        // What has been claimed stays on the table until all is, and then the event is gone.
        if (_isClaiming || _event is not { } known) return;
        if (GameEvent.FindByInstanceId(known.instance_id) is not { } ended)
        {
            // The server has closed it, and its answer was lost.
            _isClaiming = true;
            StartRoutine(End(known));
            return;
        }
        _event = ended;
        eventNameTxt.SetPlain(ended.name);
        ShowRank(endRankTxt, _result.final_rank);
        // The last of the prizes is for everybody who took part, and no honour.
        var isHonoured = ended.rankBrackets?.FirstOrDefault(bracket => bracket.ContainsRank(_result.final_rank)) is { last: > 0 };
        rankRosette.SetActive(isHonoured);
        rankPlate.SetActive(!isHonoured);
        squadRoot.SetActive(ended.HasSquadrons);
        var hasSquadRank = _result.final_squad_rank > 0;
        ShowRank(endRankSquadTxt, _result.final_squad_rank);
        squadNoteTxt.Value = hasSquadRank ? LanguageManager.Get("EventYourSquadron") : _result.no_squad_reason ?? LanguageManager.Get("SquadronEventNoRank");
        var winner = Character.Get.FindFactionById(_result.winning_faction_id);
        winnerContainer.SetActive(winner is not null);
        winnerImage.ImageRef = winner?.icon;
        winnerTxt.Value = winner is null ? "" : LanguageManager.Get("EventWonBy", winner.name);

        List<Reward> rewards = [.. ended.FindRewardsForRank(_result.final_rank) ?? []];
        if (ended.HasSquadrons && hasSquadRank) rewards.AddRange(ended.squadronRankBrackets.RewardsForRank(_result.final_squad_rank) ?? []);
        rewards.AddRange(ended.AllUnclaimedRewards);
        if (_rewards.SequenceEqual(rewards)) return;
        _rewards = rewards;
        LayTable();
    }

    // The more digits, the smaller they are.
    private static void ShowRank(Text text, int rank) => text.Value = rank > 0 ? FormatUtil.FormatAmount(rank) : "–";

    /// <summary>Takes everything and closes the event. What has been earned on the way is claimed first.</summary>
    private async void OnClaim()
    {
        if (_event is not { } ended) return;
        _isClaiming = true;
        if (await Claim(ended))
        {
            StartRoutine(End(ended));
            return;
        }
        (_isClaiming, _isRefused) = (false, true);
        ShowResult();
    }

    private IEnumerator End(GameEvent ended)
    {
        using (UIMgr.Instance.MakeLockScope(this, fireEvent: false)) yield return ClearAway();
        Return();
        Character.Get.DispatchGameEventResolved(ended);
    }

    private static async Task<bool> Claim(GameEvent ended) =>
        (ended.AllUnclaimedRewards.Count == 0 || !ErrorPanel.TryHandleError(await EventMessages.ClaimThresholdRewards(ended.instance_id).SendAsync(lockUI: true)))
        && !ErrorPanel.TryHandleError(await EventMessages.ClaimRankRewards(ended.instance_id).SendAsync(lockUI: true));
}
