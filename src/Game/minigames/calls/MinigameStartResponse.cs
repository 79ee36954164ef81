/*
 * Brings the new progress, from which MiniGamesManager tells whether the play was used up.
 */
namespace Marrowick.Game;

public sealed class MinigameStartResponse : AMinigameResponse;
