using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks the node whose children are the positions for banners.</summary>
[PlainView]
public sealed class InGameNotificationParentComponent : IComponent;
