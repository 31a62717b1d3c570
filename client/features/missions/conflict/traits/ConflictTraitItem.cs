namespace Conflict;

/// <summary>A trait that helps at a challenge, or the note that none does.</summary>
public sealed class ConflictTraitItem : Component
{
    private readonly Text traitTxt = null!;
    private readonly WebSprite icon = null!;
    private readonly SceneObject mark = null!;

    /// <summary>The challenge that it is shown for.</summary>
    internal Challenge? Subject { get; set; }

    /// <param name="image">The trait's picture; without one there is only the text.</param>
    /// <param name="match">Whether somebody of the team has the trait.</param>
    public void Set(string text, ImageRef? image, bool match, UIPanelStyle.PanelStyle style)
    {
        Object.SetActive(true);
        icon.Object.SetActive(image is not null);
        icon.ImageRef = image;
        mark.SetActive(match && image is null);
        traitTxt.Value = text;
        traitTxt.Weight = image is not null || match ? 700 : 500;
        traitTxt.Color = match ? Color.Parse("#FFF400")
            : image is not null ? Color.White
            : style == UIPanelStyle.PanelStyle.Continuum ? UIConfig.UIColor.ConflictLightPink : UIConfig.UIColor.ConflictLightBlue;
        var border = Get<Box>()!;
        (border.Color, border.To, border.EdgeColor) = match
            ? (Theme.Color("main").WithAlpha(0.22f), Theme.Color("main").WithAlpha(0.22f), Theme.Color("main").WithAlpha(0.6f))
            : (Theme.Color("quiet"), Theme.Color("quiet"), Color.Clear);
    }
}
