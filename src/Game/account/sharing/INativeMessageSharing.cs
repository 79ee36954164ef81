namespace Marrowick.Game;

/// <summary>Shares a short text through another application.</summary>
public interface INativeMessageSharing
{
    /// <param name="chooserTitle">Title of the application chooser.</param>
    void ShareText(string message, string subject, string chooserTitle);
}
