using Kelm.Scripts.UI.Controls;

/// <summary>Shows the player something that he has been given. Whoever opens it fills the slot.</summary>
public sealed class MultiRewardsPanel : UIPanel
{
    public Button closeBtn = null!;
    public Button continueBtn = null!;
    public SelectedItemInfoDisplay oneRewardItem = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;
}
