/// <summary>Plays effects where its object is. Clips and buttons can ask for one.</summary>
[Attached]
public sealed class AnimEventScript : Component
{
    /// <summary>Shows a copy of an effect, above what is beside the object.</summary>
    public void PlayParticles(SceneObject effectTemplate)
    {
        var effect = effectTemplate.Copy(Object.Parent);
        (effect.Transform.Position, effect.Transform.Rotation) = (Transform.Position, Quaternion.Identity);
        effect.SetActive(true);
    }
}
