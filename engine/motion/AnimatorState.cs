namespace Engine;

/// <summary>A state of an <see cref="Animator"/>. It plays the clip of its own name unless another is given.</summary>
public sealed class AnimatorState
{
    public string Name { get; set; } = "";
    public string Clip { get; set; } = "";
    public float Speed { get; set; } = 1;
}
