/*
 * Puts only the message on the clipboard, logs it and confirms with a toast; the subject and the
 * chooser title are not used here.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Copies the text to the clipboard on desktops.</summary>
public sealed class EditorNativeMessageSharing : INativeMessageSharing
{
    public void ShareText(string message, string subject, string chooserTitle)
    {
        Runtime.Clipboard.Text = message;
        Log.Debug($"Copied to clipboard: {message}");
        NotificationManager.Instance.ShowMessageInToaster(StringManager.Instance.GetString("MessageSharing:Copied"), "");
    }
}
