/// <summary>A star that has been won, or not yet.</summary>
public sealed class StarDisplay : Component
{
    private const string Atlas = "atlas_qvm_icons_info";

    private WebSprite img = null!;

    public void SetActive(bool active) => img.ImageRef = new(active ? "star_reward" : "star_reward_inactive", Atlas);
}
