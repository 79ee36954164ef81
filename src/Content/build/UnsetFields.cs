/*
 * Goes through the components below every root that the content writer finds, inactive ones too,
 * and logs each authored field that holds null against its declaration. Which fields count is
 * worked out by reflection once per component type and kept for the rest of the run.
 */
using System.Reflection;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Reports authored fields that are null though their type excludes it, since the game would fail later.</summary>
internal static class UnsetFields
{
    private const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static void Report(ContentWriter content)
    {
        var needed = new Dictionary<Type, FieldInfo[]>();
        foreach (var root in content.FindRoots())
        {
            foreach (var component in root.FindAllBelow<Component>(withInactive: true))
            {
                var type = component.GetType();
                if (!needed.TryGetValue(type, out var fields))
                    needed[type] = fields = [.. FindNeeded(type)];
                foreach (var field in fields.Where(field => field.GetValue(component) is null))
                    Log.Error($"{root.Name}: {type.Name}.{field.Name} of {component.SceneObject.Name} is not set.");
            }
        }
    }

    private static IEnumerable<FieldInfo> FindNeeded(Type type)
    {
        var nullability = new NullabilityInfoContext();
        // Reflection leaves out private fields of base classes, so each level is asked for its
        // own; DeclaredOnly keeps inherited ones from coming twice.
        for (var level = type; level is not null; level = level.BaseType)
        {
            foreach (var field in level.GetFields(Own))
            {
                // Fields compiled without nullable annotations have the state Unknown and are
                // skipped.
                if (field.IsDefined(typeof(AuthoredAttribute)) && !field.FieldType.IsValueType
                    && nullability.Create(field).ReadState == NullabilityState.NotNull)
                    yield return field;
            }
        }
    }
}
