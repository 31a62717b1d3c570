namespace Pley.Connect;

/// <summary>The player is known there already.</summary>
public sealed record CodeGenerationConflict : CodeGenerationResult;
