/*
 * Needs no further fields, since the progress shows whether play is unlocked.
 */
namespace Marrowick.Game;

public sealed class MinigameContinuePlayResponse : AMinigameResponse;
