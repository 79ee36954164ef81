using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves an object and its descendants to another layer, and so to other cameras.</summary>
public sealed class SetRenderLayerNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public NodeParam layerName = new(BindingType.String);

    public override string WindowTitle => $"Set layer of {gameObjectParam} to {layerName}";

    /// <summary>Returns all layers that have a name.</summary>
    public static List<BindingValue> GetAllLayers() => [.. Enumerable.Range(0, ObjectLayers.Count)
        .Select(ObjectLayers.NameOf).Where(static name => name.Length > 0)
        .Select(static name => new BindingValue(name))];

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeSetRenderLayerNode(this);
}
