namespace Marrowick.Entities;

/// <summary>What a trigger waits for. A replaced component counts as removed and added again.</summary>
public enum GroupChange
{
    Added,
    Removed,
    AddedOrRemoved,
}
