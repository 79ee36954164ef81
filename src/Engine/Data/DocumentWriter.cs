/*
 * Turns object trees or a data asset into JSON nodes, which DocumentLayout makes into bytes.
 * WriteTrees first names what is in the trees, then WriteObject descends through the children,
 * while WriteFields handles components, assets and nested records. For each field it calls Write,
 * which picks a form by the kind of the value and returns to WriteFields for records. m_Names must
 * be filled before the descent, because WriteReference chooses by it between a name in the
 * document and an address in a bundle. m_Trail and m_Owner follow the descent for error messages.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;

namespace Marrowick.Engine;

/// <summary>
/// Writes trees and data assets in the format of <see cref="DocumentReader"/>. Fields are in order of declaration;
/// those with their default value are omitted.
/// </summary>
internal sealed class DocumentWriter(string document, Func<EngineObject, AssetAddress?> findAddress)
{
    /// <summary>
    /// Default values in written form, in the order of TypeShape.Fields, so that one index fits
    /// both.
    /// </summary>
    private readonly Dictionary<Type, JsonNode?[]> m_Defaults = [];
    private Dictionary<EngineObject, string> m_Names = [];
    private readonly List<string> m_Trail = [];
    private EngineObject? m_Owner;

    public byte[] WriteTrees(IReadOnlyList<SceneObject> roots)
    {
        if (roots.FirstOrDefault(root => root.Parent is not null) is { } part)
            throw new InvalidOperationException($"{document}: {part} is a part of something else; put a copy there.");
        m_Names = new TreeNames(roots).Targets.ToDictionary(pair => pair.Value, pair => pair.Key);
        return DocumentLayout.Write(new JsonObject { ["$objects"] = List(roots.Select(WriteObject)) });
    }

    public byte[] WriteData(DataAsset asset) => DocumentLayout.Write(WriteFields(asset, typeof(DataAsset)));

    private JsonObject WriteObject(SceneObject source)
    {
        var own = new ObjectRecord
        {
            Name = source.Name,
            Tag = source.Tag,
            Layer = source.Layer,
            IsActive = source.IsActive,
        };
        var node = WriteFields(own, typeof(ObjectRecord));
        // $class counts as an entry, so a count of 1 means that no field differs from its default.
        // Such a Transform is dropped, but a Button stays as its $class alone, or it would be
        // lost.
        var components = source.Components.Select(component => WriteFields(component, typeof(Component)))
            .Where(component => component.Count > 1 || (string?)component["$class"] != nameof(Transform)).ToList();
        if (components.Count > 0)
            node["$components"] = List(components);
        if (source.Children.Count > 0)
            node["$children"] = List(source.Children.Select(WriteObject));
        return node;
    }

    private JsonObject WriteFields(object owner, Type declared)
    {
        // Turns endless recursion in records that contain themselves into an exception, which does not end the process.
        RuntimeHelpers.EnsureSufficientExecutionStack();
        var type = owner.GetType();
        var shape = TypeShape.For(type);
        var defaults = DefaultsOf(shape);
        m_Owner = owner as EngineObject ?? m_Owner;
        var node = new JsonObject();
        if (type != declared)
            node["$class"] = ClassTable.NameOf(type);
        for (var i = 0; i < defaults.Length; i++)
        {
            var field = shape.Fields[i];
            m_Trail.Add(field.Name);
            var value = Write(field.Read(owner), field.Type);
            m_Trail.RemoveAt(m_Trail.Count - 1);
            // Compares written forms, so lists and records are equal by content. A record omits
            // the defaults of its own class, not those its owner gave it: if the owner starts with
            // A = 5 and the class with A = 0, a value of 0 is written as {}, which differs from
            // {"A":5} and is kept. Likewise, null is written where the default is not null.
            if (!JsonNode.DeepEquals(value, defaults[i]))
                node[field.Name] = value;
        }
        return node;
    }

    private JsonNode?[] DefaultsOf(TypeShape shape)
    {
        if (m_Defaults.TryGetValue(shape.Type, out var known))
            return known;
        var fresh = shape.Create();
        return m_Defaults[shape.Type] = [.. shape.Fields.Select(field => Write(field.Read(fresh), field.Type))];
    }

    private JsonNode? Write(object? value, Type declared)
    {
        if (value is null)
            return null;
        var type = value.GetType();
        // Goes by the run-time type. Arrays and lists have no place for a $class, so they are only
        // accepted where the declared type already tells theirs, not in a field of type object.
        return TypeShape.KindOf(type) switch
        {
            ValueKind.Plain => WritePlain(value, type, declared),
            ValueKind.Reference => WriteReference((EngineObject)value),
            ValueKind.Array or ValueKind.List when declared == type => WriteList((IList)value, type),
            ValueKind.Record => WriteFields(value, declared),
            _ => throw Unwritable($"holds a {type.Name}, which has no stored form"),
        };
    }

    private static JsonNode WritePlain(object value, Type type, Type declared)
    {
        var plain = PlainValue.Write(value);
        // In a field of type object, 5 could be an int or a float and an enumeration would look
        // like a string, so these are wrapped with their class. JSON itself tells strings and
        // booleans apart.
        var tellsItself = TypeShape.KindOf(declared) == ValueKind.Plain || value is string or bool;
        return tellsItself ? plain : new JsonObject { ["$class"] = ClassTable.NameOf(type), ["$value"] = plain };
    }

    private JsonArray WriteList(IList items, Type type)
    {
        var element = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
        return List(items.Cast<object?>().Select(item => Write(item, element)));
    }

    private JsonObject WriteReference(EngineObject target)
    {
        // Names come first: a target inside the trees is written as $ref even if it also has an
        // address.
        if (m_Names.TryGetValue(target, out var name))
            return new JsonObject { ["$ref"] = name };
        var address = findAddress(target) ?? throw Unwritable($"refers to {target}, which is in no bundle");
        var node = new JsonObject { ["$asset"] = address.ToString() };
        if (address.Part.Length > 0)
            node["$part"] = address.Part;
        return node;
    }

    private InvalidOperationException Unwritable(string fault) =>
        new($"{document}: {string.Join('.', m_Trail)} of {m_Owner} {fault}.");

    /// <summary>
    /// Runs the lazy queries at once, while m_Trail and m_Owner still describe the field being
    /// written.
    /// </summary>
    private static JsonArray List(IEnumerable<JsonNode?> items) => new([.. items]);
}
