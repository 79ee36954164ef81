using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Which ingredients a cooking station takes.</summary>
[PlainView]
public sealed class SupplyInputStationComponent : Cloneable, IComponent
{
    public SupplyInput[] acceptedSupplyIds = [];
    public bool checkBaseSupply;
    public int baseSupplyId = -1;

    public struct SupplyInput
    {
        /// <summary>What must lie there already: 0 allows anything, less than 0 only an empty station.</summary>
        public int requiredId;

        public int supplyId;
    }
}
