using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>How one item looks on the avatar.</summary>
public sealed class AvatarItemAsset : DataAsset;
