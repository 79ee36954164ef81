using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks an image that takes the size of its loaded sprite.</summary>
public sealed class ImageNativeSize : Component;
