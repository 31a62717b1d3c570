namespace Core.Service;

/// <summary>Hears the end of the program for <see cref="ApplicationLifetime"/>.</summary>
public sealed class ApplicationLifetimeDetector : Component
{
    protected override void OnCreated()
    {
        ApplicationLifetime.isQuitting = false;
        Object.SurvivesLoads = true;
    }

    protected override void OnQuit() => ApplicationLifetime.isQuitting = true;
}
