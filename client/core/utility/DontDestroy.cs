namespace Core.Utility;

/// <summary>Keeps its object when another scene is loaded.</summary>
public sealed class DontDestroy : Component
{
    protected override void OnStarted() => Object.SurvivesLoads = true;
}
