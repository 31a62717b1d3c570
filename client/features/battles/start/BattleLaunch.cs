using CorvaneEngine;

namespace ShipBattle;

/// <summary>
/// The way from the press that begins a battle into the battle: the alarm, the music and the screen's own motion while the server is
/// asked and the battle is loaded. When the server refuses, everything is as before the press.
/// </summary>
/// <param name="screen">It closes when the battle opens.</param>
/// <param name="show">What is to be seen there meanwhile.</param>
/// <param name="putBack">Has everything in its place again.</param>
/// <param name="loadingBar">Shown while the battle is loaded.</param>
public sealed class BattleLaunch(UIPanel screen, Func<Sequence> show, Action putBack, SceneObject loadingBar)
{
    private const string Shots = "ship_combat";

    private Sequence? _motion;

    /// <param name="request">Asks for the battle.</param>
    /// <param name="alarm">Sounds once.</param>
    /// <param name="told">What the statistics hear: the mission, the player's ship and the opponent's; null for nothing.</param>
    /// <param name="open">Opens the battle.</param>
    /// <param name="onRefused">Tells why there is none.</param>
    public async void Begin(NetMsg.Builder request, Sound? alarm, (string Mission, string Own, string Opponent)? told, Action<Battle> open, Action<NetMsg.Response> onRefused)
    {
        // Nothing can be pressed until the battle opens or an error comes.
        using var scope = UIMgr.Instance.MakeLockScope(screen, false);
        _motion?.Kill();
        _motion = show();
        BattleMusic.Play(() => _motion is not null);
        UISoundMgr.PlayClip(alarm);
        var reply = await request.SendAsync(lockUI: false);
        if (reply.IsError)
        {
            Reset();
            UISoundMgr.StopMusic(fade: true);
            scope.Unlock();
            onRefused(reply);
            return;
        }
        var battle = new Battle();
        reply.DeserializeInto("ship_battle", battle);
        if (told is var (mission, own, opponent))
        {
            FirebaseDelegate.TrackShipBattleStart(mission, own, opponent);
            AppsFlyerDelegate.TrackShipBattleStart(mission, own, opponent);
        }

        loadingBar.SetActive(true);
        // The film before the fight begins a second before it is seen.
        Mixer.Main.SetLevel(Shots, Mixer.Silence);
        bool isReady;
        try { isReady = await ShipBattlePanel.PrepareAsync(screen, battle, () => _motion is { IsDone: false }); }
        finally { Mixer.Main.ClearLevel(Shots); }
        if (!isReady) return;
        scope.Unlock();
        // There is nothing more to prepare.
        UIMgr.Instance.Forget(screen);
        open(battle);
        screen.Close();
    }

    public void Reset()
    {
        Stop();
        loadingBar.SetActive(false);
        putBack();
    }

    /// <summary>The screen is left.</summary>
    public void Stop()
    {
        _motion?.Kill();
        _motion = null;
    }
}
