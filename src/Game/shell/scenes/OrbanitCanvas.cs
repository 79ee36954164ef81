using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The canvas of a screen, whose parts others can ask for.</summary>
public class OrbanitCanvas : Component
{
    /// <summary>Of two with one name the later one counts.</summary>
    [Authored] internal CanvasElement[] m_Elements = [];

    /// <param name="onPushDone">Whether the screen is up, and its canvas.</param>
    public static void Push(AssetPath scenePath, Action<bool, OrbanitCanvas?>? onPushDone) =>
        SceneManager.Instance.PushScene(
            scenePath,
            scene =>
            {
                var canvas = scene.Find<OrbanitCanvas>(withInactive: true);
                InvokeUtils.ProtectedInvoke(onPushDone, canvas != null, canvas);
            },
            _ => InvokeUtils.ProtectedInvoke(onPushDone, false, null));

    public SceneObject? GetCanvasElement(string elementId) =>
        m_Elements.LastOrDefault(element => element.m_Id == elementId)?.m_ElementObj;

    public sealed class CanvasElement
    {
        public string m_Id = "";
        public SceneObject? m_ElementObj;
    }
}
