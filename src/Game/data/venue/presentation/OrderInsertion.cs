namespace Marrowick.Game;

/// <summary>Additional order that a party places when it visits a station.</summary>
public struct OrderInsertion
{
    public int stationId;

    /// <summary>Supply id after which the order is inserted; the ids in the next field are alternatives.</summary>
    public int orderIdBeforeInsertion;
    public int[] orderIdsBeforeInsertion;
    public int orderIdToInsert;
}
