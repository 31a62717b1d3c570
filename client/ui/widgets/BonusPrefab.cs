/// <summary>One bonus of a room, a collection or a bridge: one that the player has, or the one that the next level brings.</summary>
public sealed class BonusPrefab : Component
{
    private const float InactiveAlpha = 0.4f;

    public Text bonusTxt = null!;
    public WebSprite bonusSprite = null!;
    private SceneObject levelObj = null!;
    private Text nextLevelTxt = null!;
    private SceneObject newBuff = null!;

    /// <param name="roomLevel">That of today; the next one is named while the bonus is not active.</param>
    /// <param name="hideIcon">Whether the level takes its place, while the bonus is not active.</param>
    public void SetStyle(bool activeBuff, int roomLevel, bool hideIcon, bool newlyAcquired)
    {
        bonusSprite.Object.SetActive(activeBuff || !hideIcon);
        bonusSprite.Object.GetOrAdd<CanvasGroup>().Alpha = activeBuff ? 1 : InactiveAlpha;
        bonusTxt.Color = activeBuff ? UIConfig.UIColor.OrangeHighlight : UIConfig.UIColor.DisabledGrey;
        levelObj.SetActive(!activeBuff && roomLevel > 0);
        nextLevelTxt.Value = FormatUtil.FormatAmount(roomLevel + 1);
        newBuff.SetActive(activeBuff && newlyAcquired);
    }
}
