namespace KelmSpace;

/// <summary>Keeps the picture that the fog gets in a frame.</summary>
public sealed class StencilCapture : Component;
