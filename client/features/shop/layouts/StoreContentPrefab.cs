using CorvaneEngine;

/// <summary>A tile of a store: what is sold, what is to be said about it, and a button for each way to buy it.</summary>
public sealed partial class StoreContentPrefab : Component
{
    private const string PurchaseAction = "purchase";
    private const string AdaptiveOfferLayout = "mini_adaptive";
    private const float Faded = 0.35f;

    private readonly WebSprite? image1;
    private readonly WebSprite? image2;
    private readonly WebSprite? image3;
    private readonly ItemDisplay? rewardItem;
    private readonly Text? titleTxt;
    private readonly Text? title2Txt;
    private readonly Text? subTitleTxt;
    private readonly Text? subTitle2Txt;
    private readonly CanvasGroup? subTitleCanvas;
    private readonly Text? bonusTxt;
    private readonly Text? bonus2Txt;
    private readonly Text? bonus3Txt;
    private readonly Text? bonus4Txt;
    private readonly Text? vipText;
    private readonly Text? durationTxt;
    private readonly CanvasGroup? durationCanvas;
    private readonly Button? mainBtn;
    private readonly Toggle? infoBtn;
    private readonly Text? infoTxt;
    private readonly List<StoreButton> storeButtons = [];
    private readonly RarityDisplay? stars;
    private readonly CanvasGroup? goods;
    private readonly string?[] _tutorialId = new string?[2];
    private Action? reOpenAction;
    private StoreLayoutGrid? _grid;
    private string _parentLayoutName = "";
    private int _index;

    public StoreLayoutGrid? Grid => _grid;

    /// <summary>Whether the player could buy it now.</summary>
    public bool IsForSale => storeButtons.Exists(static button => button is { Object.ActiveSelf: true, buyBtn.Interactable: true });

    /// <summary>Whether the crew could use it.</summary>
    public bool IsUseful => _grid?.primary_content?.Reward is { type: Reward.Type.item, itemType: ItemType.Equipment or ItemType.Component } reward
        && CrewNotificationManager.instance.ItemUsefulness(reward.id, ifAcquired: true) != CrewNotificationManager.ItemUse.None;

    private Offer? Offer => _grid?.primary_content?.offer;

    /// <summary>Fills a tile that has just been made.</summary>
    /// <param name="reOpen">Shows the screen around it again.</param>
    public void Set(StoreLayoutGrid grid, string parentLayoutName, int index, Action? reOpen)
    {
        (_index, reOpenAction, _parentLayoutName) = (index, reOpen, parentLayoutName);
        if (grid.primary_content is not { } content) return;
        _grid = grid;
        rewardItem?.Set(content, showQuantityOwned: true);
        if (content.Reward is { } reward) rewardItem?.EnableBadge(reward, ifAcquired: true);
        stars?.Object.SetActive(content.Reward is { rarity: > 0 });
        if (content.Reward is { rarity: > 0 and var rarity }) stars?.SetRarity(rarity, rarity);
        ShowPictures(content);
        ShowTexts(content);
        ShowButtons(grid, content);
        Object.SetActive(true);
        this.Follow(UpdateTime, Seconds.Passed);
    }

    /// <summary>Gives it the colours of whoever sells it. One tile of a screen can be the main one, in amber.</summary>
    public void Paint(Color accent, bool isMain)
    {
        foreach (var button in storeButtons) button.Paint(accent, isMain);
    }

    protected override void OnDestroyed()
    {
        if (!TutorialManager.exists) return;
        foreach (var id in _tutorialId)
            if (id is not null) TutorialManager.instance.DeregisterTutorialID(id);
    }

    private void ShowPictures(StoreLayoutGridContent content)
    {
        image1?.ImageRef = content.image;
        Show(image2, content.image_2);
        Show(image3, content.image_3);

        static void Show(WebSprite? picture, ImageRef? image)
        {
            picture?.Object.SetActive(image is not null);
            picture?.ImageRef = image;
        }
    }

    private void ShowTexts(StoreLayoutGridContent content)
    {
        var (title, subtitle) = (content.title, content.subtitle);
        // What has no words of its own is told by what it gives.
        if (title is null && subtitle is null && content.action_type is "game_item" or "offer" && content.Reward is { } reward) (title, subtitle) = (reward.fullName, reward.flavor);
        Show(titleTxt, title);
        ShowSubtitle(subtitle);
        Show(title2Txt, content.title_2);
        Show(subTitle2Txt, content.subtitle_2);
        Show(bonusTxt, content.bonus_text);
        Show(bonus2Txt, content.bonus_text_2);
        Show(bonus3Txt, content.bonus_text_3);
        Show(bonus4Txt, content.bonus_text_4);
        infoBtn?.Object.SetActive(content.info_text.Length > 0);
        infoTxt?.Value = content.info_text;
    }

    private void ShowSubtitle(string? text)
    {
        Show(subTitleTxt, text);
        subTitleCanvas?.SetVisible(text is not null);
    }

    private static void Show(Text? line, string? text)
    {
        line?.Object.SetActive(text is not null);
        line?.Value = text ?? "";
    }

    /// <summary>Where an offer has no end, there is nothing to count.</summary>
    private void UpdateTime()
    {
        var end = Offer?.timeSecondsRemain ?? default;
        var isRunning = end.SecondsFromNow >= 1;
        durationCanvas?.SetVisible(isRunning);
        if (isRunning) durationTxt?.Value = end.FormatSecondsFromNow();
        else if (end.IsDefined) Expire();
    }

    private void Expire()
    {
        Object.Get<Follower>()?.Forget(this);
        // Nobody can buy it any more, whatever else stands on the button.
        if (_parentLayoutName == AdaptiveOfferLayout || !IsForSale) return;
        storeButtons[0].Rest("Expired");
        goods?.Alpha = Faded;
    }
}
