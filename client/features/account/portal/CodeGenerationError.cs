/*
 * Carries the failure text, which PleyConnectPanel.Connect logs but doesn't show.
 */
namespace Pley.Connect;

public sealed record CodeGenerationError(string Error) : CodeGenerationResult;
