namespace Marrowick.Game;

/// <summary>What a slot of the progress window shows.</summary>
public interface IProgressModalSlotContent
{
    /// <summary>The first order of the list, the smallest on top.</summary>
    int SortGroupKey { get; }

    /// <summary>The order within a group.</summary>
    int SortKey { get; }

    /// <summary>It is about the same thing, though what is to be said of that may have changed.</summary>
    bool IsSameItemAs(IProgressModalSlotContent? other);
}
