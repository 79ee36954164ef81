using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Strings of lights, which come with the camera, and only in winter.</remarks>
internal sealed partial class Town
{
    private const string WinterTag = "4001";

    private static readonly (string Drawing, float X, float Y, float Size)[] s_WinterLights =
    [
        ("lights-long", 640, 640, 1), ("lights-long", 78, 640, 1.05f), ("lights-short", 452, 398, 1),
        ("lights-short", 604, 398, 1), ("lights-long", 1216, 356, 1.2f), ("lights-long", 880, 470, 0.9f),
        ("lights-long", -590, 660, 1), ("lights-long", 1690, 690, 1), ("lights-short", 2110, 600, 1),
        ("lights-long", 690, 1090, 1.05f), ("lights-long", 1030, 1096, 1.05f), ("lights-short", 1240, 730, 1.1f),
    ];

    /// <summary>A part of the town that lies in a bundle of its own, with its pictures in another.</summary>
    public MapChunk MakeWinter()
    {
        const string name = "WinterLights", bundle = "bundle_map_chunk_winter";
        var art = m_Build.Art("town/winter");
        var root = SceneObject.Draft(name);
        root.Transform.LocalPosition = Root.Transform.LocalPosition;
        root.Transform.LocalScale = Root.Transform.LocalScale;
        root.AddComponent<MapStreamingRoot>();
        var chunk = new MapChunk { prefabName = name, bundleName = bundle, tags = WinterTag, mapChunkCachedData = new() };
        foreach (var (i, (drawing, x, y, size)) in s_WinterLights.Index())
        {
            var lights = Spot($"Lights {i + 1}", root, x, y, size);
            lights.AddComponent<SpriteRenderer>().SortingLayer = s_Air;
            var node = lights.AddComponent<MapSpriteStreamingNode>();
            (node.bundleName, node.assetName) = ("bundle_map_winter", drawing);
            node.localBounds = MeasureInWorld(art.SpriteOf(drawing), size);
            var taken = RectUtils.Translate(node.localBounds, ToWorld(new(x, y)));
            chunk.bounds = i == 0 ? taken : RectUtils.Encapsulate(chunk.bounds, taken);
        }
        m_Build.Bundle(bundle).Add(name, root);
        return chunk;
    }

    /// <summary>Around its place.</summary>
    private static Rect MeasureInWorld(Sprite sprite, float size)
    {
        var scale = size * Artwork.PixelsPerUnit / PixelsPerWorldUnit;
        var (corner, extent) = (-sprite.Pivot / sprite.PixelsPerUnit * scale, sprite.Size * scale);
        return new Rect(corner.X, corner.Y, extent.X, extent.Y);
    }
}
