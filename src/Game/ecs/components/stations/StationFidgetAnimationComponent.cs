using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What a station does now and then when nobody needs it.</summary>
[PlainView]
public sealed class StationFidgetAnimationComponent : IComponent
{
    public string[] fidgetStates = [];
    public string idleState = "";
    public float firstFidgetDelay = -1;
    public float minDelay;
    public float maxDelay;
    public StationState[] requiredStationStates = [];
}
