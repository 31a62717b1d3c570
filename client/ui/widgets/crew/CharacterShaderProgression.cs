/// <summary>Draws a portrait in another way for each step of the crew member's career.</summary>
public sealed class CharacterShaderProgression : Component
{
    private Image crewPortrait = null!;

    public List<Material> shaders { get; set; } = [];

    /// <summary>Draws the portrait for a step; -1 stands for the last one.</summary>
    public void UpdateShader(int slot) => crewPortrait.Material = shaders[slot == -1 ? ^1 : slot];

    public void RemoveShader() => crewPortrait.Material = null;
}
