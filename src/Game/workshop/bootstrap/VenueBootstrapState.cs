namespace Marrowick.Game;

/// <summary>State for starting the game in a venue.</summary>
public sealed class VenueBootstrapState : BootstrapState;
