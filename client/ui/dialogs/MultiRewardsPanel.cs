using Kelm.Scripts.UI.Controls;

/// <summary>Shows the player a reward. Whoever opens the panel fills its slot.</summary>
public sealed class MultiRewardsPanel : UIPanel
{
    public Button closeBtn = null!;
    public Button continueBtn = null!;
    public SelectedItemInfoDisplay oneRewardItem = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;
}
