using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A dispenser that runs empty, and is filled to the brim in one go.</summary>
[PlainView]
public sealed class FullRefillStationComponent : Cloneable, IComponent
{
    public string stationStartRefillSfx = "";
    public string stationRefillLoopSfx = "";
    public string stationRefillFinishedSfx = "";
    public TimedDispenser? timedDispenser;

    public override string ToString() => $"FullRefill({timedDispenser})";
}
