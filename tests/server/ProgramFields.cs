/*
 * Reads a program's instructions to find the fields it fills after construction: those stored to
 * outside a constructor, those whose address is taken, and those loaded shortly before a call that
 * adds to a list. A store inside a property setter is held back until the whole program has been
 * walked, because the call to that setter may stand in a method that comes later. The walking and
 * the resolving of method tokens are done by ProgramTexts.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Tests.Server;

/// <summary>The fields that a program's code gives a value, apart from what they begin with.</summary>
internal static class ProgramFields
{
    private const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public static HashSet<FieldInfo> FilledBy(Assembly program)
    {
        var filled = new HashSet<FieldInfo>();
        // What a property sets counts where somebody sets the property.
        var setters = new List<(MethodBase Setter, FieldInfo Field)>();
        var called = new HashSet<MethodBase>();
        foreach (var method in ProgramTexts.Methods(program))
        {
            var isSetter = method.IsSpecialName && method.Name.StartsWith("set_", StringComparison.Ordinal);
            // Lists on their way to a method that may add to them.
            var lists = new List<FieldInfo>();
            foreach (var (code, token) in ProgramTexts.Instructions(method))
            {
                // A constructor's store matches none of these branches, so a field set only there
                // is not reported.
                if (code == OpCodes.Stfld && isSetter) setters.Add((method, Field(method, token)));
                else if (code == OpCodes.Stfld && !method.IsConstructor || code == OpCodes.Ldflda) filled.Add(Field(method, token));
                else if (code == OpCodes.Ldfld) lists.Add(Field(method, token));
                else if (code.OperandType == OperandType.InlineMethod && ProgramTexts.Resolve(method, token) is MethodInfo next)
                {
                    called.Add(next);
                    // Looked at before the clearing below, since List.Add itself returns void and
                    // would otherwise empty the candidates first.
                    if (next.Name is "Add" or "AddRange" or "Insert") filled.UnionWith(lists);
                    if (next.ReturnType == typeof(void)) lists.Clear();
                }
            }
        }
        filled.UnionWith(setters.Where(entry => called.Contains(entry.Setter)).Select(entry => entry.Field));
        return filled;
    }

    private static FieldInfo Field(MethodBase method, int token)
    {
        // The generic arguments of the type and the method are needed to resolve a token that
        // mentions their type parameters.
        var field = method.Module.ResolveField(token, method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null)!;
        return field.DeclaringType!.IsGenericType ? field : field.DeclaringType.GetField(field.Name, All)!;
    }
}
