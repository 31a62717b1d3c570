/*
 * Feeds push notifications to the game and checks its reaction. Receive builds the notification as
 * a dictionary and hands it straight to the handler, without a connection. Hints that something
 * has changed must lead to a request which the local server answers with 200; messages from the
 * operators must show up on the screen or log the player out.
 */
using CorvaneEngine;

namespace Tests.Platform;

/// <summary>What the game does when the server tells that something has changed.</summary>
public sealed class PushTests : GameTest
{
    /// <summary>
    /// Each row names a push, its parameters and the path that must be requested in return. A
    /// parameter may be larger than an int, or no number at all as in "soon", and the request is
    /// still expected.
    /// </summary>
    private static readonly (string Push, string[] Parameters, string Request)[] _hints =
    [
        ("MAILBOX.UPDATE", [], "mailbox/mail_count"),
        ("GAME_REWARD.ISSUED", [], "player/resync_currency"),
        ("GAME_ITEM.ISSUED", [], "player/resync_currency"),
        ("FLEET.UPDATE", [], "fleet/refresh"),
        ("ENTITLEMENT.UPDATE", [], "entitlement/refresh"),
        ("KELMENGINE.LOCATIONUPDATE", [], "location/players/5"),
        ("KELMENGINE.FRIENDUPDATE", [], "friend"),
        ("EVENT.REFRESH", ["9151"], "event/refresh"),
        ("EVENT.VOYAGE.COMPLETED", ["9152", "1"], "event/refresh"),
        ("QVM.FORCE_CREW_LIMIT_UPDATE", ["99999999999"], "character/update_crew_limit_data"),
        ("BUFF.CHANGED", [], "buff/buff_changed"),
        ("SEASON.UPDATE", ["9402"], "season/refresh"),
        ("SEASON.UPDATE", ["soon"], "season/refresh"),
        ("MARKET.TRANSACTION", [], "marketplace/refresh_total_claimables"),
        ("OBJECTIVE_EVENT.UPDATE", ["1001"], "objective_event/refresh"),
        ("FLEET_BOSS_BATTLE.COMPLETED", [], "fleet_boss_battles/refresh"),
        ("SEASON_SHOP.REFRESH", [], "seasonal_event_shop/refresh"),
        ("PINNEDCREW.UPDATE", [], "pinned_crew/refresh"),
        ("RELIKIT.EXPIRED", ["33", "5001"], "item/refresh_relikit"),
        ("CONTINUUM_MISSION.REFRESH", [], "mission/continuum_mission_info"),
        ("CONTINUUM_CONTAINERS.REFRESH", [], "continuum/containers"),
    ];

    private static void Receive(string push, string text, params IEnumerable<string> parameters) => GameNotificationChat.Notification.ProcessReceived(
        Notification.instance, new(new Dictionary<string, object?> { ["context"] = push, ["messageFull"] = text, ["messageParams"] = parameters.ToList<object?>() }));

    [Fact]
    public void AHintIsAskedAboutAndAnswered()
    {
        Open<HUD>();
        // Requests from opening the HUD have to be finished first, or one of them could be taken
        // for the answer to a hint.
        RunUntil(() => Http.InFlight.Count == 0);
        List<string> wrong = [];
        foreach (var (push, parameters, path) in _hints)
        {
            Receive(push, "", parameters);
            // Picked out before the game runs on, because finished requests leave the list; the
            // object itself still holds the status and text. It stays null if nothing was asked.
            var request = Http.InFlight.FirstOrDefault(request => new Uri(request.Address).AbsolutePath == "/" + path);
            RunUntil(() => Http.InFlight.Count == 0);
            // Misses are collected, so one run names all the pushes that went wrong.
            if (request is not { Status: 200 }) wrong.Add($"{push}: {request?.Status} {request?.Text}");
        }
        Assert.Empty(wrong);
        Assert.DoesNotContain(Logged, entry => entry.Level >= LogLevel.Error);
    }

    [Fact]
    public void WhatTheOperatorsSayIsShown()
    {
        Open<HUD>();
        LoadPlatform();
        // The parameters are pairs of name and value. "subject" comes twice, and the later value,
        // "The fair", is the one shown.
        Receive("KELMENGINE.CAMPAIGN.MSG", "Come and see", "subject", "Old", "subject", "The fair");
        RunUntil(() => Sees("The fair") && Sees("Come and see"));
        Press("Continue");
        Receive("QVM.PVPLOST", "", "9001", "Brisket");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<NotificationPopupPanel>());

        Receive("QVM.FORCE_LOGOUT", "", "1000000000");
        // The session named here is the player's own account on this device, so it must not end
        // the game. Ten frames give an error panel the time to open if it were going to.
        Receive("KELMENGINE.SESSION", $"{Account.Instance.kelmid}.{Notification.deviceId}");
        Frames(10);
        Assert.False(UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        // A session with another account and device in its name does log the player out.
        Receive("KELMENGINE.SESSION", "7000000999.elsewhere");
        RunUntil(() => Sees(LanguageManager.Get("LoggedOut")));
    }
}
