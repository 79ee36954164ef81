/*
 * Hands four sample prizes to the list at the start, among them a repeated name and a zero chance
 * with a text.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fills a list of prizes.</summary>
public sealed class GalleryChances : Component
{
    [Authored] internal ChanceList m_List = null!;

    protected override void Started()
    {
        var spoon = new AssetInfo("bundle_icons", "supper_spoon");
        m_List.Show([new("Fork", spoon, 0.25f), new("Spoon", spoon, 0.5f), new("Fork", spoon, 0.1f), new("Ladle", spoon, 0, "Yours")]);
    }
}
