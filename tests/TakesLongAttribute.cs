namespace Tests;

/// <summary>Marks a class with a test that takes many seconds: ./test begins with it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TakesLongAttribute : Attribute;
