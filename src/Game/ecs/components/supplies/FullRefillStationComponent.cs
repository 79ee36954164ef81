using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Dispenser that can run empty and is refilled completely at once.</summary>
[PlainView]
public sealed class FullRefillStationComponent : Cloneable, IComponent
{
    public string stationStartRefillSfx = "";
    public string stationRefillLoopSfx = "";
    public string stationRefillFinishedSfx = "";
    public TimedDispenser? timedDispenser;

    public override string ToString() => $"FullRefill({timedDispenser})";
}
