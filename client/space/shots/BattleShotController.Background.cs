namespace KelmSpace;

// Other ships that fight farther off.
public sealed partial class BattleShotController
{
    private const int DeathOdds = 10;

    /// <summary>The two places that are nearer to the camera, for shots that have room for a duel.</summary>
    public Transform? npc1, npc2;

    /// <summary>The other places. Ordinary battles use them in pairs.</summary>
    public List<Transform> background = [];

    private readonly List<SpaceShipModel> _available = [];
    private readonly List<Transform> _slots = [];

    /// <summary>Those that are left; the ships of a duel follow each other. Whoever has no counterpart comes last.</summary>
    public List<SpaceShipModel> backgroundShips { get; } = [];

    /// <summary>Those whose duel has ended. They aren't seen again.</summary>
    public List<SpaceShipModel> deadShips { get; } = [];

    /// <summary>How many of the ships have a counterpart.</summary>
    public int ShipsInDuels { get; set; }

    /// <summary>Of each pair one may be lost in the midst of the battle.</summary>
    private static void PrepareLosses(IReadOnlyList<SpaceShipModel> ships)
    {
        for (var i = 0; i < ships.Count; i += 2)
            foreach (var effect in (string?[])[.. ships[i].deathParticle, ships[i].burnoutParticle]) ObjectPool.ReserveMoreIfNotNull(effect, 1, SpaceShipModel.kPoolName);
    }

    private void SetupNpcsForShot(bool npcInShot, bool allowFire)
    {
        // What they have fired lies in the shot before.
        foreach (var ship in backgroundShips) ship.EndShots();
        foreach (var ship in deadShips)
        {
            ship.EndShots();
            ship.Object.SetActive(false);
        }
        _available.Clear();
        _available.AddRange(backgroundShips);
        if (bossBattle) PlaceBossBackgroundShips(allowFire);
        else PlaceRegularBackgroundShips(npcInShot);
        foreach (var ship in _available) ship.Object.SetActive(false);
    }

    private void PlaceRegularBackgroundShips(bool npcInShot)
    {
        var pairs = ShipsInDuels / 2;
        if (npcInShot) SetBackgroundShipPair(ref pairs, npc1, npc2);
        for (var i = 0; i + 1 < background.Count; i += 2) SetBackgroundShipPair(ref pairs, background[i], background[i + 1]);
    }

    private void SetBackgroundShipPair(ref int pairs, Transform? parent1, Transform? parent2)
    {
        if (pairs == 0 || parent1 is null || parent2 is null) return;
        var k = Chance.Range(0, pairs--) * 2;
        var (one, other) = (_available[k], _available[k + 1]);
        _available.RemoveRange(k, 2);
        PlaceBackgroundShip(one, parent1);
        PlaceBackgroundShip(other, parent2);
        ShootAtEachOther(one, other);
    }

    /// <summary>Now and then one of them is lost.</summary>
    private void ShootAtEachOther(SpaceShipModel npcModel1, SpaceShipModel npcModel2)
    {
        var someoneDies = Chance.Range(0, DeathOdds) == 0;
        var firstWins = Chance.Value < 0.5f;
        npcModel1.CreateBackgroundShots(npcModel2, someoneDies && firstWins);
        npcModel2.CreateBackgroundShots(npcModel1, someoneDies && !firstWins);
        if (!someoneDies) return;
        ShipsInDuels -= 2;
        foreach (var ship in (SpaceShipModel[])[npcModel1, npcModel2])
        {
            backgroundShips.Remove(ship);
            deadShips.Add(ship);
        }
    }

    private void PlaceBossBackgroundShips(bool fire)
    {
        _slots.Clear();
        _slots.AddRange(background);
        while (_slots.Count > 0 && _available.Count > 0)
        {
            var (slot, ship) = (Chance.Pick(_slots), Chance.Pick(_available));
            _slots.Remove(slot);
            _available.Remove(ship);
            PlaceBackgroundShip(ship, slot);
            if (fire && ship2.model is { } boss) ship.FireContinuously(boss);
        }
    }

    private static void PlaceBackgroundShip(SpaceShipModel model, Transform parent)
    {
        model.Object.SetActive(true);
        model.Object.SetParent(parent.Object);
        model.Transform.ResetPlacement();
        model.ImpulseFX(1);
        model.BeginShot();
    }
}
