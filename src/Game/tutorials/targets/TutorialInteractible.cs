using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks an object as a tutorial target without making it tappable.</summary>
public sealed class TutorialInteractible : Component;
