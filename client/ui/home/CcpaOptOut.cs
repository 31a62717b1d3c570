/// <summary>Leads to the page on which players forbid the sale of their data.</summary>
public static class CcpaOptOut
{
    public static void ShowConfirmPopup() => ConfirmationPopupPanel.Build()
        .TTitle("OptingOutTitleText").TMessage("DoNotSellDataConfirmMessage").ConfirmText(LanguageManager.Get("DoNotSellDataConfirmButtonText"))
        .UseBigConfirm(true)
        .IsDoNotSellDataPopup()
        .OnConfirm(() => Machine.OpenAddress(Account.Instance.environment.ccpaOptOutUrl ?? ""))
        .Show();
}
