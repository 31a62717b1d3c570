/// <summary>A creature of the toy. It grows out of the board, looks at what flies, and swallows what falls into its mouth.</summary>
public sealed class TheGameTarget : Component
{
    private static readonly Color[] _skins = [new(0.86f, 0.42f, 0.40f), new(0.62f, 0.46f, 0.86f), new(0.36f, 0.66f, 0.66f), new(0.90f, 0.66f, 0.34f), new(0.50f, 0.70f, 0.42f)];
    /// <summary>
    /// Shared by all creatures, so the skins go on in turn from one to the next, and from one toy
    /// to the next.
    /// </summary>
    private static int _latestSkin;

    private TheGame game { get; set; } = null!;
    private Animator animator = null!;
    private SceneObject discTarget = null!;
    private MeshRenderer body = null!;
    private MeshRenderer[] eyes = [];
    private Material _skin = null!;
    private TheGameDisc? discSwallowing;
    private float swallowSecondsRemaining;
    private bool swallowAnimationTriggered;

    /// <summary>
    /// Counts down from the catch. With 0.33 here and 0.15 below, the gulp starts after about 0.18
    /// seconds and the disc is gone after 0.33.
    /// </summary>
    public float swallowDelay { get; set; } = 0.33f;
    public float triggerDelay { get; set; } = 0.15f;

    public int x { get; private set; }
    public int y { get; private set; }
    /// <summary>
    /// Nothing sets this back: a creature that has caught a disc shrinks away and does not look
    /// about again.
    /// </summary>
    public bool isSwallowing { get; private set; }

    /// <summary>What discs are flung at.</summary>
    public Vector3 Mouth => discTarget.Transform.Position;

    public Vector3 Middle => Vector3.Lerp(Transform.Position, Mouth, 0.5f);

    /// <summary>
    /// Follows the width only, so a creature that is still growing in height already has its full
    /// radius.
    /// </summary>
    public float Radius => ToyShapes.CreatureRadius * body.Transform.LocalScale.X * Transform.LocalScale.X;

    protected override void OnCreated()
    {
        // Neighbours have skins of their own.
        _latestSkin = (_latestSkin + 1) % _skins.Length;
        _skin = ToyShapes.Paint(_skins[_latestSkin], gloss: 0.35f, freckles: 1);
        (body.Mesh, body.Material) = (ToyShapes.Hungry, _skin);
        foreach (var eye in eyes) (eye.Mesh, eye.Material) = (ToyShapes.OpenEye, ToyShapes.Paint(_skins[_latestSkin], gloss: 1));
    }

    protected override void OnFrame()
    {
        if (isSwallowing) Swallow();
        else foreach (var eye in eyes)
        {
            // Turns by a share of what is left, about 13% in a frame of 1/60 second. The limit of
            // 1 keeps a frame longer than 1/8 second from turning past the aim.
            var way = Angles.Look(game.Attraction - eye.Transform.Position);
            eye.Transform.Rotation = Quaternion.Slerp(eye.Transform.Rotation, way, Math.Min(1, Clock.Delta * 8));
        }
    }

    /// <summary>
    /// Growing and shrinking are tweens on this transform, and the shrinking one ends in a call to
    /// the game, so they are stopped with the creature.
    /// </summary>
    protected override void OnDestroyed() => Tweens.Kill(Transform);

    public void Init(TheGame game, int x, int y)
    {
        (this.game, this.x, this.y) = (game, x, y);
        // Full width but no height, so that it rises out of the board.
        Transform.LocalScale = new(1, 0, 1);
        Transform.TweenScale(1, 1).Ease(Ease.OutElastic);
    }

    /// <summary>Whether what falls from above is in its mouth at that place.</summary>
    internal bool Touches(Vector3 place)
    {
        var (off, reach) = (place - Transform.Position, Radius);
        // A flat circle, compared in squares to spare the root, between the foot and a little
        // above the mouth. With a reach of 0.5, a place 0.3 off on both X and Z is inside (0.18 <
        // 0.25), up to 0.2 above the mouth.
        return off.X * off.X + off.Z * off.Z < reach * reach && off.Y >= 0 && place.Y < Mouth.Y + reach * 0.4f;
    }

    internal void Swallow(TheGameDisc disc)
    {
        (isSwallowing, discSwallowing, swallowSecondsRemaining) = (true, disc, swallowDelay);
        body.Mesh = ToyShapes.Full;
        foreach (var eye in eyes) (eye.Mesh, eye.Transform.LocalRotation) = (ToyShapes.ShutEye, Angles.ToRotation(new(0, 180, 0)));
        disc.OnCaught(Mouth);
    }

    private void Swallow()
    {
        // While the creature shrinks it still counts as swallowing but holds no disc, so these
        // frames have nothing to do.
        if (discSwallowing is not { } disc) return;
        swallowSecondsRemaining -= Clock.Delta;
        if (swallowSecondsRemaining < triggerDelay && !swallowAnimationTriggered)
        {
            swallowAnimationTriggered = true;
            animator.SetTrigger("wiggletoswallow");
            game.Play("gulp");
        }
        if (swallowSecondsRemaining > 0) return;
        // Cleared before the calls below, so that they happen once and not again in the frames of
        // the shrinking. The game hears of the hit only when that has ended.
        discSwallowing = null;
        disc.OnSwallowed(this);
        Transform.TweenScale(0, 1).Ease(Ease.InBack).OnComplete(() => game.OnHit(this, disc));
    }
}
