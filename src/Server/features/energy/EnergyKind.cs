namespace Marrowick.Server;

/// <summary>Kinds of energy. The numbers are the game's ids.</summary>
internal enum EnergyKind
{
    Standard,

    /// <summary>For events whose levels are chosen in town or at the van.</summary>
    Event,
}
