/*
 * Walks the raw instructions of a program's methods and pairs each string literal with the method
 * that receives it. Instructions splits the bytes into opcodes and operands, Resolve turns a token
 * into a method, and Of keeps literals waiting until a call, store or return takes them. This
 * follows the order of instructions only and doesn't model the stack, so all the literals waiting
 * at a call go to that call.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Tests.Server;

/// <summary>The texts that stand in a program's code, and the method that each of them is given to.</summary>
internal static class ProgramTexts
{
    /// <summary>
    /// Keyed by the signed 16-bit value, so two-byte opcodes, which begin with 0xFE, have negative
    /// keys.
    /// </summary>
    private static readonly Dictionary<short, OpCode> _codes =
        typeof(OpCodes).GetFields(BindingFlags.Public | BindingFlags.Static).Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    public static List<ProgramText> Of(Assembly program) => [.. Methods(program).SelectMany(Of)];

    public static IEnumerable<MethodBase> Methods(Assembly program)
    {
        // DeclaredOnly keeps an inherited method from being walked again for each derived type.
        const BindingFlags all = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        return program.GetTypes().SelectMany(type => type.GetMethods(all).Concat<MethodBase>(type.GetConstructors(all)));
    }

    private static IEnumerable<ProgramText> Of(MethodBase method)
    {
        // Those on their way to a method, and the pieces of one that is being put together.
        List<ProgramText> loaded = [], pieces = [];
        foreach (var (code, token) in Instructions(method))
        {
            if (code == OpCodes.Ldstr)
            {
                loaded.Add(new(method.Module.ResolveString(token), null, IsPart: false));
                continue;
            }
            // Ldftn and Ldvirtftn carry a method token too, but only load the method's address and
            // take no text.
            var taker = code.OperandType == OperandType.InlineMethod && code != OpCodes.Ldftn && code != OpCodes.Ldvirtftn ? Resolve(method, token) : null;
            if (taker?.DeclaringType == typeof(DefaultInterpolatedStringHandler))
            {
                if (taker.Name == nameof(DefaultInterpolatedStringHandler.AppendLiteral))
                    pieces.AddRange(loaded);
                // For $"Level {n}!" the two AppendLiteral calls gather "Level " and "!" in pieces,
                // and ToStringAndClear puts both back in loaded as parts, to wait for whoever
                // takes the finished string. Other calls on the handler empty loaded, so a format
                // such as "0.0" given to AppendFormatted is not reported.
                loaded = taker.Name == nameof(DefaultInterpolatedStringHandler.ToStringAndClear) ? [.. pieces.Select(piece => piece with { IsPart = true })] : [];
                if (loaded.Count > 0)
                    pieces = [];
            }
            else if (taker?.DeclaringType == typeof(string) && taker.Name == nameof(string.Concat))
            {
                // The joined string takes the place of its pieces, so they go on waiting for the
                // method that gets the result.
                loaded = [.. loaded.Select(text => text with { IsPart = true })];
            }
            else if (taker is not null && (taker.GetParameters().Length == 0 || taker.IsConstructor && taker.DeclaringType!.IsSubclassOf(typeof(Delegate))))
            {
                // The texts are for a later one: this only makes another value that goes with them.
            }
            else if (taker is not null || code == OpCodes.Ret || code.Name!.StartsWith("st", StringComparison.Ordinal) && code != OpCodes.Stsfld)
            {
                // At a store or return taker is null, which marks the text as kept or returned
                // first.
                foreach (var text in loaded)
                    yield return text with { Taker = taker };
                loaded = [];
            }
        }
    }

    public static MethodBase Resolve(MethodBase method, int token) => method.Module.ResolveMethod(token,
        method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null)!;

    public static IEnumerable<(OpCode Code, int Token)> Instructions(MethodBase method)
    {
        // Abstract and extern methods have no body and yield nothing.
        var body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at < body.Length;)
        {
            // The bytes FE 06 become the key 0xFE06, while a single byte is its own key.
            var code = _codes[body[at] == 0xFE ? (short)(0xFE00 | body[++at]) : body[at]];
            at++;
            var size = code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
            // Four-byte operands also include branch offsets and numbers, so a caller must check
            // the opcode before resolving one as a token.
            yield return (code, size == 4 ? BitConverter.ToInt32(body, at) : 0);
            at += size;
        }
    }
}

/// <param name="Taker">Null for one that is kept or returned first.</param>
/// <param name="IsPart">Whether something is put in or added to it.</param>
internal sealed record ProgramText(string Value, MethodBase? Taker, bool IsPart);
