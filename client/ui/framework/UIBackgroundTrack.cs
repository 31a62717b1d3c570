/// <summary>A sound that goes on for as long as an element is entered.</summary>
public sealed class UIBackgroundTrack
{
    public string Clip { get; set; } = "";
    public float FadeIn { get; set; } = 0.25f;
    public float FadeOut { get; set; } = 0.25f;
}
