using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Its children are the places for banners.</summary>
[PlainView]
public sealed class InGameNotificationParentComponent : IComponent;
