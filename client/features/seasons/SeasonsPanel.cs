using Core.GameServer.Net;

namespace Game.Activities;

/// <summary>The season as a climb in good company. Who opens it first sees the end of the last one, and the beginning of a new one.</summary>
public sealed class SeasonsPanel : UIPanel
{
    private readonly SeasonDisplay _seasonDisplay = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;

    /// <param name="seasonJustCompleted">Whether the end of a season brings the player here. When no other one runs, nothing is said about it.</param>
    public static async void Open(bool seasonJustCompleted = false)
    {
        var seasons = Character.Get.seasonManager;
        if (seasons.SeasonToConclude is { } over)
        {
            UIMgr.Instance.ClosePanel<SeasonsPanel>();
            SeasonTransitionPanel.OpenWith(over, () => Conclude(over, seasonJustCompleted));
        }
        else if (seasons is { IsSeasonEnabled: true, CurrentSeason: { IsUnacknowledged: true } begun })
        {
            if (ErrorPanel.TryHandleError(await Season.SeasonMessages.Acknowledge(begun.id).SendAsync(lockUI: true))) return;
            UIMgr.Instance.ClosePanel<SeasonsPanel>();
            // Its end leads back here.
            SeasonTransitionPanel.OpenWith(begun, null);
        }
        else if (seasons.CurrentSeason is not null) UIMgr.Instance.GotoPanel<SeasonsPanel>();
        else if (!seasonJustCompleted)
        {
            UIMgr.Instance.ClosePanel<SeasonsPanel>();
            ConfirmationPopupPanel.Build().TTitle("SeasonsNoneRunningHeader").TMessage("SeasonsNoneRunningDesc").ConfirmText(LanguageManager.Get("Okay")).UseBigConfirm(true).Show();
        }
    }

    protected override void OnEnter()
    {
        if (Character.Get.seasonManager.CurrentSeason is { } season) _seasonDisplay.Show(this, season);
        else Return();
    }

    protected override void OnExit() => _seasonDisplay.Hide();

    public override void OnEscapePressed()
    {
        if (!_seasonDisplay.TryCloseInfo()) base.OnEscapePressed();
    }

    private static async void Conclude(Season.Season season, bool seasonJustCompleted)
    {
        var reply = await Season.SeasonMessages.Conclude(season.id).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply) && Character.Get.seasonManager.CurrentSeason is not null) Open(seasonJustCompleted);
        else UIMgr.Instance.GoBack();
    }
}
