/*
 * Callback shape for a closet update; the response may be null.
 */
namespace Marrowick.Game;

public delegate void ClosetUpdateRequestDelegate(bool succeeded, AvatarClosetUpdateResponse? response);
