/*
 * Explains voyages on one page: OnEnter puts the current ship in the sky, types out the text and
 * fills the reward examples from the common voyage, and OnExit stops the typing.
 */
using Voyages;

/// <summary>Explains voyages, with examples of what they bring.</summary>
public sealed class VoyageInfoPanel : UIPanel
{
    private readonly VoyageSky sky = null!;
    private readonly TextTypewriter typewriterText = null!;
    private readonly List<ItemDisplay> exampleRewards = [];

    private readonly View3D shipView = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <param name="onReturn"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    public static void Open(Action? onReturn) => UIMgr.Instance.EnsurePanel<VoyageInfoPanel>(panel => panel.OpenBefore(onReturn));

    public override void OpenSample() => Open(null);

    protected override void OnCreated()
    {
        base.OnCreated();
        sky.Front = shipView;
    }

    protected override void OnEnter()
    {
        sky.Show(Character.Get.CurrentShip);
        typewriterText.PlayText(LanguageManager.Get("VoyageInfo1"));
        var examples = VoyageService.Instance.GetVoyageDescriptionCommon()?.potentialRewards ?? [];
        // Goes by the displays and not the rewards: with four displays and three rewards the
        // fourth is hidden, with six rewards the last two are left out. Without a common voyage
        // all are hidden.
        for (var i = 0; i < exampleRewards.Count; i++)
        {
            exampleRewards[i].Object.SetActive(i < examples.Count);
            if (i < examples.Count) exampleRewards[i].Set(examples[i]);
        }
    }

    protected override void OnExit() => typewriterText.StopTypeText();
}
