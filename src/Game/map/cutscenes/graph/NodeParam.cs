/*
 * Lets a node setting be either fixed in the node or looked up by name in the bindings of the
 * current run. The type of localValue decides: if it equals the declared type, the fixed value
 * wins even when a name is set.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Parameter of a node: a fixed value, or the name of a runtime binding.</summary>
public sealed class NodeParam
{
    [Authored] internal BindingType _type;
    public BindingValue localValue = new();
    public string runtimeBindingName = "";

    public NodeParam() { }

    public NodeParam(BindingType type) => (_type, localValue) = (type, new(type));

    public NodeParam(BindingType type, float value) => (_type, localValue) = (type, new(value));

    public NodeParam(BindingType type, bool value) => (_type, localValue) = (type, new(value));

    /// <summary>
    /// Tags the value with the given type, so isLocalValue holds for any type passed, whereas the
    /// float and bool constructors always tag theirs Float or Bool.
    /// </summary>
    public NodeParam(BindingType type, float x, float y) =>
        (_type, localValue) = (type, BindingValue.Of(type, new Vector3(x, y, 0)));

    public BindingType type
    {
        get => _type;
        set => _type = value;
    }

    public bool isLocalValue => localValue.type == type;

    public bool isBoundValue => localValue.type == BindingType.None && runtimeBindingName.Length > 0;

    /// <summary>Returns null when the name is unknown.</summary>
    /// <param name="nullOk">True to suppress the error in that case.</param>
    public RuntimeNodeParam? GetRuntimeNodeParam(IReadOnlyList<RuntimeBinding> runtimeBindings, bool nullOk)
    {
        if (isLocalValue)
            return new(localValue);
        // With neither a fixed value nor a name, the result is null without an error, whatever
        // nullOk says.
        if (string.IsNullOrEmpty(runtimeBindingName))
            return null;
        foreach (var binding in runtimeBindings)
        {
            // The first match wins. A binding that exists but holds null gives a non-null result
            // with a null value, and logs nothing.
            if (binding.name == runtimeBindingName)
                return new(binding.value);
        }
        if (!nullOk)
            DebugUtils.LogError($"cutscene binding param [{runtimeBindingName}] not found!");
        return null;
    }

    public override string ToString() => isBoundValue
        ? $"<color=yellow>{runtimeBindingName}</color>"
        : $"<color=white>{localValue}</color>";
}
