/*
 * Reports a set reward claim; on failure the response is null.
 */
namespace Marrowick.Game;

public delegate void AvatarSetRewardCollectRequestDelegate(
    bool succeeded, AvatarClosetRewardCollectResponse? response);
