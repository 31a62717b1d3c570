using System.Globalization;
using Game.FleetBossBattles.UI.Widgets;

namespace Game.FleetBossBattles.UI.Announcements;

/// <summary>
/// The great moments of a battle against a boss: it wakes, a chain has closed, it is destroyed, or it has survived. Each is shown once,
/// and a start at most once an hour. What was to follow comes in any case.
/// </summary>
public sealed class FleetBossBattlesAnnouncementPanel : UIPanel
{
    private const long TimeoutAnnouncementDuration = 3600;
    private const int WholeBoss = 100;
    private const double ComeTime = 0.9;

    private readonly List<BossAnnouncementVariants> bossVariants = [];
    private readonly SceneObject art = null!;
    private readonly Text titleText = null!;
    private readonly Text messageText = null!;
    private readonly Button button = null!;
    private Action? _confirm;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    public static void ShowBattleStart(string groupSymbol, string battleSymbol, Action? confirm = null)
    {
        if (!CanShowAttackAnnouncement(battleSymbol))
        {
            confirm?.Invoke();
            return;
        }
        RegisterAttackAnnouncement(battleSymbol);
        Show(AnnouncementEvent.BattleStarted, groupSymbol, confirm);
    }

    public static void ShowFirstAttack(FleetBossBattle battle, Action? confirm)
    {
        if (FleetBossBattlesPlayerPrefs.LatestAttacks.ContainsItem(Text(battle.Status.Id))) confirm?.Invoke();
        else ShowBattleStart(battle.GroupSymbol!, battle.Symbol!, confirm);
    }

    /// <summary>From now on the player hears of the chains that close. Those that closed before are no news.</summary>
    public static void RegisterAttack(FleetBossBattle battle)
    {
        var status = Text(battle.Status.Id);
        if (FleetBossBattlesPlayerPrefs.LatestAttacks.ContainsItem(status)) return;
        SaveClosedChains(status, battle.Combo?.RestartNumber ?? 0);
        FleetBossBattlesPlayerPrefs.LatestAttacks.AddItem(status);
    }

    /// <summary>Tells those who have attacked of a chain that has closed since they were last told.</summary>
    /// <param name="next">What follows once the player has read it, or at once when there is nothing to tell.</param>
    public static void PlayComboAnimationIfNeeded(FleetBossBattle? battle, Action? next = null)
    {
        if (FindClosedChain(battle) is not { } closed)
        {
            next?.Invoke();
            return;
        }
        ShowComboActivation(battle!.GroupSymbol!, () =>
        {
            SaveClosedChains(Text(battle.Status.Id), closed);
            next?.Invoke();
        });
    }

    public static void ShowComboActivation(string groupSymbol, Action? confirm) => Show(AnnouncementEvent.ComboActivated, groupSymbol, confirm);

    public static void ShowKillingBlow(FleetBossBattle battle, Action? confirm)
    {
        FleetBossBattlesPlayerPrefs.KillingBlows.AddItem(Text(battle.DescriptionId));
        Show(AnnouncementEvent.BossDestroyed, battle.GroupSymbol!, confirm);
    }

    /// <summary>Tells how a battle has ended, unless the player was there.</summary>
    public static void ShowBattleEnd(FleetBossBattle battle, Action? confirm)
    {
        var boss = Text(battle.DescriptionId);
        if (FleetBossBattlesPlayerPrefs.KillingBlows.ContainsItem(boss))
        {
            FleetBossBattlesPlayerPrefs.KillingBlows.RemoveItem(boss);
            confirm?.Invoke();
            return;
        }
        Show(battle.RewardEntitlement?.DestructionPercent >= WholeBoss ? AnnouncementEvent.BossDestroyed : AnnouncementEvent.BossSurvived, battle.GroupSymbol!, confirm);
    }

    public static bool CanShowAttackAnnouncement(string battleSymbol) =>
        !FleetBossBattlesPlayerPrefs.GetLastStartingAnimationsShowedAt().TryGetValue(battleSymbol, out var latest) || Now - latest > TimeoutAnnouncementDuration;

    public static void RegisterAttackAnnouncement(string battleSymbol)
    {
        var moments = FleetBossBattlesPlayerPrefs.GetLastStartingAnimationsShowedAt();
        moments[battleSymbol] = Now;
        FleetBossBattlesPlayerPrefs.SaveLastStartingAnimationsShowedAt(moments);
    }

    public static void Show(AnnouncementEvent shown, string groupSymbol, Action? confirm) => UIMgr.Instance.EnsurePanel<FleetBossBattlesAnnouncementPanel>(panel => panel.ShowVariant(shown, groupSymbol, confirm));

    public override void OpenSample() => ShowVariant(AnnouncementEvent.BattleStarted, FleetBossBattlesRoot.Get().Groups[^1].Symbol!, null);

    protected override void OnExit()
    {
        foreach (var set in bossVariants) set.Object.SetActive(false);
    }

    private static long Now => new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds();

    /// <summary>How many chains have closed, when the player is still to be told of the latest.</summary>
    private static int? FindClosedChain(FleetBossBattle? battle)
    {
        if (battle is not { Combo.RestartNumber: > 0 and var closed } || TutorialStateMachineManager.GetCurrentTutorial() is { IsCompleted: false, CurrentState: not null }) return null;
        var status = Text(battle.Status.Id);
        FleetBossBattlesPlayerPrefs.TryConvertToLong(FleetBossBattlesPlayerPrefs.GetSavedMap().GetValueOrDefault(status), out var shown);
        return shown < closed && FleetBossBattlesPlayerPrefs.LatestAttacks.ContainsItem(status) ? closed : null;
    }

    private static void SaveClosedChains(string status, int closed)
    {
        var map = FleetBossBattlesPlayerPrefs.GetSavedMap();
        map[status] = closed;
        FleetBossBattlesPlayerPrefs.SaveMap(map);
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private void ShowVariant(AnnouncementEvent shown, string groupSymbol, Action? confirm)
    {
        var set = bossVariants.Find(variants => variants.GroupSymbol == groupSymbol);
        if (set is null) Log.Error($"Group Symbol for showing boss's announcement not found: {groupSymbol}");
        set ??= bossVariants.FirstOrDefault();
        if (set?.Variants.FirstOrDefault(variant => variant.Event == shown) is not { } chosen)
        {
            // Nobody waits in vain for a picture.
            confirm?.Invoke();
            return;
        }
        foreach (var other in bossVariants) other.Object.SetActive(other == set);
        foreach (var variant in set.Variants) variant.Object.SetActive(variant == chosen);
        (titleText.Key, messageText.Key, button.Key) = (chosen.TitleKey, chosen.MessageKey, chosen.ActionKey);
        _confirm = confirm;
        Open();
        art.Transform.LocalScale = new(1.06f, 1.06f, 1);
        art.Transform.TweenScale(Vector3.One, ComeTime).Ease(Ease.OutCubic);
    }

    private void Dismiss()
    {
        var confirm = _confirm;
        _confirm = null;
        Close();
        confirm?.Invoke();
    }
}
