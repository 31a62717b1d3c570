namespace Core.Spew;

/// <summary>Marks a log channel.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SpewLoggerAttribute : Attribute;
