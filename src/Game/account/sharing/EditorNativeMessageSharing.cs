using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>On a desktop the player pastes the text himself, wherever he likes.</summary>
public sealed class EditorNativeMessageSharing : INativeMessageSharing
{
    public void ShareText(string message, string subject, string chooserTitle)
    {
        Runtime.Clipboard.Text = message;
        Log.Info($"Copied to clipboard: {message}");
        NotificationManager.Instance.ShowMessageInToaster(StringManager.Instance.GetString("MessageSharing:Copied"), "");
    }
}
