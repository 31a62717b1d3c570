namespace Pley.Connect;

/// <summary>What the web portal says to a player who wants to play there: a code, that it knows them already, or an error.</summary>
public abstract record CodeGenerationResult;
