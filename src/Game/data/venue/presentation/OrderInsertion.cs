namespace Marrowick.Game;

/// <summary>An order that a party gets on top when it visits a station.</summary>
public struct OrderInsertion
{
    public int stationId;

    /// <summary>The order comes after this supply, or after one of those below.</summary>
    public int orderIdBeforeInsertion;
    public int[] orderIdsBeforeInsertion;
    public int orderIdToInsert;
}
