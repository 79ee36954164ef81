using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Winter decoration: strings of lights, and flags in other colours.</remarks>
internal sealed partial class Town
{
    private const string WinterTag = "4001", WinterBundle = "bundle_map_winter";

    private static readonly (string Drawing, float X, float Y, float Size)[] s_WinterLights =
    [
        ("lights-long", 640, 640, 1), ("lights-long", 78, 640, 1.05f), ("lights-short", 452, 398, 1),
        ("lights-short", 604, 398, 1), ("lights-long", 1216, 356, 1.2f), ("lights-long", 880, 470, 0.9f),
        ("lights-long", -590, 660, 1), ("lights-long", 1690, 690, 1), ("lights-short", 2110, 600, 1),
        ("lights-long", 690, 1090, 1.05f), ("lights-long", 1030, 1096, 1.05f), ("lights-short", 1240, 730, 1.1f),
    ];

    public static void SwapForWinter(MapAssetSwaps swaps)
    {
        swaps.tags = WinterTag;
        swaps.swaps =
        [
            new()
            {
                originalBundleAndAsset = "bundle_map_old_town:bunting-lit",
                replacementBundle = WinterBundle,
                replacementAsset = "bunting-winter",
            },
        ];
    }

    private MapChunk MakeWinter(IReadOnlyDictionary<EngineObject, (string, string)> assets)
    {
        var art = m_Build.Art("town/winter");
        var lights = s_WinterLights.Select((light, i) =>
        {
            var made = Spot($"Lights {i + 1}", Root, light.X, light.Y, light.Size);
            var shown = made.AddComponent<SpriteRenderer>();
            (shown.Sprite, shown.SortingLayer) = (art.SpriteOf(light.Drawing), s_Air);
            AddNode<MapSpriteStreamingNode>(shown, assets[shown.Sprite]);
            shown.Sprite = null;
            return made;
        });
        var chunk = MakeChunk("winter", lights, assets);
        chunk.tags = WinterTag;
        return chunk;
    }
}
