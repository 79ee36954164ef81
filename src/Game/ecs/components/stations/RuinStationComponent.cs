using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What is left on it burns.</summary>
[PlainView]
public sealed class RuinStationComponent : Cloneable, IComponent
{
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
