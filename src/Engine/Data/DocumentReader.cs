using System.Text.Json;

namespace Marrowick.Engine;

/// <summary>
/// Creates objects from a JSON document. All are created before any is filled, so that references find their targets.
/// Invalid values are logged and skipped.
/// </summary>
/// <remarks>
/// Properties that begin with "$" describe the structure, all others are fields. "$class" names the class of a value,
/// "$ref" a target in the same document, "$asset" one elsewhere, and "$part" a part of that.
/// </remarks>
internal sealed partial class DocumentReader(
    string document, ClassTable classes, Func<AssetAddress, EngineObject?> findAsset)
{
    private readonly List<(EngineObject Owner, JsonElement Values)> m_Unfilled = [];
    private readonly List<SceneObject> m_Roots = [];

    /// <summary>
    /// Creates the trees of a scene or template as drafts, whose components are filled later by <see cref="Fill"/>.
    /// </summary>
    public IReadOnlyList<SceneObject> CreateTrees(JsonElement content)
    {
        if (PartOf(content, "$objects") is { } roots)
        {
            foreach (var part in Items(roots))
                m_Roots.Add(CreateObject(part, null));
        }
        return m_Roots;
    }

    public DataAsset CreateData(JsonElement content)
    {
        var name = TextOf(content, "$class");
        if (name is null || classes.Find(name) is not { } type || !typeof(DataAsset).IsAssignableFrom(type))
            throw new JsonException($"There is no class {name} of data assets.");
        var asset = (DataAsset)TypeShape.For(type).Create();
        Take(asset, content);
        return asset;
    }

    /// <summary>Registers an existing asset to be filled by <see cref="Fill"/>.</summary>
    public void Take(DataAsset asset, JsonElement content) => m_Unfilled.Add((asset, content));

    public void Fill()
    {
        foreach (var (owner, values) in m_Unfilled)
        {
            m_Owner = owner;
            FillFields(owner, values);
        }
        m_Unfilled.Clear();
    }

    private SceneObject CreateObject(JsonElement content, SceneObject? parent)
    {
        m_Owner = parent;
        var own = new ObjectRecord();
        FillFields(own, content);
        var (components, children) = PartsOf(content);

        var made = SceneObject.Draft(own.Name, parent, CreateTransform(components) ?? new Transform());
        made.Tag = own.Tag;
        made.Layer = own.Layer;
        made.IsActive = own.IsActive;
        foreach (var part in components)
        {
            m_Owner = made;
            if (IsTransform(part))
                m_Unfilled.Add((made.Transform, part));
            else if (Create(part, typeof(Component)) is Component component)
            {
                made.Adopt(component);
                m_Unfilled.Add((component, part));
            }
        }
        foreach (var child in children)
            CreateObject(child, made);
        return made;
    }

    /// <summary>Reads both in one pass, because a search by name would skip over the whole subtree each time.</summary>
    private (JsonElement.ArrayEnumerator Components, JsonElement.ArrayEnumerator Children) PartsOf(JsonElement content)
    {
        JsonElement.ArrayEnumerator components = default, children = default;
        if (content.ValueKind != JsonValueKind.Object)
            return default;
        foreach (var property in content.EnumerateObject())
        {
            if (property.NameEquals("$components"u8))
                components = Items(property.Value);
            else if (property.NameEquals("$children"u8))
                children = Items(property.Value);
        }
        return (components, children);
    }

    private Transform? CreateTransform(JsonElement.ArrayEnumerator components)
    {
        foreach (var part in components)
        {
            if (IsTransform(part))
                return (Transform?)Create(part, typeof(Transform));
        }
        return null;
    }

    private bool IsTransform(JsonElement component) =>
        TextOf(component, "$class") is { } name && typeof(Transform).IsAssignableFrom(classes.Find(name));

    /// <summary>
    /// Creates an instance of the class that the value names. Returns null, and logs the reason, when that is
    /// impossible.
    /// </summary>
    private object? Create(JsonElement value, Type declared)
    {
        if (ClassOf(value, declared) is not { } type)
            return null;
        try
        {
            return TypeShape.For(type).Create();
        }
        catch (Exception fault)
        {
            Log.Error($"{Place}: no {type.Name} could be made", fault);
            return null;
        }
    }

    private Type? ClassOf(JsonElement value, Type declared)
    {
        if (value.ValueKind != JsonValueKind.Object)
            return Refuse(value, declared);
        if (PartOf(value, "$class") is not { } name)
            return declared.IsAbstract || declared == typeof(object) ? Refuse(value, declared) : declared;
        if (TextOf(value, "$class") is { } text && classes.Find(text) is { } type)
        {
            var fits = declared.IsAssignableFrom(type) && IsReference(declared) == IsReference(type);
            return fits ? type : Refuse(name, declared);
        }
        Report($"there is no class {name}");
        return null;

        // Fields never own objects, components or assets; they refer to them.
        static bool IsReference(Type type) => TypeShape.KindOf(type) == ValueKind.Reference;
    }

    private Type? Refuse(JsonElement found, Type wanted)
    {
        ReportUnfit(found, wanted);
        return null;
    }

    private JsonElement.ArrayEnumerator Items(JsonElement row)
    {
        if (row.ValueKind == JsonValueKind.Array)
            return row.EnumerateArray();
        ReportUnfit(row, typeof(Array));
        return default;
    }
}
