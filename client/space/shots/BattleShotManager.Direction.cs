namespace KelmSpace;

// The director: which shot comes next, and when.
public sealed partial class BattleShotManager
{
    private readonly List<Bucket> _candidates = [];
    private BattleAdvantage currentAdvantage;
    private float timeLeft, timePassed;
    private BattleShotAngle curAngle;
    private BattleShotType _lastShotType;
    private ShotQueue? queuedMove;
    private bool _hasBegun, _owesIntroEnd, _isOver;

    /// <summary>For how long a shot in which little happens stays at least, unless an action cuts it.</summary>
    public float minimumIdleTime { get; set; } = 1;

    /// <summary>The table of shots: one for each moment of a battle, seen from each side.</summary>
    public List<Bucket> Buckets { get; } = [];

    public List<BattleClip> BattleClips { get; } = [];

    /// <summary>A strong action begins: the camera shows it at once.</summary>
    public void StartCombatShot(BattleAdvantage advantage) => TryStartShot(BattleShotType.Combat, advantage, highPriority: true);

    /// <summary>The tide has turned.</summary>
    public void ChangeAdvantage(BattleAdvantage advantage) => TryStartShot(BattleShotType.Combat, advantage, highPriority: false);

    /// <summary>Shows how the battle has ended. It is called by itself when a ship is lost; a battle that ends in time out has no winner.</summary>
    public void StartOutro(BattleAdvantage winner)
    {
        if (_isOver) return;
        (_isOver, currentAdvantage) = (true, winner);
        (timeLeft, queuedMove) = (0, new(BattleShotType.Outro, BattleAdvantage.None));
    }

    /// <summary>Queues a shot, or has the running one go on and only remembers who is ahead.</summary>
    public void TryStartShot(BattleShotType type, BattleAdvantage advantage, bool highPriority)
    {
        if (_isOver) return;
        var ok = timePassed >= minimumIdleTime;
        if (ok && highPriority || (ok || highPriority) && _lastShotType == BattleShotType.Idle) (timeLeft, queuedMove) = (0, new(type, advantage));
        else currentAdvantage = advantage;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var bucket in Buckets) bucket.Fill(BattleClips);
    }

    protected override void OnFrame()
    {
        sim?.update(Clock.Delta * SimulationPace);
        if (!_hasBegun) return;
        if (controller.ship2.model is { isDead: true }) StartOutro(BattleAdvantage.Player1);
        timeLeft -= Clock.Delta;
        timePassed += Clock.Delta;
        // Once the battle is over, the film stays at its end.
        if (timeLeft <= 0 && (!_isOver || queuedMove is not null)) StartNextShot();
        if (!_owesIntroEnd || OnIntroEnd is not { } heard) return;
        _owesIntroEnd = false;
        heard();
    }

    private void BeginIntro()
    {
        (_lastShotType, curAngle) = (BattleShotType.Intro, BattleShotAngle.A);
        timeLeft = PlayAnyShot(BattleAdvantage.None);
        timePassed = 0;
        _hasBegun = true;
    }

    private void StartNextShot()
    {
        if (_lastShotType == BattleShotType.Intro) _owesIntroEnd = true;
        var next = queuedMove ?? new(BattleShotType.Idle, currentAdvantage);
        curAngle = GetNextAngleValue();
        _lastShotType = next.shotType;
        timeLeft = PlayAnyShot(next.advantage);
        if (queuedMove is not null && !_isOver) currentAdvantage = next.advantage;
        timePassed = 0;
        queuedMove = null;
    }

    private BattleShotAngle GetNextAngleValue() => curAngle == BattleShotAngle.A ? BattleShotAngle.B : BattleShotAngle.A;

    private float PlayAnyShot(BattleAdvantage nextAdvantage)
    {
        FindQualifyingBuckets(_lastShotType, nextAdvantage);
        return _candidates.Count > 0 ? PlayShotFromBucket(Chance.Pick(_candidates)) : 0;
    }

    private void FindQualifyingBuckets(BattleShotType shotType, BattleAdvantage nextAdvantage)
    {
        _candidates.Clear();
        foreach (var bucket in Buckets)
            if (bucket.Qualifies(shotType, currentAdvantage, nextAdvantage, curAngle)) _candidates.Add(bucket);
    }

    private float PlayShotFromBucket(Bucket bucket)
    {
        var (clips, type) = (bucket.GetNextShot(), bucket.filter.shotType);
        var length = 0f;
        foreach (var clip in clips) length += clip.Length;
        var isAction = type is BattleShotType.Combat or BattleShotType.Outro;
        controller.PlayShot(clips, npcInShot: isAction, allowFire: type != BattleShotType.Intro);
        if (isAction) OnCombatShotStart?.Invoke(length);
        return length;
    }

    private readonly record struct ShotQueue(BattleShotType shotType, BattleAdvantage advantage);
}
