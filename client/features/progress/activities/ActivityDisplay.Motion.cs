namespace Game.Activities;

/// <remarks>How a row is stamped, and how it goes. The list gives its rows to other activities, so nothing may go on when that happens.</remarks>
public partial class ActivityDisplay
{
    private const double ProgressTime = 0.5;
    private const double ShrinkTime = 0.2;
    private const double StampTime = 0.25;
    private const double FoldTime = 0.5;
    private const float ClaimedAlpha = 0.5f;
    private const float StampAngle = 5;

    private Sequence? _animation;

    /// <summary>Heard when the stamp falls.</summary>
    public Sound? StampSound { get; set; }

    protected void ShowClaimed()
    {
        claimedGroup.Object.SetActive(true);
        contentGroup.Alpha = ClaimedAlpha;
    }

    /// <summary>The button shrinks, and the stamp falls in its place.</summary>
    protected void AnimateClaimed()
    {
        StopAnimations();
        var stamp = claimedGroup.Transform;
        _animation = new Sequence()
            .Append(_claimButton.Transform.TweenScale(0.01f, ShrinkTime).Ease(Ease.InBack))
            .Join(reward.Transform.TweenScale(1.3f, ShrinkTime).Ease(Ease.OutCubic))
            .AppendCallback(Stamp)
            .Append(claimedGroup.TweenAlpha(1, StampTime))
            .Join(stamp.TweenScale(1, StampTime).Ease(Ease.InCubic))
            .Join(stamp.TweenLocalAngles(new(0, 0, StampAngle), StampTime));

        void Stamp()
        {
            // What is shown from now on is how it stays.
            var running = _animation;
            _animation = null;
            SetupUI();
            _animation = running;
            if (!claimedGroup.Object.ActiveSelf) return;
            claimedGroup.Alpha = 0;
            (stamp.LocalScale, stamp.LocalAngles) = (Vector3.One * 1.4f, new(0, 0, -StampAngle));
            UISoundMgr.PlayClip(StampSound);
        }
    }

    protected void OnActivityDeleted()
    {
        StopAnimations();
        var (parent, activity) = (Parent, Activity);
        _animation = new Sequence().Append(canvasGroup.TweenAlpha(0, FoldTime))
            .Join(Transform.TweenScale(new Vector3(1, 0.1f, 1), FoldTime))
            .AppendCallback(() => parent?.RemoveActivity(activity));
    }

    private void StopAnimations()
    {
        _animation?.Kill();
        _animation = null;
        (canvasGroup.Alpha, claimedGroup.Alpha) = (1, 1);
        Transform.LocalScale = _claimButton.Transform.LocalScale = reward.Transform.LocalScale = claimedGroup.Transform.LocalScale = Vector3.One;
        claimedGroup.Transform.LocalAngles = new(0, 0, StampAngle);
    }
}
