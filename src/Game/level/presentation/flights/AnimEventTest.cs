using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Takes events of animations that nobody else listens to.</summary>
public sealed class AnimEventTest : Component;
