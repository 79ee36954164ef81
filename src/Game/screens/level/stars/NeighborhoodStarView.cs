namespace Marrowick.Game;

/// <summary>Lets a scene bring the controller along.</summary>
public sealed class NeighborhoodStarView : ASingletonView<NeighborhoodStarController>;
