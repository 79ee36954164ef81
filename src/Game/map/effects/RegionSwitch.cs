using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where somebody who walks about town crosses from one part of it to another. Cars wait for him.</summary>
public sealed class RegionSwitch : Component
{
    [Authored] internal string from = "";
    [Authored] internal string to = "";

    /// <summary>How he crosses.</summary>
    [Authored] internal MapCutscene? cutscene;

    public bool switchOccupied;

    public void SetOccupied(bool occupied) => switchOccupied = occupied;
}
