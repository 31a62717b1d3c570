using KelmSpace;

namespace ShipBattle;

/// <summary>
/// The battle as it is seen in space: two ships, a film before the fight and one after it, and the shots between. The screen knows
/// nothing else of that world. Without the film the fight takes place unseen.
/// </summary>
public sealed class BattleScene
{
    // Against a boss, a whole fleet fires around the player's ship.
    private const float FleetVolume = 0.2f;

    // The share of its hull below which a ship's engines fail now and then.
    private const float CriticalHull = 0.2f;

    private readonly BattleShotManager? _film = BattleShotManager.exists ? BattleShotManager.instance : null;
    private readonly UnseenShipModel _unseen = new();

    public IBattleShipModel PlayerShip => _film?.controller.ship1.model ?? (IBattleShipModel)_unseen;
    public IBattleShipModel EnemyShip => _film?.controller.ship2.model ?? (IBattleShipModel)_unseen;

    /// <summary>Raised once, when the fight can begin.</summary>
    public Signal IntroEnded { get; } = new();

    /// <summary>A shot has arrived; true when it was the player's ship that it hit.</summary>
    public Signal<(bool OnPlayer, WeaponHit Hit)> ShipHit { get; } = new();

    /// <summary>Has all that the battle shows ready when it is done. It stops when the owner goes away.</summary>
    public static async Task LoadAsync(Component owner, Battle battle)
    {
        var load = owner.StartRoutine(BattleShotManager.LoadSetup(battle, FeatureSetup.currentSetup, battle.bossBattle || battle.fleetBattle ? FleetVolume : 1));
        while (!load.IsDone) await Loop.NextFrame();
    }

    /// <summary>As <see cref="LoadAsync"/>, unless the screen before has done that. Null when the player has left this screen meanwhile.</summary>
    /// <param name="isWanted">Whether the screen still shows this battle.</param>
    public static async Task<BattleScene?> ShowAsync(UIPanel screen, Battle battle, Func<bool> isWanted)
    {
        if (!battle.preloaded)
        {
            using var scope = UIMgr.Instance.MakeLockScope(screen, true);
            await LoadAsync(screen, battle);
        }
        var scene = new BattleScene();
        if (isWanted() && screen.Entered) return scene;
        scene.End(battle);
        return null;
    }

    /// <summary>The film before the fight runs already.</summary>
    public void Begin()
    {
        if (_film is null)
        {
            IntroEnded.Raise();
            return;
        }
        HearHits();
        _film.OnIntroEnd = () =>
        {
            _film.OnIntroEnd = null;
            IntroEnded.Raise();
        };
    }

    /// <summary>In a battle of a whole fleet the player's ship begins to fight itself, and the camera follows it.</summary>
    public void JoinFleet()
    {
        HearHits();
        _film?.JoinFleetBattle();
    }

    /// <summary>The fleet fights on without the player.</summary>
    public void WatchFleet()
    {
        _film?.OnShipHit = null;
        _film?.Observe();
    }

    /// <summary>Shows on both hulls, from now on, which status the ships have.</summary>
    public void Follow(BattleSimulation fight)
    {
        foreach (var (unit, model) in ((ShipBattleUnit, IBattleShipModel)[])[(fight.Player, PlayerShip), (fight.Enemy, EnemyShip)])
        {
            if (model is not SpaceShipModel ship) continue;
            unit.StatusChanged.Add(() => ship.ShowStatus(unit.Status));
            fight.Completed.Add(() =>
            {
                ship.ShowStatus(UnitStatus.None);
                ship.SetBoarding(false);
                ship.SetBoarded(false);
            });
        }
    }

    /// <summary>Shields that have just gone flicker once more, and so do those that are back. Engines flicker while little of the hull is left.</summary>
    public void ShowShields(BattleSimulation fight)
    {
        (PlayerShip as SpaceShipModel)?.shieldState = fight.Player is { MaxShields: > 0, Shields: 0 };
        (EnemyShip as SpaceShipModel)?.shieldState = fight.Enemy is { MaxShields: > 0, Shields: 0 };
        (PlayerShip as SpaceShipModel)?.criticalEngineState = IsCritical(fight.Player);
        (EnemyShip as SpaceShipModel)?.criticalEngineState = IsCritical(fight.Enemy);
    }

    private static bool IsCritical(ShipBattleUnit unit) => unit.Hull > 0 && unit.Hull < unit.MaxHull * CriticalHull;

    public void SkipIntro() => _film?.ForceCompleteIntro();

    public void ShowAdvantage(BattleAdvantage advantage) => _film?.ChangeAdvantage(advantage);

    public void StartCombatShot(BattleAdvantage advantage) => _film?.StartCombatShot(advantage);

    /// <summary>The film after a fight that nobody has won. Any other begins by itself.</summary>
    public void ShowTimeout() => _film?.StartOutro(BattleAdvantage.None);

    /// <summary>Where there is room for a word over a ship, from the middle of the window; null while the ship isn't seen.</summary>
    public Vector3? PlaceOf(bool player)
    {
        if ((player ? PlayerShip : EnemyShip) is not SpaceShipModel ship || Camera.Main is not { } eye) return null;
        // A ship that leans over reaches up with its wings.
        var (up, hull, half) = (eye.Transform.Up, ship.hull.Transform, ship.hull.Extent.Half);
        var height = half.Y * MathF.Abs(Vector3.Dot(hull.Up, up)) + half.X / 2 * MathF.Abs(Vector3.Dot(hull.Right, up));
        if (eye.ToScreen(ship.Transform.Position + up * height) is not { Z: > 0 } place) return null;
        // Never behind the announcements or the buttons.
        var room = Window.Size / Canvas.Scale / 2 - new Vector2(160, 300);
        return new(Math.Clamp(place.X, -room.X, room.X), Math.Clamp(place.Y + 50, -room.Y, room.Y - 110), 0);
    }

    private void HearHits() => _film?.OnShipHit = (_, isPlayer, hit) => ShipHit.Raise((isPlayer, hit));

    /// <summary>The place is as it was before the battle.</summary>
    public void End(Battle battle)
    {
        if (_film is null) return;
        _film.Cleanup();
        BattleShotManager.UnloadSetup(battle);
    }
}
