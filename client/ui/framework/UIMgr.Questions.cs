using System.Collections;
using Core.Coroutines;
using Core.Service;

/// <remarks>What opens by itself waits while the player is asked something.</remarks>
public sealed partial class UIMgr
{
    // Whoever has waited for an answer acts on it a moment later.
    private const int FramesToAct = 3;

    /// <summary>Whether a question waits for its answer.</summary>
    public bool IsAsking => allPanels.Exists(static panel => panel is { isEntered: true, IsQuestion: true });

    /// <summary>Opens something by itself: at once, or when the player has answered.</summary>
    public void WhenAnswered(Action open)
    {
        if (IsAsking) ServiceManager.Resolve<CoroutineService>().StartRoutine(Wait());
        else open();

        IEnumerator Wait()
        {
            yield return UntilAnswered();
            open();
        }
    }

    /// <summary>
    /// For whatever opens by itself: waits until nothing is asked, and until what the last answer has begun is done. It may have made an
    /// end of what was to open.
    /// </summary>
    public IEnumerator UntilAnswered()
    {
        if (!IsAsking) yield break;
        for (var quiet = 0; quiet < FramesToAct; quiet++)
        {
            if (IsAsking || IsAnyUILocked) quiet = -1;
            yield return null;
        }
    }
}
