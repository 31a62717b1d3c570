/// <summary>
/// The tile with which every screen shows a reward, an item, a buff or a crew member. There are several layouts of it, and
/// each has only the parts that it needs. A fill sets everything, so that lists can use a tile again and again.
/// </summary>
public sealed partial class ItemDisplay : Component
{
    private Button? btn;
    private Text? rewardName;
    private Text? txtAmount;
    private SceneObject? amountObj;
    private Text? txtAmountBonus;
    private SceneObject? amountObjBonus;
    private CanvasGroup? claimedObj;
    private WebSprite? imgReward;
    private SceneObject? crewGroup;
    private WebSprite? imgCrew;
    private WebSprite? shipImage;
    private WebSprite? backgroundReward;
    private Box? bgImg;
    private RarityDisplay? rarityDisplay;

    private object? source;
    private int sourceItemArchetypeID;
    private int _amount;
    private int _quantityDisplayLowerBound = 1;
    private Reward.Type _type;
    private Color? _labelColor;
    private Tween? _flashTween;
    private Action? _onClick;
    private Action<ItemDisplay>? _explain;

    /// <summary>The stars that were there to fill, at the last fill.</summary>
    public int rarity { get; set; }

    /// <summary>The number in the label. Up to a bound, which is 1 unless a fill has said otherwise, it is not shown.</summary>
    public int amount
    {
        get => _amount;
        set
        {
            _amount = value;
            ShowAmount(value > _quantityDisplayLowerBound ? FormatUtil.FormatAmount(value) : null);
        }
    }

    /// <summary>Whether the player has it already. The mark takes the place of the stars.</summary>
    public bool claimed
    {
        get => claimedObj is { Object.ActiveSelf: true, Alpha: > 0 };
        set
        {
            if (claimedObj is null) return;
            claimedObj.Object.SetActive(value);
            claimedObj.Alpha = value ? 1 : 0;
            if (value) rarityDisplay?.Object.SetActive(false);
        }
    }

    /// <summary>What the picture is drawn with, until the next fill.</summary>
    public Material? PictureMaterial { set => imgReward?.Material = value; }

    /// <summary>Forgets what the tile showed, and says what a click does: the caller's own action, or else an explanation.</summary>
    private void Begin(object? shown, Action? onClick, Action<ItemDisplay>? explain)
    {
        if (shown != source) Novelty.Replace(Object);
        (source, _onClick, _explain) = (shown, onClick, explain);
        _labelColor ??= txtAmount?.Color;
        // A tile that does nothing leaves the click to what it stands on.
        btn?.Enabled = onClick is not null || explain is not null;
    }

    private void Click()
    {
        if (_onClick is { } own) own();
        else _explain?.Invoke(this);
    }

    private void SetUI(string? name, ImageRef? image, int filled, int maxRarity, int quantity, string? quantityOverride = null,
        int quantityDisplayLowerBound = 1, bool flash = false, Reward.Type type = Reward.Type.item, Color? labelColor = null)
    {
        StopAnimations();
        (_type, _quantityDisplayLowerBound) = (type, quantityDisplayLowerBound);
        claimed = false;
        amountObjBonus?.SetActive(false);
        shipImage?.Object.SetActive(false);
        backgroundReward?.Object.SetActive(false);
        DisableKeystoneAndCrateUI();
        ShowBadge(CrewNotificationManager.ItemUse.None);

        rewardName?.Value = name ?? "";
        txtAmount?.Color = labelColor ?? _labelColor!.Value;
        amount = quantity;
        if (quantityOverride is not null) ShowAmount(quantityOverride);
        ShowPicture(image);
        Flash(flash);
        SetRarity(filled, maxRarity);
    }

    private void ShowPicture(ImageRef? image)
    {
        // Faces get more room than things, where a layout has it.
        var isFace = _type == Reward.Type.crew && imgCrew is not null;
        crewGroup?.SetActive(isFace);
        imgReward?.Object.SetActive(!isFace);
        if ((isFace ? imgCrew : imgReward) is { } picture) (picture.ImageRef, picture.Material) = (image, null);
    }

    /// <summary>Shows this number in the label, however small it is.</summary>
    public void ShowCount(int count)
    {
        _amount = count;
        ShowAmount(FormatUtil.FormatAmount(count));
    }

    private void ShowAmount(string? text)
    {
        amountObj?.SetActive(text is not null);
        if (text is not null) txtAmount?.Value = text;
    }

    /// <summary>Shows how many the player has, and beside it how many more there would be.</summary>
    private void ShowOwned(int archetypeId, int more)
    {
        if (amountObjBonus is null || txtAmountBonus is null) return;
        sourceItemArchetypeID = archetypeId;
        amountObjBonus.SetActive(true);
        txtAmountBonus.Value = "+" + FormatUtil.FormatAmount(more);
        var owned = Character.Get.GetItemCount(sourceItemArchetypeID);
        ShowAmount(owned > 0 ? FormatUtil.FormatAmount(owned) : null);
    }

    private void SetRarity(int filled, int maximum)
    {
        bgImg?.ShowRarity(maximum);
        var hasStars = maximum > 0 && _type is not (Reward.Type.currency or Reward.Type.behold);
        rarityDisplay?.Object.SetActive(hasStars);
        if (hasStars) rarityDisplay?.SetRarity(filled, maximum);
        rarity = maximum;
    }
}
