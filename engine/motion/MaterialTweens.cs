namespace Engine;

/// <summary>Tweens for the values of a material, by their names. All that share the material change with it.</summary>
public static class MaterialTweens
{
    public static Tween TweenFloat(this Material material, string name, float to, double seconds) =>
        Tween.To(material, m => m.GetFloat(name), (m, v) => m.Set(name, v), to, seconds);

    public static Tween TweenColor(this Material material, string name, Color to, double seconds) =>
        Tween.To(material, m => m.GetColor(name), (m, v) => m.Set(name, v), to, seconds);
}
