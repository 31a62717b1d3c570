namespace Engine;

/// <summary>
/// A component that serves the object it is on rather than being one, such as a group or an animator: its element in a scene
/// file adds to the object of the element around it. <c>attached="true"</c> says the same of a single element.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AttachedAttribute : Attribute;
