/// <summary>A reward that pops out of something, and flies to where rewards are counted when it is pressed.</summary>
public sealed class CollectibleReward : Component
{
    /// <summary>
    /// Compared with a squared length, so it stands for a distance of 0.00001.
    /// </summary>
    private const float Near = 1e-10f;

    private readonly Animator animator = null!;
    private readonly Button button = null!;
    private bool collected;
    private double startTime;
    private double movementTime;
    private Vector3 startingPosition;
    private Vector3 targetPosition;
    /// <summary>
    /// Fired once on arrival, then cleared; null while nothing is waiting for the end of a
    /// movement.
    /// </summary>
    private string? triggerOnTargetReached;

    public double showDuration { get; set; } = 2;
    public double collectDuration { get; set; } = 0.5;

    private SceneObject? CollectTarget { get; set; }

    /// <summary>Shows it, and moves it so far away from where it is.</summary>
    public void Display(float deltaX, float deltaY, SceneObject collectTarget)
    {
        (CollectTarget, collected, triggerOnTargetReached) = (collectTarget, false, null);
        animator.SetTrigger("nodereward");
        AnimateTo(Transform.Position + new Vector3(deltaX, deltaY, 0), showDuration);
    }

    public void Collect()
    {
        // Further presses are ignored until Display resets the flag. Without a live target the
        // flag stays unset, so a later press can still succeed.
        if (collected || CollectTarget.Live() is not { } target) return;
        collected = true;
        AnimateTo(target.Transform.Position, collectDuration);
        triggerOnTargetReached = "collected";
    }

    /// <summary>
    /// Only notes the movement, which OnFrame carries out. It starts from the present position, so
    /// a press while the reward still pops out turns it round without a jump.
    /// </summary>
    public void AnimateTo(Vector3 worldPosition, double duration) =>
        (startingPosition, targetPosition, startTime, movementTime) = (Transform.Position, worldPosition, Clock.Time, duration);

    protected override void OnCreated()
    {
        // Without this the target would be the zero vector, and with a movement time of 0 the
        // first frame would put the reward there.
        targetPosition = Transform.Position;
        button.OnClick.Add(Collect);
    }

    protected override void OnFrame()
    {
        if ((Transform.Position - targetPosition).SqrLength > Near)
        {
            // A duration of zero or less counts as finished at once, which also avoids a division
            // by zero.
            var share = movementTime > 0 ? Math.Clamp((Clock.Time - startTime) / movementTime, 0, 1) : 1;
            Transform.Position = share >= 1 ? targetPosition : Vector3.Lerp(startingPosition, targetPosition, (float)share);
            if (share < 1) return;
        }
        // Reached in the same frame in which the movement ends, and also when the reward was at
        // its target from the start.
        if (triggerOnTargetReached is null) return;
        animator.SetTrigger(triggerOnTargetReached);
        triggerOnTargetReached = null;
    }
}
