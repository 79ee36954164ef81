/*
 * Shows a caption and waits for a tap anywhere on the screen. OnActivate builds an overlay with an
 * invisible button, whose click handler sets the flag that OnStep polls.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeWaitForAnyTapNode(WaitForAnyTapNode node) : RuntimeBaseNode<WaitForAnyTapNode>(node)
{
    private const int SortingOrder = 999;

    private static readonly Vector2 s_ReferenceSize = new(1000, 750);

    private bool m_Tapped;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        m_Tapped = false;
        var id = runtimeMapCutscene.Read(Node.textString).stringValue;
        // A blank id gives no caption, a known id its string from the string manager, and anything
        // else is shown as written.
        var text = string.IsNullOrWhiteSpace(id) ? ""
            : StringManager.Instance.HasString(id) ? StringManager.Instance.GetString(id)
            : id;
        var position = runtimeMapCutscene.Read(Node.textPosition).vector2Value;

        var overlay = FullScreenCanvas.Make<UIRaycaster>("Cutscene_WaitForAnyTapNode").SceneObject;
        var root = runtimeMapCutscene.sceneRoot;
        // Only the top scene's canvases receive input.
        if (root != null && root.Scene is { } scene)
            Runtime.Scenes.Move(overlay, scene);
        var canvas = overlay.GetComponent<Canvas>()!;
        (canvas.SortingOrder, canvas.ReferenceSize) = (SortingOrder, s_ReferenceSize);
        FullScreenCanvas.AddCaption(overlay, position, Node.textColor).Text = text;
        // The sheet is fully transparent but takes rays, so it catches the taps for the button.
        var sheet = FullScreenCanvas.AddSheet(overlay, "button");
        (sheet.Colour, sheet.TakesRays) = (Colour.Clear, true);
        sheet.SceneObject.AddComponent<Button>().Clicked.Add(() =>
        {
            GameObjectUtils.SafeDestroy(overlay);
            m_Tapped = true;
        });
        // Removes the overlay when the cutscene ends without a tap. After a tap this is a second
        // call for the same object, hence SafeDestroy in both places.
        runtimeMapCutscene.AddCleanupAction(() => GameObjectUtils.SafeDestroy(overlay));
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        m_Tapped ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}
