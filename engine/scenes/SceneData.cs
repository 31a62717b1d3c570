using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>
/// Elements that are neither objects nor components but data of the element around them: a <c>Key</c> goes to the list
/// <c>Keys</c>. What they say is read once and shared by all that is made from the file.
/// </summary>
internal static class SceneData
{
    /// <summary>The list that elements of this tag go to, or null when the class has none.</summary>
    public static PropertyInfo? ListFor(Type owner, string tag) =>
        owner.GetProperty(tag + "s") is { CanRead: true } property && Values.ItemType(property.PropertyType) is { IsClass: true } item
            && item != typeof(string) && !Part.CanBe(item) && item.GetConstructor([]) is not null ? property : null;

    public static object Read(PropertyInfo list, Markup markup, List<SceneException> problems)
    {
        var type = Values.ItemType(list.PropertyType)!;
        var data = Activator.CreateInstance(type)!;
        foreach (var attribute in markup.Attributes)
        {
            if (type.GetProperty(char.ToUpperInvariant(attribute.Name[0]) + attribute.Name[1..]) is not { SetMethod.IsPublic: true } property)
            {
                problems.Add(new(attribute.Where, $"{markup.Tag} has no '{attribute.Name}'"));
                continue;
            }
            try { property.SetValue(data, Values.Read(property.PropertyType, attribute.Value)); }
            catch (FormatException e) { problems.Add(new(attribute.Where, $"{attribute.Name}: {e.Message}")); }
        }
        foreach (var child in markup.Children)
        {
            if (ListFor(type, child.Tag) is { } inner) Add(inner, data, Read(inner, child, problems));
            else problems.Add(new(child.Where, $"{markup.Tag} holds no '{child.Tag}'"));
        }
        return data;
    }

    public static void Add(PropertyInfo list, object owner, object item) => ((IList)list.GetValue(owner)!).Add(item);
}
