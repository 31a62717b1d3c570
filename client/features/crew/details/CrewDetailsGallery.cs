/*
 * Shows one figure at a time and, on a turn, moves the selection in the crew picker, opens again
 * with whoever is selected then and slides the picture in.
 */
using Game;

/// <summary>Nothing but the figures, one after the other.</summary>
public sealed class CrewDetailsGallery : Component
{
    private SceneObject galleryObj = null!;
    private RarityDisplay rarityDisplay = null!;
    private WebSprite crewSprite = null!;
    private Text crewName = null!;

    /// <summary>Set by the screen: who comes before and after.</summary>
    public SelectCrewPanel? Crew { get; set; }

    public bool IsOpen => galleryObj.ActiveSelf;

    public void OpenGallery(ICrew crew)
    {
        galleryObj.SetActive(true);
        rarityDisplay.SetRarity(crew.Rarity, crew.MaxRarity);
        crewSprite.ImageRef = crew.FullBody;
        crewName.Value = crew.Name;
    }

    public void NextCrew() => Turn(1);

    public void PrevCrew() => Turn(-1);

    public void CloseGallery() => galleryObj.SetActive(false);

    private void Turn(int way)
    {
        if (way > 0) Crew?.SelectNextCandidate();
        else Crew?.SelectPrevCandidate();
        // Without a picker or a selection the present figure stays and nothing slides.
        if (Crew?.SelectedCrew is not { } crew) return;
        OpenGallery(crew);
        var place = crewSprite.Rect;
        // The next figure starts at 240 and the previous one at -240, so each enters from its own
        // side and ends at 0.
        place.AnchoredPosition = place.AnchoredPosition with { X = way * 240 };
        place.TweenAnchoredX(0, 0.2).Ease(Ease.OutCubic);
    }
}
