/// <summary>Locks a button until the captain's level opens its feature.</summary>
public sealed class FeatureUnlockDisplay : Component
{
    public void SetFeatureUnlock(string featureSymbol, Action? whenUnlocked) { }
}
