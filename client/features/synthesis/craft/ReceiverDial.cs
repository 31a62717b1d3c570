namespace Game.CrewCrafting;

/// <summary>The dial of the receiver: how many people may answer, and what it sounds like. Many make noise, few make clear lines.</summary>
public sealed class ReceiverDial : Component
{
    private const double CountTime = 0.4;
    private const double CalmTime = 0.6;

    private Text _poolCountLabel = null!;
    private Text canAnswer = null!;
    private ShaderPicture wave = null!;
    private float _shown;
    private float _noise = 1;
    private int? _count;
    private Tween? _run;
    private Tween? _calm;

    public void Show(int count, int total)
    {
        if (_count == count) return;
        var isFirst = _count is null;
        _count = count;
        canAnswer.Key = count == 1 ? "CrewCraftingCanAnswerOne" : "CrewCraftingCanAnswer";
        _run?.Kill();
        _calm?.Kill();
        var noise = count == 0 ? 0 : MathF.Sqrt((float)count / Math.Max(1, total));
        if (isFirst)
        {
            SetCount(count);
            SetNoise(noise);
            return;
        }
        _run = Tween.To(this, static dial => dial._shown, static (dial, value) => dial.SetCount(value), (float)count, CountTime).Ease(Ease.OutCubic);
        _calm = Tween.To(this, static dial => dial._noise, static (dial, value) => dial.SetNoise(value), noise, CalmTime);
    }

    // Slow machines do without what never rests.
    protected override void OnEnabled() => wave.Moves = Camera.RenderScale >= 0.75f;

    // The next visit begins with what there is then.
    protected override void OnDisabled()
    {
        _run?.Complete();
        _calm?.Complete();
        _count = null;
    }

    private void SetCount(float value)
    {
        _shown = value;
        _poolCountLabel.Value = FormatUtil.FormatAmount((int)MathF.Round(value));
    }

    private void SetNoise(float value)
    {
        _noise = value;
        wave.Set("noise", value);
        wave.Set("voices", _count == 0 ? 0 : 1 + MathF.Round(value * 4));
    }
}
