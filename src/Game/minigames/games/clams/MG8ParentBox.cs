using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks the parent of all boxes.</summary>
public sealed class MG8ParentBox : Component;
