using System.Collections;
using Core.Extensions;
using ShipBattle;

namespace KelmSpace;

/// <summary>
/// The rig of a battle's film. Its clips move the two ships and the camera; each shot also has its own places for the ships that
/// fight farther off.
/// </summary>
public sealed partial class BattleShotController : Component
{
    private readonly BattleShipState player = null!, opponent = null!;

    /// <summary>The camera of the film.</summary>
    public LayeredCamShot cam = null!;

    /// <summary>Says how far each shot turns the whole rig, so that it is seen before another part of the sky.</summary>
    public Transform rootRotation = null!;

    private Clip[]? _pendingClips;
    private int _pendingClipIndex;
    private float _timeToNextClip;

    public BattleShip ship1 { get; } = new();
    public BattleShip ship2 { get; } = new();

    /// <summary>All other ships fight the opponent, rather than each other.</summary>
    public bool bossBattle { get; set; }

    private ClipPlayer animCtrl => field ??= Object.GetOrAdd<ClipPlayer>();

    /// <summary>Brings the ships to their places. The others come in pairs that fight each other.</summary>
    public IEnumerator Init(SpaceShipModel s1, SpaceShipModel s2, IReadOnlyList<SpaceShipModel> bgModels)
    {
        ship1.Init(s1, this);
        ship2.Init(s2, this);
        (s2.weaponColor, s2.impulseFullColor) = (SpaceShipModel.enemyColor, SpaceShipModel.enemyColor);
        foreach (var ship in (SpaceShipModel[])[s1, s2, .. bgModels])
        {
            ship.BeginBattle();
            if (!bgModels.Contains(ship)) ship.animAD?.PlayClip("combat", "enter");
            yield return null;
        }
        backgroundShips.AddRange(bgModels);
        foreach (var ship in bgModels) ship.Object.SetActive(false);
    }

    /// <summary>Plays one clip, or several one after the other. Their lengths make the length of the shot.</summary>
    public void PlayShot(Clip[] clips, bool npcInShot, bool allowFire)
    {
        (_pendingClips, _pendingClipIndex) = (clips, 0);
        PlayNextClip();
        SetupNpcsForShot(npcInShot, allowFire);
    }

    public void EndBattle(bool destroyPlayerShip)
    {
        _pendingClips = null;
        StopShaking();
        ship1.Cleanup(ifPlayer: !destroyPlayerShip);
        ship2.Cleanup(ifPlayer: false);
        ship2.model?.Object.DestroyNow();
        if (destroyPlayerShip) ship1.model?.Object.DestroyNow();
        foreach (var ship in backgroundShips.Concat(deadShips)) ship.Object.DestroyNow();
        backgroundShips.Clear();
        deadShips.Clear();
        // Until here the ships have given back what they used.
        ObjectPool.DestroyByGroupName(SpaceShipModel.kPoolName);
    }

    /// <summary>The nearest place to a point of the world at which nothing stands, with so much room around it.</summary>
    public Vector3 KeepOutside(Vector3 point, float room)
    {
        point = Leave(ship1.model, point, room);
        point = Leave(ship2.model, point, room);
        for (var i = 0; i < backgroundShips.Count; i++) point = Leave(backgroundShips[i], point, room);
        return point;
    }

    protected override void OnCreated()
    {
        (ship1.state, ship2.state) = (player, opponent);
        cam.Get<BattleCameraAim>()?.Battle = this;
    }

    protected override void OnFrame()
    {
        if (_pendingClips is null) return;
        _timeToNextClip -= Clock.Delta;
        if (_timeToNextClip <= 0) PlayNextClip();
    }

    private void PlayNextClip()
    {
        var clip = _pendingClips![_pendingClipIndex++];
        _timeToNextClip = clip.Length;
        if (_pendingClipIndex == _pendingClips.Length) _pendingClips = null;
        PlayClip(clip);
    }

    private void PlayClip(Clip clip)
    {
        player.BeginShot();
        opponent.BeginShot();
        animCtrl.Play(clip, wrap: WrapMode.Hold);
        // Shots that are on their way go on between the new places.
        ship1.model?.BeginShot();
        ship2.model?.BeginShot();
    }

    /// <summary>A ship is taken for an egg around its hull.</summary>
    private static Vector3 Leave(SpaceShipModel? ship, Vector3 point, float room)
    {
        if (ship is not { Object.IsActive: true, hull.IsShown: true }) return point;
        var (middle, half) = ship.hull.Extent;
        if (half == Vector3.Zero) return point;
        var reach = half + Vector3.One * room;
        var way = Divide(ship.hull.Transform.ToLocal(point) - middle, reach);
        if (way.SqrLength >= 1) return point;
        return ship.hull.Transform.ToWorld(middle + (way == Vector3.Zero ? Vector3.Up : way.Normalized) * reach);
    }

    private static Vector3 Divide(Vector3 a, Vector3 b) => new(a.X / b.X, a.Y / b.Y, a.Z / b.Z);

    /// <summary>One of the two ships.</summary>
    public sealed class BattleShip
    {
        private BattleShotController? controller;

        public BattleShipState? state { get; internal set; }
        public SpaceShipModel? model { get => field.Live(); private set; }

        public void Init(SpaceShipModel gfx, BattleShotController control)
        {
            if (state is null) return;
            (controller, model) = (control, gfx);
            state.Transform.ClearChildren();
            gfx.Object.SetParent(state.Object);
            gfx.Transform.ResetPlacement();
            gfx.OnHitByWeapon += DoCamShake;
        }

        public void Cleanup(bool ifPlayer)
        {
            if (model is not { } ship) return;
            ship.OnHitByWeapon -= DoCamShake;
            ship.isDead = false;
            ship.CleanupAfterCombat();
            ship.animAD?.PlayClip("combat", "exit");
            if (!ifPlayer) return;
            ship.SetStatusFX(UnitStatus.None);
            ship.EnableAllRenderers();
        }

        private void DoCamShake(BattleWeaponType weaponType, WeaponHit hit, SpaceShipModel ship)
        {
            if (hit.shieldDamage > 0 || hit.hullDamage > 0) controller!.DoHitCamShake(weaponType, ship);
        }
    }
}
