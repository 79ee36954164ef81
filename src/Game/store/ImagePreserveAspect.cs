using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks an image that keeps the aspect ratio of its loaded sprite.</summary>
public sealed class ImagePreserveAspect : Component;
