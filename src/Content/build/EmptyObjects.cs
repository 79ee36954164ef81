/*
 * Finds component fields that point at objects holding nothing but transforms, and logs an error
 * where the game's code merely switches such a field's object on and off. Report collects the
 * empty objects below all content roots, grouped by field, then lets FindUsed scan the game's
 * instructions for loads of these fields. IsOnlySwitched follows each loaded object over the
 * evaluation stack until something consumes it. A single load with another purpose clears the
 * field everywhere. Run it on finished content, as objects filled later would be reported.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Reports objects without anything to see that the game only shows and hides. An object that it also uses as a place,
/// or fills, may be empty.
/// </summary>
internal static class EmptyObjects
{
    /// <summary>
    /// Both the candidate fields and the scanned code come from this assembly, so fields declared
    /// elsewhere are left out.
    /// </summary>
    private static readonly Assembly s_Game = typeof(GameObjectUtils).Assembly;

    /// <summary>Methods that only show an object, hide it, or ask whether it is there.</summary>
    private static readonly HashSet<string> s_Switches =
    [
        "op_Equality", "op_Inequality", "set_IsActive", "get_IsActive", "get_IsActiveInTree",
        nameof(GameObjectUtils.LazySetActive), nameof(SceneNodeView.SetActive),
    ];

    public static void Report(ContentWriter content)
    {
        var fields = new Dictionary<Type, FieldInfo[]>();
        var found = content.FindRoots().SelectMany(root => FindEmpty(root, fields))
            .ToLookup(static empty => empty.Field, static empty => empty.Where);
        var used = FindUsed([.. found.Select(static field => field.Key)]);
        foreach (var field in found.Where(field => !used.Contains(field.Key)))
        {
            foreach (var place in field)
                Log.Error($"{place} is empty, so {field.Key.DeclaringType!.Name}.{field.Key.Name} never shows anything.");
        }
    }

    /// <param name="known">Fields with objects, by type.</param>
    private static IEnumerable<(FieldInfo Field, string Where)> FindEmpty(
        SceneObject root, Dictionary<Type, FieldInfo[]> known)
    {
        foreach (var component in root.FindAllBelow<Component>(withInactive: true))
        {
            var type = component.GetType();
            if (!known.TryGetValue(type, out var fields))
                known[type] = fields = [.. FindFields(type)];
            foreach (var field in fields)
            {
                foreach (var target in Read(field.GetValue(component)))
                {
                    // Inactive parts count as content too, since an object that is switched on
                    // later may start hidden.
                    if (target.FindAllBelow<Component>(withInactive: true).All(static part => part == part.Transform))
                        yield return (field, $"{root.Name}: {target.Name}");
                }
            }
        }
    }

    /// <summary>
    /// Goes up the base types one by one, because a lookup on the derived type leaves out private
    /// fields of its bases.
    /// </summary>
    private static IEnumerable<FieldInfo> FindFields(Type? type) => type is null
        ? []
        : type.GetFields(CodeFingerprint.Declared)
            .Where(static field => field.DeclaringType!.Assembly == s_Game && !field.IsStatic
                && (field.FieldType == typeof(SceneObject) || field.FieldType == typeof(SceneObject[])))
            .Concat(FindFields(type.BaseType));

    /// <summary>
    /// Unset fields and null array entries yield nothing, so neither is taken for an empty object.
    /// </summary>
    private static IEnumerable<SceneObject> Read(object? value) => value switch
    {
        SceneObject one => [one],
        SceneObject?[] several => several.OfType<SceneObject>(),
        _ => [],
    };

    /// <summary>Returns those of the fields that the game uses for more than showing and hiding.</summary>
    private static HashSet<FieldInfo> FindUsed(HashSet<FieldInfo> fields)
    {
        var used = new ConcurrentBag<FieldInfo>();
        Parallel.ForEach(s_Game.GetTypes(), type =>
        {
            foreach (var method in type.GetMembers(CodeFingerprint.Declared).OfType<MethodBase>())
            {
                Instruction[] code = [.. Instruction.Read(method)];
                for (var i = 0; i < code.Length; i++)
                {
                    if (code[i].Operation == OpCodes.Ldfld && code[i].FindMember() is FieldInfo field
                        && fields.Contains(field) && !IsOnlySwitched(code, i))
                        used.Add(field);
                }
            }
        });
        return [.. used];
    }

    /// <param name="load">Index of the instruction that puts the object on the stack.</param>
    private static bool IsOnlySwitched(Instruction[] code, int load)
    {
        // Number of values on top of the followed object. After the load, ldc.i4.1 raises it from
        // 0 to 1; an instance call of set_IsActive then takes 2, more than lie above, so it
        // consumes the object.
        var above = 0;
        for (var i = load + 1; i < code.Length; i++)
        {
            var (taken, added) = StackChange(code[i]);
            if (taken <= above)
            {
                above += added - taken;
                continue;
            }
            // An assignment to several members stores their objects first.
            if (LocalOf(code[i], "stloc") is { } local)
            {
                // Each load of this local in the method must pass the same test. The length check
                // is needed because TrueForAll accepts an empty array.
                int[] loads = [.. Enumerable.Range(0, code.Length).Where(j => LocalOf(code[j], "ldloc") == local)];
                return loads.Length > 0 && Array.TrueForAll(loads, j => IsOnlySwitched(code, j));
            }
            // Compares the method name alone, whatever its type. Other consumers, such as ret or
            // stfld, count as real use.
            return code[i].Operation.FlowControl == FlowControl.Call && s_Switches.Contains(code[i].FindMember().Name);
        }
        return false;
    }

    private static (int Taken, int Added) StackChange(Instruction instruction)
    {
        var operation = instruction.Operation;
        if (operation.FlowControl == FlowControl.Call && operation.OperandType == OperandType.InlineMethod)
        {
            // The opcode of a call gives no fixed count, so the signature does: an instance method
            // also takes its object, while newobj takes just the arguments and leaves one new
            // object.
            var method = (MethodBase)instruction.FindMember();
            var isNew = operation == OpCodes.Newobj;
            return (
                method.GetParameters().Length + (method.IsStatic || isNew ? 0 : 1),
                isNew || method is MethodInfo { ReturnType: var type } && type != typeof(void) ? 1 : 0);
        }
        // Three parts in a name mean three values. Pop0 and Push0 need their own case, as
        // splitting them would give 1.
        return (Count(operation.StackBehaviourPop), Count(operation.StackBehaviourPush));

        // The names list what is taken or added, such as "Popref_popi_pop1".
        static int Count(StackBehaviour change) =>
            change is StackBehaviour.Pop0 or StackBehaviour.Push0 ? 0 : $"{change}".Split('_').Length;
    }

    /// <returns>Number of the local variable, or null for another instruction.</returns>
    private static string? LocalOf(Instruction instruction, string kind) =>
        instruction.Operation.Name!.Split('.') is [var name, var number] && name == kind
            ? number == "s" ? $"{instruction.Operand.Span[0]}" : number
            : null;
}
