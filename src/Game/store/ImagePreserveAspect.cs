using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Beside an image: it keeps the proportions of the picture that is loaded into it.</summary>
[Unbuilt("upgrades")]
public sealed class ImagePreserveAspect : Component;
