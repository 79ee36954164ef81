using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks the place of all boxes.</summary>
public sealed class MG8ParentBox : Component;
