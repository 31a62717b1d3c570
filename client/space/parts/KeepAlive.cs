/// <summary>Keeps its object when another scene takes the place of its own.</summary>
[Attached]
public sealed class KeepAlive : Component
{
    protected override void OnStarted() => Object.SurvivesLoads = true;
}
