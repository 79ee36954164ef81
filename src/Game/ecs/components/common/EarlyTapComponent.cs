using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The entity was tapped a moment too early. The tap is repeated as soon as it has an effect.</summary>
public sealed class EarlyTapComponent : IComponent;
