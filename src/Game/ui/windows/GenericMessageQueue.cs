/*
 * Keeps messages in order of arrival until no tutorial is running. PushGenericMessage only stores
 * them, and Frame passes them on to DisplayGenericMessagePopup, which callers can also use
 * directly to skip the wait. The object is kept across scene changes, and the waiting messages
 * with it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Holds messages back during a tutorial.</summary>
public sealed class GenericMessageQueue : SingletonBehaviour<GenericMessageQueue>
{
    private readonly Queue<GenericMessagePopupData> m_MessageQueue = [];

    public static void DisplayGenericMessagePopup(
        string title,
        string message,
        string? buttonText = "",
        SceneUtils.MessagePopupClosedDelegate? messagePopupClosedDelegate = null,
        bool disallowClosing = false) =>
        SceneUtils.DisplayGenericMessagePopup(title, message, buttonText, messagePopupClosedDelegate, disallowClosing);

    public void PushGenericMessage(
        string title,
        string message,
        string? buttonText,
        SceneUtils.MessagePopupClosedDelegate? messagePopupClosedDelegate,
        bool disallowClosing) =>
        m_MessageQueue.Enqueue(new(title, message, buttonText, messagePopupClosedDelegate, disallowClosing));

    protected override void Created()
    {
        base.Created();
        Runtime.Scenes.MakeSurvivor(SceneObject);
    }

    protected override void Frame()
    {
        // The tutorial is checked first and again for each message, so nothing is taken out during
        // one, and a tutorial that starts in between holds back the rest.
        while (!TutorialManager.Instance.InTutorialMode && m_MessageQueue.TryDequeue(out var next))
        {
            DisplayGenericMessagePopup(
                next.title, next.message, next.buttonText, next.messagePopupClosedDelegate, next.disallowClosing);
        }
    }
}
