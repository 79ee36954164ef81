using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Somebody has just arrived here.</summary>
public sealed class VisitedComponent : IComponent
{
    public int visitorId;
}
