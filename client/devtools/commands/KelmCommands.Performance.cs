/// <remarks>How well this machine keeps pace.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("PERFORMANCE", "Opens dynamic performance manager", "PERFORMANCE")]
    public static string ShowPerformance(IReadOnlyList<string> arguments)
    {
        if (!PerformanceManager.exists) return ConsoleController.Refuse("Performance Manager not running");
        var manager = PerformanceManager.instance.Object;
        // The display is a component on the manager's own object, so the component alone is
        // destroyed. Removing the object, as FPS does with its monitor, would take the manager
        // with it.
        if (manager.Get<PerformanceManagerUI>() is { } shown) shown.DestroyNow();
        else manager.Add<PerformanceManagerUI>();
        return "Toggling performance manager";
    }
}
