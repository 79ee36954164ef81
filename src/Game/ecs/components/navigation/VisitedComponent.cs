using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Set when an entity has just arrived here.</summary>
public sealed class VisitedComponent : IComponent
{
    public int visitorId;
}
