namespace Marrowick.Game;

/// <summary>Hands a short text to whatever the player writes to his friends with.</summary>
public interface INativeMessageSharing
{
    /// <param name="chooserTitle">Above the programs among which the player chooses.</param>
    void ShareText(string message, string subject, string chooserTitle);
}
