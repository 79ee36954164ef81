using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Beside an image: it takes the size of the picture that is loaded into it.</summary>
public sealed class ImageNativeSize : Component;
