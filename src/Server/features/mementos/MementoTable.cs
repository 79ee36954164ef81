namespace Marrowick.Server;

/// <summary>Keepsakes for what the player does over a long time.</summary>
internal sealed record MementoTable(MementoTable.Memento[] Mementos)
{
    /// <param name="Type">What has to be done, as the game names it.</param>
    /// <param name="RefId">The venue, guest, quest or set that it is about; 0 for any.</param>
    internal sealed record Memento(int Id, int Grade, string Type, int Target, int RefId = 0);

    /// <summary>What a look of the town hall asks for.</summary>
    /// <param name="Type">"specificMemento", or "anyMementoOfGrade" for so many of a grade.</param>
    /// <param name="RefId">The memento or the grade.</param>
    internal sealed record Requirement(string Type, int RefId, int Quantity);
}
