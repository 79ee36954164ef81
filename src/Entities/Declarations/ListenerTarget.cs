namespace Marrowick.Entities;

/// <summary>Whose changes a listener hears.</summary>
public enum ListenerTarget
{
    /// <summary>Those of the entity it is registered on.</summary>
    Self,

    /// <summary>Those of every entity, whichever it is registered on.</summary>
    Any,
}
