/*
 * Reports an outfit save; on failure the response is null.
 */
namespace Marrowick.Game;

public delegate void AvatarUpdateRequestDelegate(bool succeeded, AvatarStateResponse? response);
