/*
 * Fills the row of the phase that is open with its number, story and vote, and keeps the countdown
 * of a running attempt current. Set stores the content before it hands ShowAttempt to Follow,
 * because ShowAttempt reads it without a null check. The vote has three cases: cast, still to be
 * cast, or no vote at all, which hides both groups.
 */
namespace ExpeditionModule;

/// <summary>The present phase of an expedition: its story, the player's vote, and the attempt that is under way.</summary>
public sealed class ActivePhaseDisplay : Component
{
    private readonly Text phaseTitle = null!;
    private readonly Text description = null!;
    private readonly Text activeRunText = null!;
    private readonly SceneObject votedRoot = null!;
    private readonly SceneObject notVotedRoot = null!;
    private readonly Text voteText = null!;

    private GameEvent.ExpeditionContent? _content;

    public void Set(GameEvent shown, GameEvent.ExpeditionContent content)
    {
        _content = content;
        phaseTitle.SetTextLocalized("EventPhaseNumSingle", shown.opened_phase + 1);
        description.Value = content.phaseSummary ?? "";
        votedRoot.SetActive(content.vote is not null);
        notVotedRoot.SetActive(content.vote is null && content.hasVote);
        voteText.Value = content.vote ?? "";
        // Only a running attempt needs the tick of each second; otherwise null is passed and no
        // clock drives the row.
        this.Follow(ShowAttempt, content.attemptEndsAt.IsIncomplete ? Seconds.Passed : null);
    }

    private void ShowAttempt()
    {
        var isRunning = _content!.attemptEndsAt.IsIncomplete;
        activeRunText.Object.SetActive(isRunning);
        if (isRunning) activeRunText.SetTextLocalized("ExpeditionAttemptInProgress", _content.attemptEndsAt.FormatSecondsFromNow());
    }
}
