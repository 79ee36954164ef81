/*
 * Gives game 2 the parameter rules of MiniGame1ParamsHelper, unchanged.
 */
namespace Marrowick.Game;

public sealed class MiniGame2ParamsHelper(MiniGame miniGame) : MiniGame1ParamsHelper(miniGame);
