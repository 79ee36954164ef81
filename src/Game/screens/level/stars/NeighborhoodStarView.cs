namespace Marrowick.Game;

/// <summary>Creates the controller from a scene.</summary>
public sealed class NeighborhoodStarView : ASingletonView<NeighborhoodStarController>;
