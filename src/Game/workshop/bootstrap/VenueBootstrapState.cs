namespace Marrowick.Game;

/// <summary>The game begins in a venue.</summary>
public sealed class VenueBootstrapState : BootstrapState;
