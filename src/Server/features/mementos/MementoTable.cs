namespace Marrowick.Server;

/// <summary>Keepsakes for long-term achievements.</summary>
internal sealed record MementoTable(MementoTable.Memento[] Mementos)
{
    /// <param name="Type">Type of achievement; the game uses the same names.</param>
    /// <param name="RefId">Id of the venue, guest, quest or set; 0 for any.</param>
    internal sealed record Memento(int Id, int Grade, string Type, int Target, int RefId = 0);

    /// <summary>Requirement of a look of the town hall.</summary>
    /// <param name="Type">"specificMemento", or "anyMementoOfGrade" for a number of a grade.</param>
    /// <param name="RefId">Id of the memento, or the grade.</param>
    internal sealed record Requirement(string Type, int RefId, int Quantity);
}
