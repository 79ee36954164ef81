namespace Marrowick.Server;

/// <summary>The numbers are those by which the game names them.</summary>
internal enum EnergyKind
{
    Standard,

    /// <summary>For the levels of events that are chosen in town or at the van.</summary>
    Event,
}
