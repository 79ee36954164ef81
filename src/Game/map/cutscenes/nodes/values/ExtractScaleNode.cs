namespace Marrowick.Game;

/// <summary>Reads the scale of an object.</summary>
public sealed class ExtractScaleNode : BaseNode
{
    public NodeParam prefab = new(BindingType.GameObject);

    /// <summary>True for the scale relative to the parent, false for the world scale.</summary>
    public NodeParam localScale = new(BindingType.Bool, false);
    public string bindingName = "";

    public override string WindowTitle
    {
        get
        {
            var space = localScale.isLocalValue && localScale.localValue.boolValue ? "local" : "global";
            return $"Extract the <color=white>{space}</color> scale of [<color=cyan>{prefab}</color>] into "
                + $"[<color=cyan>{bindingName}</color>]";
        }
    }

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeExtractScaleNode(this);
}
