using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Crossing between two parts of the town for walking characters. Cars wait for them.</summary>
public sealed class RegionSwitch : Component
{
    [Authored] internal string from = "";
    [Authored] internal string to = "";

    /// <summary>Cutscene of the crossing.</summary>
    [Authored] internal MapCutscene? cutscene;

    public bool switchOccupied;

    public void SetOccupied(bool occupied) => switchOccupied = occupied;
}
