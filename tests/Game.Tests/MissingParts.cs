using System.Reflection;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Lets tests build a screen with only the parts that matter to them.</summary>
internal static class MissingParts
{
    private const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Sets each authored field that is never null in the game to an empty, invisible part. Call it for a draft that has
    /// its other parts.
    /// </summary>
    public static SceneObject Complete(this SceneObject draft)
    {
        var spare = SceneObject.Draft("Spare parts", draft, new CanvasTransform());
        spare.IsActive = false;
        // Parts that are added here can miss others.
        var open = new Queue<Component>(draft.FindAllBelow<Component>(withInactive: true));
        while (open.TryDequeue(out var component))
        {
            foreach (var field in FindMissing(component))
            {
                var part = SceneObject.Draft(field.Name, spare, new CanvasTransform());
                if (field.FieldType == typeof(SceneObject))
                    field.SetValue(component, part);
                else if (field.FieldType.IsInstanceOfType(part.Transform))
                    field.SetValue(component, part.Transform);
                else if (field.FieldType is { IsAbstract: false } type && type.IsSubclassOf(typeof(Component)))
                    field.SetValue(component, part.AddComponent(type));
                part.FindAllBelow<Component>(withInactive: true).ForEach(open.Enqueue);
            }
        }
        return draft;
    }

    private static IEnumerable<FieldInfo> FindMissing(Component component)
    {
        var nullability = new NullabilityInfoContext();
        for (var type = component.GetType(); type is not null; type = type.BaseType)
        {
            foreach (var field in type.GetFields(Own))
            {
                if (field.IsDefined(typeof(AuthoredAttribute)) && !field.FieldType.IsValueType
                    && field.GetValue(component) is null
                    && nullability.Create(field).ReadState == NullabilityState.NotNull)
                    yield return field;
            }
        }
    }
}
