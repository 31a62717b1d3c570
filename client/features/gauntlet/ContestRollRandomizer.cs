/// <summary>Lets the number on its label roll until a contest shows the real one.</summary>
[Attached]
public sealed class ContestRollRandomizer : Component
{
    private const float TimePerNumber = 0.05f;
    private const int Numbers = 150;

    private float _time;

    protected override void OnFrame()
    {
        _time += Clock.Delta;
        if (_time <= TimePerNumber) return;
        _time = 0;
        Get<Text>()!.Value = FormatUtil.FormatAmount(Random.Shared.Next(Numbers));
    }
}
