/// <summary>The bubble of a quest that waits for the captain.</summary>
public sealed class QuestNotifier : Component
{
    internal Button btn = null!;
    private WebSprite characterImg = null!;
    private Image defaultSprite = null!;
    private Text questTxt = null!;
    private Text? whereTxt = null;
    private Quest _quest = null!;

    public Quest GetQuest() => _quest;

    public void SetQuest(Quest quest)
    {
        _quest = quest;
        btn.Object.GetOrAdd<TutorialID>().SetFullyQualifiedId($"HUD:{quest.symbol}");
        characterImg.ImageRef = quest.notifier_icon;
        defaultSprite.Object.SetActive(quest.notifier_icon is null);
        questTxt.Value = quest.name ?? "";
        ShowWhere();
    }

    /// <summary>Tells the place, as long as the ship is somewhere else.</summary>
    public void ShowWhere()
    {
        whereTxt?.Object.SetActive(!_quest.IsHere);
        whereTxt?.Value = _quest.FindPlace()?.displayName ?? "";
    }

    /// <summary>Whether it is the one thing to do now.</summary>
    public void SetMain(bool isMain) => btn.SetMain(isMain, otherwise: "pill-button");

    protected override void OnCreated()
    {
        btn.Label = questTxt;
        btn.OnClick.Add(() => NextGoal.GoTo(_quest));
    }
}
