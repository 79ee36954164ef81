using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The steps of tutorials. The game has none, so nothing runs here.</summary>
[Unbuilt("tutorials")]
public sealed class TutorialSystems : ActivatableFeature;
