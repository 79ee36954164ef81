namespace Marrowick.Game;

/// <summary>Leads out of a level. There is no outro yet.</summary>
public sealed class LevelOutroController : ASingleton<LevelOutroController>
{
    /// <summary>The player has chosen to play the same level once more.</summary>
    public bool WillRetryLevel { get; set; }
}
