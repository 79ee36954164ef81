namespace Marrowick.Game;

/// <summary>The shared render texture is free for the next closet item.</summary>
public sealed class AvatarClosetRTNotInUse : GameSignal<AvatarClosetRTNotInUse>;
