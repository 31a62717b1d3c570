/*
 * A press raises the amount at once, while a tween redraws the caption from the number last shown
 * until it has caught up.
 */
using Engine;

namespace App;

/// <summary>Shows an amount on a button. A press adds some, and the number counts up.</summary>
[Attached]
public sealed class AmountCounter : Component
{
    private float _shown;

    public int Amount { get; set; }
    public int Step { get; set; }

    protected override void OnCreated()
    {
        Object.Get<Button>()!.OnClick.Add(Add);
        Show(Amount);
    }

    private void Add()
    {
        Amount += Step;
        // A count still running is ended first, so that two never write the caption at once.
        Tweens.Complete(this);
        Tweens.Complete(Transform);
        Tween.To(this, c => c._shown, (c, value) => c.Show(value), Amount, 0.6).Ease(Ease.OutCubic);
        Transform.PunchScale(new(0.06f, 0.06f, 0), 0.3, 4);
    }

    private void Show(float amount)
    {
        _shown = amount;
        Object.Get<Button>()!.Text = FormatUtil.FormatAmount((long)amount);
    }
}
