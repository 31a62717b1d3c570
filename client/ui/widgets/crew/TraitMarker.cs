/// <summary>Pops up over a seat and says whether the crew have the trait that is wanted.</summary>
public sealed class TraitMarker : Component
{
    private Text nameTxt = null!;
    private Graphic bg = null!;
    private SceneObject? iconRect;

    protected override void OnStarted() => Hide();

    public void Hide() => Object.SetActive(false);

    public void Show(string trait, bool hasTrait, Vector3 position)
    {
        nameTxt.Value = ConfigFromServer.Instance.NameForTrait(trait);
        bg.Color = hasTrait ? UIConfig.UIColor.GreenComplete : UIConfig.UIColor.RedIncomplete;
        // A missing trait turns the icon upside down by mirroring its height.
        iconRect?.Transform.LocalScale = new(1, hasTrait ? 1 : -1, 1);
        // Takes X and Y from the given position but drops its depth, so the marker stays at Z 0.
        Transform.Position = position with { Z = 0 };
        // Comes before the motion, which so starts on a visible marker after OnStarted or Hide has
        // switched it off.
        Object.SetActive(true);
        if (hasTrait) Transform.PunchScale(new(0, 0.3f, 0), 0.5, vibrations: 5, elasticity: 1);
        else Transform.ShakePosition(new(20, 20, 0), 0.5, vibrations: 15, randomness: 90);
    }
}
