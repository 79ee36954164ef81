/*
 * Describes a call to another cutscene and the values passed to it, which
 * RuntimeNestedCutsceneNode plays. Entry i of the names, types and params describes one binding,
 * so the three lists must stay in step with each other and with the other cutscene's declarations.
 */
namespace Marrowick.Game;

/// <summary>Plays another cutscene to its end. Its bindings are set in three parallel lists.</summary>
public sealed class NestedCutsceneNode : BaseNode
{
    public MapCutscene? nestedCutscene;
    public List<string> nestedCutsceneBindingNames = [];
    public List<BindingType> nestedCutsceneBindingTypes = [];
    public List<NodeParam> nestedCutsceneBindingParams = [];

    public override string WindowTitle =>
        $"Run Cutscene: [<color=yellow>{(nestedCutscene == null ? "" : nestedCutscene.Name)}</color>]";

    /// <summary>Returns whether the lists match the bindings of the other cutscene.</summary>
    public bool ValidateBindingParamsList()
    {
        // With no cutscene chosen, only an empty parameter list is valid.
        if (nestedCutscene == null)
            return nestedCutsceneBindingParams.Count == 0;
        var declared = nestedCutscene.bindings;
        // Order counts as well as content, since both sequences are compared item by item.
        return nestedCutsceneBindingParams.Count == declared.Count
            && nestedCutsceneBindingTypes.SequenceEqual(declared.Select(static binding => binding.type))
            && nestedCutsceneBindingNames.SequenceEqual(declared.Select(static binding => binding.name));
    }

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeNestedCutsceneNode(this);

    protected internal override void OnEnable(IReadOnlyList<BaseNode?> nodes)
    {
        base.OnEnable(nodes);
        // Lists of unequal length cannot be paired reliably, so the types are left as they are.
        if (nestedCutsceneBindingTypes.Count != nestedCutsceneBindingParams.Count)
            return;
        foreach (var (param, type) in nestedCutsceneBindingParams.Zip(nestedCutsceneBindingTypes))
            param.type = type;
    }
}
