/// <remarks>A page of the captain's profile.</remarks>
public sealed class AchievementsPlace : GamePlace
{
    public override (string Word, string Text)? Source => ("achievement", "FeatureAchievements");

    public override void Open(Action? back) => CharacterPanel.OpenToAchievements();
}
