using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Ingredients that a cooking station accepts.</summary>
[PlainView]
public sealed class SupplyInputStationComponent : Cloneable, IComponent
{
    public SupplyInput[] acceptedSupplyIds = [];
    public bool checkBaseSupply;
    public int baseSupplyId = -1;

    public struct SupplyInput
    {
        /// <summary>
        /// Id of the supply that must already be there. 0 accepts any; a negative value requires an empty station.
        /// </summary>
        public int requiredId;

        public int supplyId;
    }
}
