/*
 * Tells which ruined supply replaces a finished one and names the asset of the timer.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Station where finished supplies burn when left too long.</summary>
[PlainView]
public sealed class RuinStationComponent : Cloneable, IComponent
{
    /// <summary>
    /// Starts at -1, unlike the ids in the map's entries, which start at 0.
    /// </summary>
    public int ruinedSupplyId = -1;
    public SupplyToRuinedSupplyMap[] supplyToRuinedSupplyMap = [];
    public string timerAssetName = "";
    public string timerBundleName = "";

    public sealed class SupplyToRuinedSupplyMap
    {
        public int supplyId;
        public int ruinedSupplyId;
    }
}
