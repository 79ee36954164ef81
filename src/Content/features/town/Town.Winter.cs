/*
 * Prepares the winter look in two ways: SwapForWinter replaces the lit bunting with a winter
 * drawing, and MakeWinter builds a chunk with strings of lights on the houses. Both carry
 * WinterTag, which has to stay the same for them to belong together.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Winter decoration: strings of lights, and flags in other colours.</remarks>
internal sealed partial class Town
{
    private const string WinterTag = "4001", WinterBundle = "bundle_map_winter";

    /// <summary>Ground is the lower edge of the house: people in front of it are in front of its lights, too.</summary>
    private static readonly (string Drawing, float X, float Y, float Ground, float Size)[] s_WinterLights =
    [
        ("lights-long", 640, 640, 800, 1), ("lights-long", 78, 640, 814, 1.05f), ("lights-short", 452, 398, 482, 1),
        ("lights-short", 604, 398, 482, 1), ("lights-long", 1216, 412, 532, 1.2f), ("lights-long", 880, 470, 504, 0.9f),
        ("lights-long", -590, 660, 740, 1), ("lights-short", 2110, 600, 680, 1),
        ("lights-long", 690, 1090, 1180, 1.05f), ("lights-long", 1030, 1096, 1186, 1.05f),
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
        // Evaluated lazily: the objects come into being when MakeChunk goes through the sequence,
        // and going through it twice would create them twice.
        var lights = s_WinterLights.Select((light, i) =>
        {
            var made = Spot($"Lights {i + 1}", Root, light.X, light.Ground, light.Size);
            made.AddComponent<SortingGroup>();
            // The parent stands at the ground line for sorting, and the string is raised from
            // there. Dividing by the size cancels the parent's scale: -174 / 1.05 * 1.05 is again
            // 174 pixels up.
            var shown = Spot("String", made, 0, (light.Y - light.Ground) / light.Size).AddComponent<SpriteRenderer>();
            shown.Sprite = art.SpriteOf(light.Drawing);
            AddNode<MapSpriteStreamingNode>(shown, assets[shown.Sprite]);
            // Cleared only after the node has been given its asset, since the sprite is the key
            // for that lookup. From here on the renderer holds no reference to the drawing.
            shown.Sprite = null;
            return made;
        });
        var chunk = MakeChunk("winter", lights, assets);
        chunk.tags = WinterTag;
        return chunk;
    }
}
