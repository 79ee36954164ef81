namespace Marrowick.Game;

/// <summary>Content of a slot in the quest window.</summary>
public interface IProgressModalSlotContent
{
    /// <summary>Primary sort key, ascending.</summary>
    int SortGroupKey { get; }

    /// <summary>Sort key within a group.</summary>
    int SortKey { get; }

    /// <summary>Returns true for content with the same subject, even if its details have changed.</summary>
    bool IsSameItemAs(IProgressModalSlotContent? other);
}
