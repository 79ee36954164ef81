namespace Marrowick.Entities;

/// <summary>Changes that a trigger collects. Replacing a component counts as removing and adding it.</summary>
public enum GroupChange
{
    Added,
    Removed,
    AddedOrRemoved,
}
