using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks something as a target for steps that cannot be tapped itself.</summary>
public sealed class TutorialInteractible : Component;
