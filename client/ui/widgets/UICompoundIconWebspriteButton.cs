/// <summary>A button with an icon from the game's data and a title.</summary>
[Attached]
public class UICompoundIconWebspriteButton : Component
{
    public Button Button = null!;
    public Text Title = null!;
    public WebSprite Icon = null!;

    public CanvasGroup Group => Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();
}
