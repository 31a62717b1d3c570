/*
 * Runs the choice from one roll as a modal panel. OpenAsync hands over the reward that stands for
 * the roll and opens the panel; OnEnter then starts Reveal, which awaits the choice, shows what
 * was granted and closes. The task of OpenAsync ends with the panel's exit.
 */
using System.Collections;
using Game.Behold;

namespace Game;

/// <summary>Lets the player choose from a roll that a feature has held until now.</summary>
public sealed class BeholdPanel : UIPanel
{
    private RewardStage stage = null!;
    private readonly Text title = null!;
    private BeholdDisplay _beholdDisplay = null!;
    private Reward _reward = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    /// <summary>Ends when the panel has closed again.</summary>
    /// <param name="reward">The one that stands for the roll: <see cref="BeholdRewardRoll.MakeRewardProxy"/>.</param>
    public static async Task OpenAsync(Reward reward)
    {
        var (panel, exit) = await UIMgr.Instance.EnsureModalAsync<BeholdPanel>();
        // Must be set before the panel opens, since Reveal reads it.
        panel._reward = reward;
        panel.Open();
        await exit;
    }

    public override void OpenSample()
    {
        _reward = Character.Get.BeholdRewardRolls[0].MakeRewardProxy();
        Open();
    }

    protected override void OnEnter()
    {
        SpecialRewardPopup.Get()?.Stage = stage;
        stage.PortalOpen();
        title.Object.SetActive(true);
        StartRoutine(Reveal());
    }

    protected override void OnExit()
    {
        // Stopped before the cleanup, which clears the choice that a running Display waits on and
        // would let it go on.
        StopRoutines();
        _beholdDisplay.Cleanup();
        stage.Leave();
    }

    private IEnumerator Reveal()
    {
        if (_reward.instance?.GetBeholdRewardRoll() is { } roll)
        {
            Reward? chosen = null;
            // A routine returns no value, so the callback carries the reward out. It stays null
            // when the player leaves the choice for later, and then nothing is revealed.
            yield return _beholdDisplay.Display(BeholdChoice.Of(roll), reward => chosen = reward);
            title.Object.SetActive(false);
            if (chosen is not null) yield return SpecialRewardPopup.Await(popup => popup.ShowReward(chosen, displayTime: 1));
        }
        else Log.Warning($"The player has no reward roll {_reward.instance?.id}");
        Close();
    }
}
