/// <summary>A disc of the toy. It hovers over the board until it is flung, and then is swallowed or lost.</summary>
public sealed class TheGameDisc : Component
{
    private const float ArcHeight = 20;
    private const float Depth = -200;
    private const float FlipChance = 0.67f;

    private static readonly Color[] _paints = [new(0.93f, 0.58f, 0.10f), new(0.90f, 0.30f, 0.24f), new(0.30f, 0.72f, 0.62f), new(0.88f, 0.80f, 0.64f)];
    private static int _latestPaint;

    private readonly SceneObject? arrow;
    private SceneObject arcTarget = null!;
    private SceneObject rotateTarget = null!;
    private MeshRenderer body = null!;
    private Particles trail = null!;
    private TheGame game { get; set; } = null!;
    private Sequence? _flight;

    // The way from one place over the board to the next.
    private double bobStartTime;
    private float bobDuration;
    private Vector3 bobStartLocation, bobTargetLocation;
    private Quaternion bobStartRotation = Quaternion.Identity, bobTargetRotation = Quaternion.Identity;

    public float startingY { get; set; } = -1;
    public Vector3 minStartPosition { get; set; }
    public Vector3 maxStartPosition { get; set; }
    public float minBobY { get; set; } = -5;
    public float maxBobY { get; set; } = 5;
    public float minBobRotation { get; set; } = -10;
    public float maxBobRotation { get; set; } = 10;
    public float minBobDuration { get; set; } = 1;
    public float maxBobDuration { get; set; } = 1.5f;

    public Vector3 startPosition { get; private set; }
    /// <summary>
    /// These three flags are set in order by FlingTowards, OnCaught and OnSwallowed, and none is
    /// taken back; isFlung therefore stays true in a creature's mouth.
    /// </summary>
    public bool isFlung { get; private set; }
    public bool isBeingSwallowed { get; private set; }
    public bool isSwallowed { get; private set; }

    /// <summary>Where it is seen, which in a throw is above where it is on the board.</summary>
    public Vector3 Seen => rotateTarget.Transform.Position;

    /// <summary>
    /// The mesh's own radius times the scale of the body, so hit and spacing checks follow a
    /// resized disc.
    /// </summary>
    public float Radius => ToyShapes.DiscRadius * body.Transform.LocalScale.X;

    protected override void OnCreated()
    {
        body.Mesh = ToyShapes.Disc;
        // No two after each other look the same.
        _latestPaint = (_latestPaint + Chance.Range(1, _paints.Length)) % _paints.Length;
        body.Material = ToyShapes.Paint(_paints[_latestPaint], gloss: 0.8f);
    }

    protected override void OnFrame()
    {
        // Until it is flung it bobs. In flight a mouth is looked for before the edge of the
        // picture, so a disc that meets both is caught; once caught, neither is checked any more.
        if (!isFlung) Bob();
        else if (!isBeingSwallowed && !isSwallowed && game.FindMouthAt(Seen) is { } mouth) mouth.Swallow(this);
        else if (!isBeingSwallowed && !isSwallowed && !game.Shows(Seen, Radius)) game.OnMissed(this);
    }

    protected override void OnDestroyed()
    {
        // Tweens that went on would move parts of a disc that is gone.
        _flight?.Kill();
        foreach (var part in new[] { Transform, arcTarget.Transform, rotateTarget.Transform, body.Transform }) Tweens.Kill(part);
    }

    /// <summary>Lets it rise from a place of the board.</summary>
    /// <param name="normalizedX">How far to the right that is, from 0 to 1.</param>
    public void Spawn(Vector3 spawnPoint, float normalizedX)
    {
        Transform.Position = spawnPoint with { Y = startingY };
        // One share serves Y and Z, so the resting place lies on the line between both limits,
        // while X follows normalizedX. With X limits of -20 and 20, a normalizedX of 0.25 gives
        // -10.
        var share = Chance.Value;
        startPosition = Vector3.Lerp(minStartPosition, maxStartPosition, share) with { X = Vector3.Lerp(minStartPosition, maxStartPosition, normalizedX).X };
        // The rise is simply the first bob, from startingY up to the resting place.
        BobTo(startPosition);
    }

    public void Init(TheGame game)
    {
        this.game = game;
        arrow?.SetActive(false);
    }

    public void FlingTowards(Vector3 end)
    {
        isFlung = true;
        arrow?.SetActive(false);
        Answer(false, false);
        trail.Play();
        var (arc, turned) = (arcTarget.Transform, rotateTarget.Transform);
        // The way over the board takes from 0 to 1 at even speed. Meanwhile the arc part alone
        // climbs to ArcHeight by 0.75 and is down again at 1.08, so height does not disturb the
        // aim.
        _flight = new Sequence()
            .Append(Transform.TweenPosition(end, 1).Ease(Ease.Linear))
            .Insert(0, arc.TweenLocalY(ArcHeight, 0.75).Ease(Ease.InOutSine))
            .Insert(0.75, arc.TweenLocalY(0, 0.33).Ease(Ease.InOutSine));
        if (Chance.Value < FlipChance)
        {
            // The angles are brought into 0 to 360 before half a turn is taken off Z: -10 becomes
            // 350, and the goal is 170.
            var angles = turned.LocalAngles;
            _flight.Insert(0.1, turned.TweenLocalAngles(new(Angles.Repeat(angles.X, 360), Angles.Repeat(angles.Y, 360), Angles.Repeat(angles.Z, 360) - 180), 1));
        }
        // Reached only when no mouth has stopped the flight. The disc drops towards Depth until
        // OnFrame finds it out of the picture and reports a miss.
        _flight.Insert(1, Transform.TweenLocalY(Depth, 0.5).Ease(Ease.InCubic));
    }

    /// <summary>Shows that the pointer is on it, or holds it.</summary>
    public void Answer(bool isPointed, bool isHeld)
    {
        var scale = isPointed && !isFlung ? 1.05f : 1;
        var height = isHeld && !isFlung ? -2f : 0;
        // The share of the remaining way made in this frame: a Delta of 0.016 gives 0.224. The cap
        // keeps a long frame, above about 0.071, from overshooting.
        var follow = Math.Min(1, Clock.Delta * 14);
        rotateTarget.Transform.LocalScale = Vector3.Lerp(rotateTarget.Transform.LocalScale, Vector3.One * scale, follow);
        rotateTarget.Transform.LocalPosition = Vector3.Lerp(rotateTarget.Transform.LocalPosition, new(0, height, 0), follow);
    }

    /// <summary>It stands in a creature's mouth, and its rim looks out.</summary>
    internal void OnCaught(Vector3 mouth)
    {
        isBeingSwallowed = true;
        trail.Stop();
        // The flight has to end before the tweens below begin, or both would pull at the same
        // transforms.
        _flight?.Kill();
        Transform.TweenPosition(mouth, 0.12);
        arcTarget.Transform.TweenLocalY(0, 0.12);
        rotateTarget.Transform.TweenLocalRotation(Angles.ToRotation(new(78, 14, 0)), 0.12);
    }

    public void OnSwallowed(TheGameTarget target)
    {
        // Moves into the creature's middle while shrinking to nothing; the disc itself is
        // destroyed later, by TheGame.OnHit.
        isSwallowed = true;
        Transform.TweenPosition(target.Middle, 0.1);
        Transform.TweenScale(0, 0.1);
    }

    private void Bob()
    {
        // The next goal is measured from startPosition and not from the present place, so the disc
        // does not wander off over many bobs.
        if (Clock.Time >= bobStartTime + bobDuration) BobTo(startPosition + new Vector3(0, Chance.Range(minBobY, maxBobY), 0));
        // Reckoned after BobTo, which sets bobStartTime to now; a new bob therefore begins with a
        // share of 0.
        var share = (float)((Clock.Time - bobStartTime) / bobDuration);
        Transform.LocalPosition = Vector3.Lerp(bobStartLocation, bobTargetLocation, share);
        Transform.LocalRotation = Quaternion.Slerp(bobStartRotation, bobTargetRotation, Math.Clamp(share, 0, 1));
    }

    /// <summary>
    /// Starts from the present local pose, so that one bob joins the next without a jump. Bob then
    /// walks the way that is stored here.
    /// </summary>
    private void BobTo(Vector3 place)
    {
        (bobStartTime, bobDuration) = (Clock.Time, Chance.Range(minBobDuration, maxBobDuration));
        (bobStartLocation, bobStartRotation) = (Transform.LocalPosition, Transform.LocalRotation);
        bobTargetLocation = place;
        // Tilts about X and Z are drawn separately, and Y stays 0, so the disc rocks without
        // turning round.
        bobTargetRotation = Angles.ToRotation(new(Chance.Range(minBobRotation, maxBobRotation), 0, Chance.Range(minBobRotation, maxBobRotation)));
    }
}
