using Core.GameServer.Net;
using Core.Service;
using CorvaneEngine;
using Game.Archetype;

namespace Game.Hud;

/// <summary>
/// Counts what the badges of the home screen show. It counts anew whenever it is asked, so that a badge goes with its cause, and
/// says when to ask. A feature adds its own count in a file HuddyBadger.Fleets.cs, and has <see cref="Watch"/> say when it changes.
/// </summary>
public sealed partial class HuddyBadger : IDisposable
{
    private readonly Character _captain = Character.Get;
    private readonly List<ISignal> _watched = [];
    private bool _isAwaited;
    private int _fullContainers;

    public HuddyBadger()
    {
        var account = Account.Instance;
        Watch(_captain.ItemsChanged, _captain.ItemCountChanged, _captain.LevelChanged, _captain.ShuttlesChanged, _captain.OnContainersChanged,
            _captain.OnMarketplaceClaimablesChanged, _captain.DailyRewardsStateChanged, _captain.dailyFreePull.OnChanged,
            account.entitlements.OnEntitlementsUpdated, ShipSchematicManager.instance.BuildableShipsChanged,
            CrewNotificationManager.instance.Changed, _captain.OnMilestoneChanged, account.mailboxCounts.OnCountChanges, account.fleetInviteCounts.OnCountChanges,
            _captain.DailyActivitiesChanged, _captain.FleetActivitiesChanged, _captain.BoostBoundryCrossed, _captain.seasonManager.OnChanged, _captain.TutorialsChanged);
        Notification.instance.AddChatCountChangedListener(OnChatChanged);
        // Containers fill up without a word from the server.
        Seconds.Passed.Add(LookAtContainers);
    }

    /// <summary>Made with the first one who asks, unless the sign-in has done so.</summary>
    public static HuddyBadger Get
    {
        get
        {
            if (!ServiceManager.Exists<HuddyBadger>()) ServiceManager.ProvideWithDefaultContainer(new HuddyBadger());
            return ServiceManager.Resolve<HuddyBadger>();
        }
    }

    /// <summary>Raised once after a reply, however much of it counts.</summary>
    public Signal BadgesUpdated { get; } = new();

    /// <summary>Crew members with whom something can be done.</summary>
    public int ActionableCrewCount => CrewNotificationManager.instance.NumCrewAlerts;

    public int ClaimableCollectionMilestones => _captain.ClaimableMilestones;

    /// <summary>1 when the hold is nearly full.</summary>
    public int ItemExpiryAlertCount => _captain.items.Count >= _captain.alertItemLimit ? 1 : 0;

    public int ShipsReadyToBuildCount => ShipSchematicManager.Exists ? ShipSchematicManager.instance.readyToBuildCount : 0;

    /// <summary>Gifts that wait to be claimed.</summary>
    public int UnclaimedEntitlementCount => Account.Instance.entitlements.CountGrantedWithoutSpec("gift_direct_game_item");

    /// <summary>Of friends and the fleet; what is written to all does not count.</summary>
    public int UnreadChatMessageCount => Notification.exists ? Notification.instance.NewChatsTotalCount(excludeUniversal: true) : 0;

    public int ClaimableMarketplaceOrderCount => _captain.totalMarketplaceClaimables;

    /// <summary>Has the badges look again whenever one of these is raised.</summary>
    public void Watch(params ReadOnlySpan<ISignal> changes)
    {
        foreach (var change in changes)
        {
            change.Add(Update);
            _watched.Add(change);
        }
    }

    public void OnChatChanged() => Update();

    public void Dispose()
    {
        _watched.ForEach(change => change.Remove(Update));
        _watched.Clear();
        Seconds.Passed.Remove(LookAtContainers);
        if (Notification.exists) Notification.instance.RemoveChatCountChangedListener(OnChatChanged);
    }

    private void Update()
    {
        if (_isAwaited) return;
        _isAwaited = true;
        NetMsg.Response.ScheduleAfterDeserialize(() =>
        {
            _isAwaited = false;
            BadgesUpdated.Raise();
        });
    }

    private void LookAtContainers()
    {
        var full = _captain.continuumContainers?.FullCount ?? 0;
        if (full == _fullContainers) return;
        _fullContainers = full;
        Update();
    }
}
