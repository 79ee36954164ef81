/*
 * Builds the entry form for the prize draw and the sign-in slot when Add runs. The slot goes into
 * the bundle of the progress modal and stays in Slot, which is null until then, so readers have to
 * come after Add.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Screens for features that would need an external partner. Only the trial "outside" opens them.</summary>
internal sealed class OutsideContent() : FeatureContent("outside")
{
    /// <summary>Template for the tab of events: sign-in.</summary>
    public SceneObject Slot { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        new SweepstakesScene(build).Add();
        Slot = MakeSlot(build);
    }

    private static SceneObject MakeSlot(ContentBuild build)
    {
        const float width = 912, height = 150;
        var slot = Pane.Template("SignInSlot", build.Kit, width, height);
        // Pivot and both anchors share the upper left corner, so the slot keeps its size and is
        // placed from there.
        slot.Transform.Pivot = slot.Transform.AnchorMin = slot.Transform.AnchorMax = new Vector2(0, 1);
        var view = slot.Object.AddComponent<FacebookConnectSlot>();
        (view.m_SlotBoundsRect, view.m_CanvasGroup) = (slot.Transform, slot.Object.AddComponent<CanvasGroup>());
        slot.Card(new Rect(4, 8, width - 8, height - 20));
        slot.Picture("icon-smile", 74, 72, 1.6f);
        Pane.Localize(slot.Label("Sign in", TextStyle.Body.Left, new Rect(146, 20, 480, 104)), "SignIn:Slot");
        // Starts at 644, which leaves 18 after the label's end at 626.
        var go = slot.TealButton("SignIn", new Rect(width - 268, 36, 230, 76));
        Pane.Localize(go, "LinkDevice:SignIn");
        go.onTapped.Calls(view, v => v.OnConnectPressed);
        return build.Bundle(ScenePaths.kProgressModal.bundle!).Add(slot.Object.Name, slot.Object);
    }
}
