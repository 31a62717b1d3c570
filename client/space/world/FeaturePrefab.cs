namespace KelmSpace;

/// <summary>A set piece of a place, which has a part in the scenes that stories play there.</summary>
public sealed class FeaturePrefab : Component
{
    /// <summary>Scenes in which it goes on as always, and for how long they wait for it.</summary>
    public List<TimeOverride> AnimTimeOverrides { get; } = [];

    private AnimationAssistantDirector? animCtrl => field ??= Object.GetInChildren<AnimationAssistantDirector>();

    /// <summary>Plays its part and gives the seconds that it takes; 0 when it has none.</summary>
    public float TriggerEvent(string name, string designation) =>
        animCtrl is null ? 0 : AnimTimeOverrides.Find(scene => scene.Name == name)?.Length ?? animCtrl.PlayClip(designation, name);

    public sealed class TimeOverride
    {
        public string Name { get; set; } = "";

        /// <summary>In seconds.</summary>
        public float Length { get; set; }
    }
}
