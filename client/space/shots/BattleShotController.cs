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
    private const float FleetShipSize = 0.4f, FleetBossSize = 2.4f, FleetView = 46;

    private readonly Transform player = null!, opponent = null!;

    /// <summary>The camera of the film.</summary>
    public LayeredCamShot cam = null!;

    private BattleClip[] _clips = [];
    private int _index;
    private float _time;

    public BattleShip ship1 { get; } = new();
    public BattleShip ship2 { get; } = new();

    /// <summary>All other ships fight the opponent, rather than each other.</summary>
    public bool bossBattle { get; set; }

    /// <summary>How much larger than usual the opponent is in such a battle.</summary>
    public float BossSize { get; set; } = 1.7f;

    /// <summary>Brings the ships to their places. The others come in pairs that fight each other.</summary>
    public IEnumerator Init(SpaceShipModel s1, SpaceShipModel s2, IReadOnlyList<SpaceShipModel> bgModels)
    {
        foreach (var ship in (SpaceShipModel[])[.. bgModels, s2, s1])
        {
            // Hulls are built beside the game.
            while (ship.hull.Skin.IsEmpty) yield return null;
            ship.BeginBattle();
            yield return null;
        }
        PrepareLosses(bgModels);
        backgroundShips.AddRange(bgModels);
        ship1.Init(s1, this);
        ship2.Init(s2, this);
        s2.ShowAsOpponent();
        (s1.opponent, s2.opponent) = (s2, s1);
        if (bossBattle) opponent.LocalScale = Vector3.One * BossSize;
    }

    /// <summary>Plays one clip, or several one after the other. The last one's end stays until the next shot.</summary>
    public void PlayShot(BattleClip[] clips, bool npcInShot, bool allowFire)
    {
        _clips = clips;
        cam.weight = 1;
        PlayClip(0);
        SetupNpcsForShot(npcInShot, allowFire);
    }

    /// <summary>All ships are small beside their opponent, and the camera goes where it is led.</summary>
    public void ShowFleet()
    {
        (player.LocalScale, opponent.LocalScale) = (Vector3.One * FleetShipSize, Vector3.One * FleetBossSize);
        cam.Get<BattleCameraAim>()?.Enabled = false;
        (cam.weight, cam.cam.FieldOfView) = (1, FleetView);
    }

    public void EndBattle(bool destroyPlayerShip)
    {
        _clips = [];
        StopShaking();
        ship1.model?.opponent = null;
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
        (ship1.state, ship2.state) = (player.Object.GetOrAdd<BattleShipState>(), opponent.Object.GetOrAdd<BattleShipState>());
        cam.Get<BattleCameraAim>()?.Battle = this;
    }

    protected override void OnFrame()
    {
        if (_clips.Length == 0) return;
        _time += Clock.Delta;
        if (_time >= _clips[_index].Length && _index + 1 < _clips.Length) PlayClip(_index + 1);
        else Pose();
    }

    private void PlayClip(int index)
    {
        (_index, _time) = (index, 0);
        Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.Up, _clips[index].Turn * Angles.ToRadians);
        ship1.state?.BeginShot();
        ship2.state?.BeginShot();
        Pose();
        // Shots that are on their way go on between the new places.
        ship1.model?.BeginShot();
        ship2.model?.BeginShot();
    }

    private void Pose()
    {
        var clip = _clips[_index];
        var time = Math.Clamp(_time / clip.Length, 0, 1);
        var moment = clip.Ease.Apply(time);
        (ship1.state!.firingBlasters, ship1.state.firingTorpedos) = (BattleClip.IsIn(clip.PlayerBlasters, time), BattleClip.IsIn(clip.PlayerTorpedos, time));
        (ship2.state!.firingBlasters, ship2.state.firingTorpedos) = (BattleClip.IsIn(clip.OpponentBlasters, time), BattleClip.IsIn(clip.OpponentTorpedos, time));
        (player.LocalPosition, player.LocalAngles) = (BattleClip.At(clip.Player, moment), BattleClip.At(clip.PlayerAngles, moment));
        (opponent.LocalPosition, opponent.LocalAngles) = (BattleClip.At(clip.Opponent, moment), BattleClip.At(clip.OpponentAngles, moment));
        cam.Transform.LocalPosition = BattleClip.At(clip.Camera, moment);
        cam.cam.FieldOfView = BattleClip.At(clip.View, moment);
        cam.Get<BattleCameraAim>()!.Focus = BattleClip.At(clip.Focus, moment);
    }

    /// <summary>A ship is taken for an egg around its hull.</summary>
    private static Vector3 Leave(SpaceShipModel? ship, Vector3 point, float room)
    {
        if (ship is not { Object.IsActive: true, hull.IsShown: true }) return point;
        var (middle, half) = ship.hull.Extent;
        if (half == Vector3.Zero) return point;
        var reach = half + Vector3.One * room;
        var way = Divide(ship.hull.Transform.ToLocal(point) - middle, reach);
        var (distance, kept) = (way.Length, BattleCameraAim.Larger(way.Length, 1, softness: 0.12f));
        if (kept <= distance) return point;
        return ship.hull.Transform.ToWorld(middle + (way == Vector3.Zero ? Vector3.Up : way.Normalized) * kept * reach);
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
            state.Object.ClearChildren();
            gfx.Object.SetParent(state.Object);
            gfx.Transform.ResetPlacement();
            gfx.OnHitByWeapon += DoCamShake;
            gfx.animAD?.PlayClip("combat", "enter");
            state.OnFireBlasters.Add(() => model?.FireAcrossBow(BattleWeaponType.Blaster));
            state.OnFireTorpedos.Add(() => model?.FireAcrossBow(BattleWeaponType.Torpedo));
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
