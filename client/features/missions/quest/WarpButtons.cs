using Corvane.Ads;
using Timeline;

/// <summary>Repeat a mastered quest without playing it: once for energy or a cadet ticket, once for a film, or several times together.</summary>
public sealed partial class WarpButtons : Component
{
    private const int MaxFactor = 10;
    private const string OnceRight = "warp_1";
    private const string MultiRight = "warp_10";
    private const string Atlas = "atlas_qvm_icons_info";

    private readonly BuyButton warpBtn = null!;
    private readonly BuyButton warpVideoBtn = null!;
    private readonly BuyButton warpMultiBtn = null!;
    private readonly Text? warpUnlockTxt;

    private ReplayableQuest? _quest;
    private Quest.MasteryLevel _masteryLevel;
    private TimelineQuestItem.QuestState _state;
    private Action? _onWarp;
    private Action? _onWarpComplete;
    private Action<Action>? _aroundWarp;
    private int _warpMultiFactor = 1;
    private bool _allowWatchVideo;

    /// <summary>How many warps the player's energy is enough for, as far as they go together.</summary>
    public static int MultiFactor(int energy, int cost) => Math.Clamp(energy / Math.Max(cost, 1), 1, MaxFactor);

    private bool IsCadet => _quest?.GetMission() is { IsCadetChallenge: true };
    private VideoAds Channel => IsCadet ? VideoAds.qvm_cadet_warp : VideoAds.qvm_rewarded_warp;
    private QuestMastery? Mastery => _quest?.masteryLevels?.ElementAtOrDefault((int)_masteryLevel);

    /// <summary>Says what the buttons repeat. Then <see cref="ReserveVideoAsync"/> tells whether to <see cref="Show"/> a film as well.</summary>
    /// <param name="quest">The quest.</param>
    /// <param name="masteryLevel">The level at which it is repeated.</param>
    /// <param name="state">Where it stands on the timeline.</param>
    /// <param name="onWarp">Runs when the rewards are there, before they are shown.</param>
    /// <param name="onWarpComplete">Runs when the player has seen them.</param>
    /// <param name="aroundWarp">Shows something else before the rewards, and then goes on with what it is given.</param>
    public void Set(ReplayableQuest quest, Quest.MasteryLevel masteryLevel, TimelineQuestItem.QuestState state, Action? onWarp, Action? onWarpComplete, Action<Action>? aroundWarp = null) =>
        (_quest, _masteryLevel, _state, _onWarp, _onWarpComplete, _aroundWarp) = (quest, masteryLevel, state, onWarp, onWarpComplete, aroundWarp);

    public Task<bool> ReserveVideoAsync() => AdContext.Default.TryReserveAsync(Channel);

    public void Show(bool allowWatchVideo)
    {
        _allowWatchVideo = allowWatchVideo;
        // The energy grows, and a stim pack ends, while the player thinks.
        this.Follow(Refresh, Character.Get.EnergyDataUpdated);
    }

    /// <summary>For when another film has been asked for.</summary>
    public void UpdateWarpButtons(bool allowWatchVideo)
    {
        _allowWatchVideo = allowWatchVideo;
        Refresh();
    }

    protected override void OnCreated()
    {
        warpBtn.OnClick.Add(() => Warp(1));
        warpVideoBtn.OnClick.Add(() => WarpForVideo().Forget());
        warpMultiBtn.OnClick.Add(() => Warp(_warpMultiFactor));
    }

    private Cost CostOf(int factor) => IsCadet ? new(1, Currency.CadetTickets) : new(factor * (Mastery?.EnergyCostWithDiscount ?? 0), Currency.Energy);

    private void Warp(int factor) => PurchasePopupPanel.Build().Cost(CostOf(factor)).OnCompletion(() => SendWarp(factor)).Show();

    private async void SendWarp(int factor)
    {
        var finish = Prepare(factor);
        finish(await MissionMessages.Warp(_quest!.id, _masteryLevel, factor).SendAsync(lockUI: true));
    }

    private async Task WarpForVideo()
    {
        var (finish, request) = (Prepare(-1), MissionMessages.WarpWithAd(_quest!.id, _masteryLevel));
        using (UIMgr.Instance.MakeLockScope(this, true))
            if (!await AdContext.Default.TryWatchAsync(Channel)) return;
        finish(await request.SendAsync(lockUI: true));
    }

    /// <summary>What follows the server's answer. The buttons may stand for another quest by then.</summary>
    private Action<NetMsg.Response> Prepare(int factor)
    {
        var (quest, level, state, onWarp, onComplete, around) = (_quest!, _masteryLevel, _state, _onWarp, _onWarpComplete, _aroundWarp);
        return reply =>
        {
            if (ErrorPanel.TryHandleError(reply)) return;
            onWarp?.Invoke();
            var result = Ephemeral.DeserializeResponse<Rewards.EphemeralQuestResponse>(reply);
            if (around is null) ShowRewards();
            else around(ShowRewards);

            void ShowRewards() => RewardsPanel.Build()
                .Factor(factor).QuestId(quest.id).Success(true).Rewards(result.rewards).LevelRewards(result.levelUpRewards)
                .FromQuestType(quest.questType).SetContinuum(quest.IsContinuum).ReWarp(quest, level, state, onComplete).OnConfirm(onComplete)
                .Show();
        };
    }
}
