using System.Reflection;

namespace Core.Utility;

public static class AttributeUtil
{
    /// <summary>All methods that carry a mark and take so many parameters. Slow: it looks through the whole program.</summary>
    public static IEnumerable<MethodInfo> GetMethodsInAllAssemblies(Type attributeType, BindingFlags bindingFlags, int parameterCount) =>
        from assembly in AppDomain.CurrentDomain.GetAssemblies()
        from type in assembly.GetTypes()
        from method in type.GetMethods(bindingFlags)
        where method.IsDefined(attributeType, inherit: true) && method.GetParameters().Length == parameterCount
        select method;
}
