public sealed partial class ItemDisplay
{
    private const double CountTime = 0.5;

    private CanvasGroup? itemCanvas;
    private SceneObject? outlineGroup;
    private UIPulse? outlinePulse;

    private Tween? _count;
    private Tween? _fade;
    private Tween? _growth;

    /// <summary>Counts up from nothing.</summary>
    public void AnimateAmount(int amount, double delay)
    {
        _count?.Kill();
        this.amount = 0;
        _count = Tween.To(this, static tile => tile.amount, static (tile, count) => tile.amount = count, amount, CountTime).Ease(Ease.Linear).Delay(delay);
    }

    public void AnimateFade(double delay, double aniTime)
    {
        if (itemCanvas is null) return;
        _fade?.Kill();
        itemCanvas.Alpha = 0;
        _fade = itemCanvas.TweenAlpha(1, aniTime).Ease(Ease.InSine).Delay(delay);
    }

    /// <summary>Pops up, and gives the moment when it has: the delay of the next one.</summary>
    public double AnimateIn(double delay, double aniTime)
    {
        AnimateFade(delay, aniTime);
        _growth?.Kill();
        Transform.LocalScale = new(0.01f, 0.01f, 1);
        _growth = Transform.TweenScale(Vector3.One, aniTime + 0.1).Ease(Ease.OutBack).Delay(delay);
        return delay + aniTime;
    }

    /// <summary>How much is seen of what the tile shows, from 0 to 1. The mark of what is claimed stays as it is.</summary>
    public float Presence { set => itemCanvas?.Alpha = value; }

    /// <summary>Null for a layout that cannot say so.</summary>
    public Tween? AnimateClaimed(double duration)
    {
        if (claimedObj is null) return null;
        claimedObj.Object.SetActive(true);
        return claimedObj.TweenAlpha(1, duration).OnComplete(() => claimed = true);
    }

    /// <summary>Shows whether it is the one that the player has chosen.</summary>
    public void TriggerSelect(bool isOn)
    {
        outlineGroup?.SetActive(isOn);
        if (isOn) outlinePulse?.StartPulse();
        else outlinePulse?.StopPulse(waitUntilComplete: true);
    }

    /// <summary>Shows at once what was still on its way, since the tile is about to show something else.</summary>
    private void StopAnimations()
    {
        _count?.Kill();
        _fade?.Complete();
        _growth?.Complete();
        (_count, _fade, _growth) = (null, null, null);
    }

    /// <summary>A red picture, again and again, for what must not be overlooked.</summary>
    private void Flash(bool isOn)
    {
        if (isOn == (_flashTween is not null) || imgReward is null) return;
        _flashTween?.Kill();
        imgReward.Color = Color.White;
        _flashTween = isOn ? imgReward.TweenColor(new(1, 0, 0), 1).Ease(Ease.InExpo).Loop(-1, LoopType.ThereAndBack) : null;
    }
}
