/// <summary>The bubble of a quest that waits for the captain.</summary>
public sealed class QuestNotifier : Component
{
    private Button btn = null!;
    private WebSprite characterImg = null!;
    private Image defaultSprite = null!;
    private Text questTxt = null!;
    private Quest _quest = null!;

    public Quest GetQuest() => _quest;

    public void SetQuest(Quest quest)
    {
        _quest = quest;
        btn.Object.GetOrAdd<TutorialID>().SetFullyQualifiedId($"HUD:{quest.symbol}");
        characterImg.ImageRef = quest.notifier_icon;
        defaultSprite.Object.SetActive(quest.notifier_icon is null);
        questTxt.Value = quest.name ?? "";
    }

    protected override void OnCreated() => btn.OnClick.Add(() => _quest.TravelAndResumeNoConfirm());
}
