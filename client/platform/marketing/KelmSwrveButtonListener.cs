/// <summary>Hears of pressed buttons in messages of the marketing service.</summary>
public static class KelmSwrveButtonListener
{
    public static void OnAction(string action) => Swrve.HandleCustomAction(CleanString(action));

    /// <summary>People write the actions: "Goto Fleet Hub Panel" is "gotofleethubpanel".</summary>
    public static string CleanString(string text) => text.Replace(" ", "").ToLowerInvariant();
}
