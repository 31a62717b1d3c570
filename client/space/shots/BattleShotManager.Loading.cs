using System.Collections;
using ShipBattle;

namespace KelmSpace;

// Bringing a battle's ships and film to the present place.
public sealed partial class BattleShotManager
{
    private const string LoadingTask = "loadingBattle";

    // Of the files that a battle needs.
    private static int fileCount, curFile;

    /// <summary>
    /// Loads a battle and begins its intro. Run it on what shows the battle; when it is over, <see cref="instance"/> is there. If it is
    /// stopped, nothing of the battle is left.
    /// </summary>
    /// <param name="bgWeaponsVolume">How loud the ships far off are, from 0 to 1.</param>
    public static IEnumerator LoadSetup(Battle battle, FeatureSetup? setup, float bgWeaponsVolume) =>
        LoadSetup(battle.player?.model, battle.enemy?.model, setup, battle.bossBattle || battle.fleetBattle, battle.backgroundBattles, bgWeaponsVolume, battle.fleetBattle);

    /// <param name="fleetBattle">A whole fleet flies around the opponent: the other ships, and more of the player's kind.</param>
    public static IEnumerator LoadSetup(string? playerShip, string? opponentShip, FeatureSetup? setup, bool bossFight, IReadOnlyList<BackgroundBattle>? background, float bgWeaponsVolume,
        bool fleetBattle = false)
    {
        setup?.OnBattleStart();
        var (bundle, asset) = SetupOf(bossFight);
        var map = SpaceShip.instance;
        var film = AssetBundleManager.instance.LoadAssetAsync(bundle, asset);
        var opponent = new BattleShipLoad(opponentShip, isPlayer: KelmCommands.UseFullFatOpponentModelInShipBattles);
        // The ship that is parked here fights itself.
        var player = map?.model is not null && map.GetModelName() == playerShip ? null : new BattleShipLoad(playerShip, isPlayer: true);
        var others = (fleetBattle ? FleetOf(background, playerShip) : background ?? []).SelectMany(static battle => (string[])[battle.ship0, battle.ship1]).Select(static name => name.Length > 0 ? new BattleShipLoad(name, isPlayer: false) : null).ToArray();
        BattleShipLoad[] all = [opponent, .. new[] { player }.Concat(others).OfType<BattleShipLoad>()];
        BattleShotManager? manager = null;
        var isComplete = false;
        ShowProgress(AssetBundleManager.instance.FileCount(bundle) + all.Sum(static load => load.FileCount));
        try
        {
            yield return film;
            foreach (var load in all) yield return load.Finish();
            if (player is not null) map?.UnloadModel();
            EnsureDestroyed();
            manager = Templates.Create<BattleShotManager>(asset);
            manager.Transform.Position = setup?.pvpArea?.Position ?? Vector3.Zero;
            (manager.controller.bossBattle, manager._fleetBattle) = (bossFight, fleetBattle);
            // Those without a counterpart come last, so that the others stay in pairs.
            var pairs = others.Chunk(2).OrderBy(static pair => pair.Contains(null)).ToArray();
            manager.controller.ShipsInDuels = 2 * pairs.Count(static pair => !pair.Contains(null));
            SpaceShipModel[] models = [.. pairs.SelectMany(static pair => pair).OfType<BattleShipLoad>().Select(load => load.Create(manager.Object))];
            yield return manager.StartRoutine(manager.InitShips(player?.Create(manager.Object) ?? map!.model!, opponent.Create(manager.Object), models));
            foreach (var model in models) model.SetWeaponsAudioVolume(bgWeaponsVolume);
            isComplete = true;
        }
        finally
        {
            foreach (var load in all) load.Release();
            if (!isComplete)
            {
                manager.Live()?.Cleanup();
                UnloadSetup(bossFight);
            }
            HideProgress();
        }
    }

    /// <summary>Lets go of what was loaded for a battle, after <see cref="Cleanup"/>. The ships' models have gone with them.</summary>
    public static void UnloadSetup(Battle battle) => UnloadSetup(battle.bossBattle || battle.fleetBattle);

    public static void UnloadSetup(bool bossFight)
    {
        if (AssetBundleManager.exists) AssetBundleManager.instance.UnloadAssetBundle(SetupOf(bossFight).Bundle);
    }

    private static (string Bundle, string Asset) SetupOf(bool bossFight) => bossFight ? ("s_boss_battle", "BossShotManager") : ("s_battle", "ShotManager");

    /// <summary>The other ships of a fleet, as many as there is room for.</summary>
    private static IEnumerable<BackgroundBattle> FleetOf(IReadOnlyList<BackgroundBattle>? others, string? playerShip)
    {
        string[] named = [.. (others ?? []).SelectMany(static battle => (string[])[battle.ship0, battle.ship1]).Where(static name => name.Length > 0)];
        string Ship(int i) => named.Length > 0 ? named[i % named.Length] : playerShip is { Length: > 0 } ? playerShip : SpaceShip.DefaultModel;
        // The boss and the player's ship have been counted.
        for (var i = 0; i < _fleetShipCount - 2; i += 2) yield return new() { ship0 = Ship(i), ship1 = i + 3 < _fleetShipCount ? Ship(i + 1) : "" };
    }

    /// <summary>Only developers are told what is loaded; players see the way into the battle meanwhile.</summary>
    private static void ShowProgress(int files)
    {
        (fileCount, curFile) = (files, 0);
        if (Config.GetString("env") != "development") return;
        LoadingBarPanel.SetHeader("Loading Battle");
        LoadingBarPanel.StartTask(LoadingTask, "Loading Battle", showProgress: true, enforceLocalization: false);
        AssetBundleManager.instance.OnDownloadFinished.Add(DoProgress);
    }

    private static void DoProgress((string Bundle, string Error) download)
    {
        LoadingBarPanel.SetTaskProgress(LoadingTask, Math.Clamp((float)++curFile / fileCount, 0, 1));
        LoadingBarPanel.SetTaskDisplay(LoadingTask, download.Bundle, isLocalized: false);
    }

    private static void HideProgress()
    {
        if (!LoadingBarPanel.HasTask(LoadingTask)) return;
        if (AssetBundleManager.exists) AssetBundleManager.instance.OnDownloadFinished.Remove(DoProgress);
        LoadingBarPanel.EndTask(LoadingTask);
        LoadingBarPanel.SetHeader("");
    }
}
