/*
 * Looks up sorting layers by name when the instance is constructed and keeps them for the code
 * that sorts renderers.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sorting layers used in code, from back to front.</summary>
public sealed class RenderSortingLayers : ASingleton<RenderSortingLayers>
{
    public SortingLayer WorldBG { get; } = GetLayer("World BG");

    public SortingLayer WorldBGOverlay { get; } = GetLayer("World BG Overlay");

    public SortingLayer Default { get; } = GetLayer("Default");

    public SortingLayer WorldParticles { get; } = GetLayer("World Particles");

    public SortingLayer WorldUI { get; } = GetLayer("World UI");

    public SortingLayer WorldUIOverlay { get; } = GetLayer("World UI Overlay");

    /// <summary>Returns the default layer for an unknown name.</summary>
    public static SortingLayer GetLayer(string name)
    {
        // The lookup yields a layer even for an unknown name, so only comparing the names reveals
        // a miss. The error is logged and the caller still gets a usable layer.
        var layer = SortingLayer.Named(name);
        if (layer.Name != name)
            DebugUtils.LogError($"Invalid sorting layer name '{name}', unable to find!");
        return layer;
    }
}
