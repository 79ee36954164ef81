namespace Marrowick.Game;

/// <summary>The shared picture is free for the next item that draws into it.</summary>
public sealed class AvatarClosetRTNotInUse : GameSignal<AvatarClosetRTNotInUse>;
