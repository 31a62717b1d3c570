/// <summary>What an episode of the main story is about, with a face.</summary>
public class DisputePanelStoryQuestStyles : Component
{
    private readonly WebSprite storyPortrait = null!;
    private readonly Text storyTxt = null!;
    private readonly Button nextBtn = null!;

    private TimelineQuestItem? _next;

    public virtual void Set(string? description, ImageRef? image)
    {
        storyTxt.Value = description ?? "";
        storyPortrait.ImageRef = image;
        storyPortrait.Object.SetActive(image is not null);
    }

    /// <summary>What comes next is a small lamp far above, so the button that players look for leads there too.</summary>
    public void Offer(TimelineQuestItem? next)
    {
        _next = next;
        nextBtn.Object.SetActive(next is not null);
    }

    protected void PlayNext() => _next.Live()?.Press();
}
