namespace Marrowick.Game;

/// <summary>Judges whether the player is offered to go on when a level ends. The server allows that in none yet.</summary>
public sealed class PayToContinueTracker
{
    public bool CanPayToContinue(bool didQuitLevel) => false;
}
