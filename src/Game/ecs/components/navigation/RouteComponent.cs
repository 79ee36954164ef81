using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Remaining stops, the next one first.</summary>
public sealed class RouteComponent : IComponent
{
    public LinkedList<DestinationInfo> destinationInfos = [];

    public override string ToString() => $"Route{DataUtils.ToString(destinationInfos, ", ")}";
}
