/*
 * Carries the id of the supply that a station requests from a helper.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class StationHelperRequestComponent : IComponent
{
    public int supplyId;
}
