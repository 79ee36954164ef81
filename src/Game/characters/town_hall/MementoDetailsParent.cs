using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks the parent for the details of a keepsake, outside the clipped lists.</summary>
public sealed class MementoDetailsParent : Component;
