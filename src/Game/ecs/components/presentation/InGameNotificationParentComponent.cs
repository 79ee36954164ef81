using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Its children are the places for banners.</summary>
public sealed class InGameNotificationParentComponent : IComponent;
