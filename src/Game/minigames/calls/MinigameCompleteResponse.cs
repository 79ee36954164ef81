namespace Marrowick.Game;

public sealed class MinigameCompleteResponse : AMinigameResponse;
