namespace Marrowick.Game;

/// <summary>Judges if the player is offered to go on when a level ends. The server allows it in none yet.</summary>
[Unbuilt("boosts")]
public sealed class PayToContinueTracker
{
    public bool CanPayToContinue(bool didQuitLevel) => false;
}
