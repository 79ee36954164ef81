namespace Marrowick.Game;

/// <summary>Shows the name of one venue and opens its chapters when pressed.</summary>
public sealed class VenueConfigComponentView : AConfigComponentView<VenueConfigComponent>;
