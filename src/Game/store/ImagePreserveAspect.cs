using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Beside an image: it keeps the proportions of the picture that is loaded into it.</summary>
public sealed class ImagePreserveAspect : Component;
