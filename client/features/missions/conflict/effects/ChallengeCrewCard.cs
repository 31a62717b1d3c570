/// <summary>A crew member's card that flies to a target, which may move, and shrinks away there.</summary>
public sealed class ChallengeCrewCard : Component
{
    private Vector3 startingPosition;
    private float animationSecondsRemaining;

    public enum AnimationState { IDLE, MOVING, SHRINKING }

    public float secondsToMove { get; set; } = 0.8f;
    public float secondsToShrink { get; set; } = 0.3f;
    public AnimationState animationState { get; private set; }

    private SceneObject? Target { get; set; }

    /// <summary>
    /// Can be called in mid-flight, as it starts from the present position. That is also where the
    /// card is put back after shrinking. It doesn't activate the object, which Shrink switches off
    /// at the end.
    /// </summary>
    public void AnimateTo(SceneObject target)
    {
        (startingPosition, Target) = (Transform.Position, target);
        (animationState, animationSecondsRemaining) = (AnimationState.MOVING, secondsToMove);
    }

    protected override void OnFrame()
    {
        if (animationState == AnimationState.IDLE) return;
        // Stopping at exactly zero lets Move end at full progress and makes its comparison with
        // zero hold.
        animationSecondsRemaining = Math.Max(0, animationSecondsRemaining - Clock.Delta);
        if (animationState == AnimationState.MOVING) Move();
        else Shrink();
    }

    private void Move()
    {
        // Fast at first, then slowing: with 0.4 of 0.8 seconds left the card has covered sin(45°),
        // about 0.71 of the way.
        var progress = MathF.Sin((1 - animationSecondsRemaining / secondsToMove) * MathF.PI / 2);
        // The target is read anew on each frame, so the card follows it. Once it is gone the card
        // stays put, but the time runs on and the shrinking still follows.
        if (Target.Live() is { } target) Transform.Position = Vector3.Lerp(startingPosition, target.Transform.Position, progress);
        if (animationSecondsRemaining == 0) (animationState, animationSecondsRemaining) = (AnimationState.SHRINKING, secondsToShrink);
    }

    private void Shrink()
    {
        var size = animationSecondsRemaining / secondsToShrink;
        Transform.LocalScale = new(size, size, 1);
        if (animationSecondsRemaining > 0) return;
        animationState = AnimationState.IDLE;
        Object.SetActive(false);
        (Transform.Position, Transform.LocalScale) = (startingPosition, Vector3.One);
    }
}
