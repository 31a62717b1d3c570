/// <summary>What an episode of the main story is about, with a face.</summary>
public class DisputePanelStoryQuestStyles : Component
{
    private readonly WebSprite storyPortrait = null!;
    private readonly Text storyTxt = null!;

    public virtual void Set(string? description, ImageRef? image)
    {
        storyTxt.Value = description ?? "";
        storyPortrait.ImageRef = image;
        storyPortrait.Object.SetActive(image is not null);
    }
}
