/*
 * Takes a press on an opponent through the questions of the ticket and of empty stations to the
 * launch, and opens the battle once it has been created. OnOpponentClick asks, and StartBattle
 * hands the request to _launch, which was given ShowLaunch for the departure and PutBack for the
 * way back. _startingBattle is shared with the search for opponents, which it holds off.
 */
using BattleStations;
using Pvp;
using ShipBattle;

/// <remarks>From the press on an opponent to the battle, or back when the server refuses.</remarks>
public sealed partial class PVPMatchPanel
{
    private const string Mission = "pvp";
    private const double FadeTime = 1;

    private readonly TopHudBar topHudBar = null!;
    private readonly CanvasGroup preview = null!;
    private readonly SceneObject loadingBar = null!;
    private readonly Text hintTxt = null!;
    private BattleLaunch _launch = null!;
    private bool _startingBattle;

    public Sound? redAlertSound { get; set; }

    private CanvasGroup Balances => topHudBar.Object.GetOrAdd<CanvasGroup>();

    /// <summary>Every station of the ship has somebody.</summary>
    private bool HasFullBattleStations => _setup?.roster.CrewCount >= _setup?.ship?.battleStations.Length;

    private void OnOpponentClick(Opponent opponent)
    {
        // Without a ship there is nothing to pay for.
        if (_setup is null)
        {
            GoToBattleStations();
            return;
        }
        PurchasePopupPanel.Build().Cost(new(1, Currency.PvpTickets)).OnCompletion(() =>
        {
            if (HasFullBattleStations) Begin();
            else BattleStationsDisplay.ConfirmEmptyStation(Begin);
        }).Show();

        void Begin()
        {
            Account.Instance.ratePromptTriggered = false;
            StartBattle(opponent);
        }
    }

    private void StartBattle(Opponent opponent)
    {
        // The month may have ended while the player was asked.
        if (_division is not { } division) return;
        // Keeps the timer from starting a search meanwhile; PutBack lifts it.
        _startingBattle = true;
        _launch.Begin(ShipBattleMessages.CreateForId(opponent.id, division.id), redAlertSound, (Mission, _setup?.ship?.symbol ?? "", opponent.symbol ?? ""), battle =>
        {
            // This offer is used up, so the next OnEnter finds none and can search afresh.
            _pvpOpponents = null;
            ShipBattlePanel.Open(battle, new ArenaContext(division));
        }, ErrorPanel.DoStandardErrorUnlockUI);
    }

    /// <summary>
    /// The preview is gone after 0.5 s and the balances after 1, while the ship flies for 1.4.
    /// </summary>
    private Sequence ShowLaunch() => stage.Launch()
        .Join(Balances.TweenAlpha(0, FadeTime))
        .Join(preview.TweenAlpha(0, FadeTime / 2));

    private void PutBack()
    {
        _startingBattle = false;
        Balances.Alpha = 1;
        preview.Alpha = 1;
        stage.Return();
    }
}
