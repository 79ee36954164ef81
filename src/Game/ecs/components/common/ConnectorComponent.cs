/*
 * Links a source to a target by id, without object references.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class ConnectorComponent : IComponent
{
    public int sourceId;
    public int targetId;
}
