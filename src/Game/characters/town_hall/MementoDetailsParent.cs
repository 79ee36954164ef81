using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks where the details of a memento lie, so that no list cuts them off.</summary>
public sealed class MementoDetailsParent : Component;
