/*
 * Reports the outcome of a reward claim; the response is null after a failure.
 */
namespace Marrowick.Game;

public delegate void MapSetRewardCollectRequestDelegate(bool succeeded, MapSetRewardCollectResponse? response);
