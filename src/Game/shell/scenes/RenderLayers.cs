using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Object layers used in code, which determine camera visibility and pointer input.</summary>
public sealed class RenderLayers : ASingleton<RenderLayers>
{
    public Layer Default { get; } = GetLayer("Default");

    public Layer TransparentFX { get; } = GetLayer("TransparentFX");

    public Layer IgnoreRaycast { get; } = GetLayer("Ignore Raycast");

    public Layer Water { get; } = GetLayer("Water");

    public Layer UI { get; } = GetLayer("UI");

    public Layer Particle { get; } = GetLayer("Particle");

    public Layer OrbanitAuxilaryCamera1 { get; } = GetLayer("Orbanit Auxilary Camera 1");

    public Layer Tutorial { get; } = GetLayer("Tutorial");

    public Layer ReplacedByCameraCapture { get; } = GetLayer("Replaced By Camera Capture");

    public Layer System { get; } = GetLayer("System");

    public Layer Transition { get; } = GetLayer("Transition");

    public Layer TopLevelSystem { get; } = GetLayer("TopLevelSystem");

    /// <summary>Returns −1, which no camera renders, for an unknown name.</summary>
    public static Layer GetLayer(string name)
    {
        var index = ObjectLayers.Named(name);
        if (index < 0)
            DebugUtils.LogError($"RenderLayers.GetLayer: there is no layer named '{name}'!");
        return new Layer(name, index, index < 0 ? 0 : 1 << index);
    }

    /// <summary>Moves an object and all its descendants.</summary>
    public static void SetLayerRecursively(SceneObject? obj, int layer)
    {
        if (obj == null)
            return;
        obj.Layer = layer;
        foreach (var child in obj.Children)
            SetLayerRecursively(child, layer);
    }

    /// <param name="mask">Bit in the culling mask of cameras.</param>
    public readonly record struct Layer(string name, int index, int mask);
}
