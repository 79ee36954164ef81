/*
 * Fills the fields of an object from JSON and reports the values that do not fit. FillFields looks
 * up the field of each property, and Read chooses a method by the kind of the field's type; lists
 * and records lead back into these two. A failed read returns s_Unfit, which leaves the field as
 * it was, whereas null is a valid value to store. Messages take their place from m_Owner and
 * m_Trail, so m_Owner must be set before FillFields is called.
 */
using System.Collections;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Marrowick.Engine;

internal sealed partial class DocumentReader
{
    /// <summary>Result for a value of the wrong type, which has already been reported.</summary>
    private static readonly object s_Unfit = new();

    /// <summary>
    /// Steps from the owner to the value being read. A step without a field name is an index:
    /// ("Slots", 0) and (null, 2) print as ".Slots[2]".
    /// </summary>
    private readonly List<(string? Field, int Index)> m_Trail = [];
    private EngineObject? m_Owner;
    private TreeNames? m_Names;

    private string Place
    {
        get
        {
            var steps = m_Trail.Select(step => step.Field is null ? $"[{step.Index}]" : "." + step.Field);
            var trail = string.Concat(steps);
            return m_Owner is null && trail.Length == 0 ? document : $"{document}: {m_Owner?.ToString()}{trail}";
        }
    }

    private void FillFields(object owner, JsonElement values)
    {
        if (values.ValueKind != JsonValueKind.Object)
        {
            ReportUnfit(values, owner.GetType());
            return;
        }
        var shape = TypeShape.For(owner.GetType());
        foreach (var property in values.EnumerateObject())
        {
            var name = JsonMarshal.GetRawUtf8PropertyName(property);
            // Structural properties are handled by other methods and must not be reported as
            // unknown fields.
            if (name is [(byte)'$', ..])
                continue;
            var field = shape.Find(name);
            var depth = m_Trail.Count;
            m_Trail.Add((field?.Name ?? property.Name, 0));
            try
            {
                if (field is null)
                    Report($"{shape.Type.Name} has no such field");
                else if (Read(property.Value, field.Type) is var value && value != s_Unfit)
                    field.Fill(owner, value);
            }
            catch (Exception fault)
            {
                // The trail is still uncut here, so the message names the innermost place that was
                // reached. The remaining properties are read all the same.
                Log.Error($"{Place} could not be filled", fault);
            }
            // Removes more than one step if an exception kept ReadList from removing its own;
            // otherwise later messages would name a wrong place.
            m_Trail.RemoveRange(depth, m_Trail.Count - depth);
        }
    }

    private object? Read(JsonElement value, Type type)
    {
        var inner = Nullable.GetUnderlyingType(type);
        // Null fits classes and nullable values, but not a plain struct or number.
        if (value.ValueKind == JsonValueKind.Null)
            return type.IsValueType && inner is null ? Unfit(value, type) : null;
        return TypeShape.KindOf(type) switch
        {
            ValueKind.Plain => PlainValue.Read(value, inner ?? type) ?? Unfit(value, type),
            ValueKind.Array or ValueKind.List => ReadList(value, type),
            ValueKind.Reference => ReadReference(value, type),
            ValueKind.Open => ReadOpen(value, type),
            _ => ReadRecord(value, type),
        };
    }

    private object ReadList(JsonElement value, Type type)
    {
        if (value.ValueKind != JsonValueKind.Array)
            return Unfit(value, type);
        var element = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
        // An array is filled first even for a list, because its slots exist from the start: [1,
        // null, 3] read as int[] reports the null and gives 1, 0, 3.
        var items = Array.CreateInstance(element, value.GetArrayLength());
        var index = 0;
        foreach (var part in value.EnumerateArray())
        {
            m_Trail.Add((null, index));
            // An invalid item leaves its slot empty, so that the others keep their indices.
            if (Read(part, element) is var item && item != s_Unfit)
                items.SetValue(item, index);
            m_Trail.RemoveAt(m_Trail.Count - 1);
            index++;
        }
        if (type.IsArray)
            return items;
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var item in items)
            list.Add(item);
        return list;
    }

    private object ReadOpen(JsonElement value, Type type)
    {
        // References come first, since ReadRecord would try to create a new object from them.
        if (PartOf(value, "$ref") is not null || PartOf(value, "$asset") is not null)
            return ReadReference(value, type);
        // A plain value whose type the field leaves open is wrapped, with "$class" naming the
        // type.
        if (PartOf(value, "$value") is { } plain)
            return ClassOf(value, type) is { } named ? Read(plain, named) ?? s_Unfit : s_Unfit;
        // Text and booleans show their type in JSON. A bare number does not, so it ends in
        // ReadRecord, which reports it as unfit.
        return value.ValueKind switch
        {
            JsonValueKind.String when type == typeof(object) => value.GetString()!,
            JsonValueKind.True or JsonValueKind.False when type == typeof(object) => value.GetBoolean(),
            _ => ReadRecord(value, type),
        };
    }

    private object ReadRecord(JsonElement value, Type type)
    {
        // Create has already logged the reason, so nothing is reported here.
        if (Create(value, type) is not { } record)
            return s_Unfit;
        FillFields(record, value);
        // Runs after filling, because the check needs the final values. A fault is only reported;
        // the record is still used.
        if (record is IAuthoredCheck check && check.FindFault() is { } fault)
            Report(fault);
        return record;
    }

    private object ReadReference(JsonElement value, Type type)
    {
        // "$ref" wins when "$asset" is present as well.
        var target = TextOf(value, "$ref") is { } name ? FindHere(name) : FindElsewhere(value);
        if (target is null)
            Report($"its target {Quote(value)} is missing");
        else if (!type.IsInstanceOfType(target))
            Report($"its target {target} is no {type.Name}");
        else
            return target;
        return s_Unfit;
    }

    /// <summary>
    /// The names are collected at the first reference and kept for all later ones, so the trees
    /// must be created before that.
    /// </summary>
    private EngineObject? FindHere(string name) =>
        (m_Names ??= new TreeNames(m_Roots)).Targets.GetValueOrDefault(name);

    private EngineObject? FindElsewhere(JsonElement reference)
    {
        var address = AssetAddress.Parse(TextOf(reference, "$asset") ?? "", TextOf(reference, "$part") ?? "");
        return address is { } parsed ? findAsset(parsed) : null;
    }

    private static JsonElement? PartOf(JsonElement owner, string name) =>
        owner.ValueKind == JsonValueKind.Object && owner.TryGetProperty(name, out var part) ? part : null;

    /// <summary>
    /// Gives null for a missing property and also for one that is not a string.
    /// </summary>
    private static string? TextOf(JsonElement owner, string name) =>
        PartOf(owner, name) is { ValueKind: JsonValueKind.String } text ? text.GetString() : null;

    private object Unfit(JsonElement value, Type type)
    {
        ReportUnfit(value, type);
        return s_Unfit;
    }

    private void ReportUnfit(JsonElement value, Type type) => Report($"{Quote(value)} is no {type.Name}");

    /// <summary>
    /// Quoted values and names may contain line breaks; these become spaces to keep each report on
    /// one line.
    /// </summary>
    private void Report(string fault) => Log.ErrorOnce($"{Place}: {fault}.".ReplaceLineEndings(" "));

    /// <summary>Returns the start of the value, without line breaks and indentation.</summary>
    private static string Quote(JsonElement value)
    {
        // A null separator splits at any white space, so runs of it inside strings shrink to one
        // space, too.
        var text = string.Join(' ', value.GetRawText().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
        return text.Length > 60 ? text[..60] + "…" : text;
    }
}
