namespace Space;

internal static class SpaceParts
{
    /// <summary>The child of that name, made if it is missing: a copied object brings its children along.</summary>
    public static SceneObject Part(this SceneObject o, string name) => o.Find(name) ?? new SceneObject(name, o);

    /// <summary>Lights a ship in a way of its own, not as the player's place lights all hulls.</summary>
    /// <param name="rim">The light along its edges; alpha is how strong it is.</param>
    /// <param name="bounce">What something near throws back, and from where.</param>
    public static void LightBy(this ShipModel ship, Color rim, Color bounce, Vector3 bounceFrom)
    {
        var renderer = ship.Object.Get<MeshRenderer>()!;
        // After the ship itself has set the light of the place.
        renderer.OnDrawing.Add(_ =>
        {
            renderer.Materials[0].Set("rim", rim);
            renderer.Materials[0].Set("bounce", bounce);
            renderer.Materials[0].Set("bounceFrom", new Vector4(bounceFrom.Normalized, 0));
        });
    }
}
