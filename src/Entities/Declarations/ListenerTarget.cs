namespace Marrowick.Entities;

/// <summary>Entities whose changes a listener receives.</summary>
public enum ListenerTarget
{
    /// <summary>Only the entity on which it is registered.</summary>
    Self,

    /// <summary>All entities.</summary>
    Any,
}
