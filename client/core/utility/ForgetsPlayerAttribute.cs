using System.Reflection;

/// <summary>
/// Has a static method without parameters run when the game forgets its player: before it begins anew, and after an attempt to sign in
/// that has failed. What a class keeps of the player in static fields it sets back there.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ForgetsPlayerAttribute : Attribute
{
    // Looked for when they are first needed, so that no start of the game takes longer.
    private static readonly Lazy<Action[]> _methods = new(() =>
    [
        .. from type in typeof(ForgetsPlayerAttribute).Assembly.GetTypes()
           from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
           where method.IsDefined(typeof(ForgetsPlayerAttribute))
           select method.CreateDelegate<Action>(),
    ]);

    internal static void RunAll()
    {
        foreach (var forget in _methods.Value)
        {
            // Whatever goes wrong, the next player must not find anything of this one.
            try { forget(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }
}
