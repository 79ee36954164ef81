namespace Marrowick.Game;

/// <summary>Creates a copy of a template.</summary>
public sealed class SpawnNode : BaseNode
{
    public NodeParam prefab = new(BindingType.GameObject);

    /// <summary>Used as the name of the copy too.</summary>
    public string bindingName = "";
    public bool overridePosition;
    public NodeParam worldPositionParam = new(BindingType.Vector2);
    public bool overrideScale;
    public NodeParam worldScaleParam = new(BindingType.Vector2);
    public bool setParent;
    public NodeParam parentParam = new(BindingType.GameObject);
    public bool overrideLayer;
    public string layerName = "";

    /// <summary>Destroys the copy when the cutscene ends.</summary>
    public bool deleteOnExit = true;

    /// <summary>Creates the copy inactive.</summary>
    public bool hide;

    public override string WindowTitle => $"Spawn: [<color=cyan>{prefab}</color>]"
        + (string.IsNullOrWhiteSpace(bindingName) ? "" : $" as [<color=cyan>{bindingName}</color>]")
        + (overridePosition || overrideScale || setParent ? " at" : "")
        + (overridePosition ? $" p[{worldPositionParam}]" : "") + (overrideScale ? $" s[{worldScaleParam}]" : "")
        + (setParent ? $" parent[{parentParam}]" : "");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeSpawnNode(this);
}
