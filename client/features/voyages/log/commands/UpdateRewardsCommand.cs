using System.Collections;
using ServerState.Voyage;

namespace Voyages;

/// <summary>Shows what has just been found, one thing after the other.</summary>
public sealed class UpdateRewardsCommand(VoyageDetailsPanel panel, Voyage voyage, List<Reward> rewards) : UICommand
{
    public const int JackpotRarity = 3;

    public IEnumerator Execute()
    {
        panel.Finds.Set(voyage.Rewards(), doAni: true, preview: false);
        foreach (var reward in rewards.Where(static reward => reward.quantity > 0))
            yield return SpecialRewardPopup.Await(popup => popup.ShowReward(reward, displayTime: 1, smallTextKeyOverride: "VoyageFound", playJackpot: reward.rarity >= JackpotRarity));
    }
}
