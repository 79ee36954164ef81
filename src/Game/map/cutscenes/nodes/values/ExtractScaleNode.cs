namespace Marrowick.Game;

/// <summary>Asks how large something is.</summary>
public sealed class ExtractScaleNode : BaseNode
{
    public NodeParam prefab = new(BindingType.GameObject);

    /// <summary>Compared with what it lies in, not with the world.</summary>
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
