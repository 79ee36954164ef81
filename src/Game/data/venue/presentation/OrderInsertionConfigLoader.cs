/*
 * Looks up a station's insertion in a configuration that the base class loads on demand. Both
 * public methods share Find and differ in whether they return the single preceding order id or the
 * array of alternatives.
 */
namespace Marrowick.Game;

/// <summary>Finds the additional order for a visit to a station.</summary>
public sealed class OrderInsertionConfigLoader()
    : AConfigLoader<OrderInsertionConfigLoader, OrderInsertionConfig>(AssetInBundle.kOrderInsertionConfigPath)
{
    public bool TryFindInsertion(int stationId, out int orderIdBeforeInsertion, out int orderIdToInsert)
    {
        var insertion = Find(stationId);
        // The 0 merely fills the out parameter when nothing is found; callers must go by the
        // returned bool.
        orderIdBeforeInsertion = insertion?.orderIdBeforeInsertion ?? 0;
        orderIdToInsert = insertion?.orderIdToInsert ?? 0;
        return insertion is not null;
    }

    public bool TryFindInsertions(int stationId, out int[] orderIdsBeforeInsertion, out int orderIdToInsert)
    {
        var insertion = Find(stationId);
        orderIdsBeforeInsertion = insertion?.orderIdsBeforeInsertion ?? [];
        orderIdToInsert = insertion?.orderIdToInsert ?? 0;
        return insertion is not null;
    }

    private OrderInsertion? Find(int stationId)
    {
        // Each read of Config may try to load the asset, so it is read once and kept.
        var config = Config;
        if (config == null)
            return null;
        foreach (var insertion in config.Insertions)
        {
            // The first entry for a station wins; later ones for it are not reached.
            if (insertion.stationId == stationId)
                return insertion;
        }
        return null;
    }
}
