/// <summary>Asks for an amount. Callers describe the question with <see cref="Build"/>; there is one at a time.</summary>
public sealed partial class AddMultiplePopupPanel : UIPanel
{
    private Text titleText = null!;
    private Text messageText = null!;
    private Text alternativeCounter = null!;
    private ItemDisplay targetItemDisplay = null!;
    private Slider AmountSlider = null!;
    private Button cancelButton = null!;
    private Button confirmButton = null!;
    private Builder? _question;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    public override bool IsQuestion => true;

    /// <summary>What the amount is for; the action that confirms gets it back.</summary>
    public object? Target => _question?.TargetObject;

    public int Amount => (int)AmountSlider.Value;

    public static Builder Build() => new();

    public override void OpenSample()
    {
        var item = Character.Get.items.MaxBy(item => item.Quantity)!;
        Build().Title(item.name).Message(item.flavor).Item(item).Range(1, item.Quantity).OpenPanel(this);
    }

    /// <summary>Allows no more than this, which may have changed since the question was asked.</summary>
    /// <param name="chooseMost">Whether the player is to take all of it.</param>
    public void Limit(int most, bool chooseMost = false)
    {
        if (AmountSlider.Max != most) AmountSlider.Max = most;
        if (chooseMost) AmountSlider.Value = most;
    }

    protected override void OnEnter() => _question?.Opened?.Invoke(this);

    private void Ask(Builder question)
    {
        _question = question;
        titleText.Value = question.TitleText;
        messageText.Value = question.MessageText;
        cancelButton.Text = question.CancelCaption;
        confirmButton.Text = question.ConfirmCaption;
        targetItemDisplay.Object.SetActive(question.HasItemDisplay);
        alternativeCounter.Object.SetActive(!question.HasItemDisplay);
        targetItemDisplay.Set(question.TargetItem, question.Min, UIConfig.UIColor.White);
        (AmountSlider.Min, AmountSlider.Max, AmountSlider.Value) = (question.Min, question.Max, question.Min);
        ShowAmount();
        Open();
    }

    private void Add() => AmountSlider.Value = Amount + 1;

    private void Remove() => AmountSlider.Value = Amount - 1;

    private void ShowAmount()
    {
        alternativeCounter.Value = FormatUtil.FormatAmount(Amount);
        targetItemDisplay.ShowCount(Amount);
    }

    private void Confirm()
    {
        var (question, amount) = (_question, Amount);
        Close();
        question?.Confirmed?.Invoke(question.TargetObject, amount);
        question?.Finalized?.Invoke();
    }

    private void Cancel()
    {
        Close();
        _question?.Cancelled?.Invoke();
    }
}
