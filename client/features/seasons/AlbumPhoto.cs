namespace Game.Activities.SeasonTransition;

/// <summary>Somebody of the season's own crew, on a photograph.</summary>
public sealed class AlbumPhoto : Component
{
    private readonly WebSprite picture = null!;
    private readonly Text nameText = null!;

    /// <param name="crew">Null when the season has nobody for the place.</param>
    public void Show(Season.Season.ExclusiveCrewDescription? crew)
    {
        Object.SetActive(crew is not null);
        picture.ImageRef = crew?.fullBody;
        nameText.SetPlain(crew?.name ?? "");
    }
}
