/*
 * Builds two overlays and stores each under the name of its screen. AddToaster makes a line that
 * waits out of sight above the screen and an animator that moves it in and out. AddOverlay makes a
 * full shade with a cup and words, which its component can fade as one. Both share one sorting
 * order, below that of the waiting sign in PopupScenes.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Overlays that need no answer: a line of news, and a waiting indicator.</summary>
internal sealed class ToasterScenes(Artwork art)
{
    private const int OrderInScene = 90;

    /// <summary>Adds a line that slides in from above to below the player's coins. A tap follows its link.</summary>
    public void AddToaster(BundleDraft bundle)
    {
        // The line hangs its own height of 84 above the upper edge, so moving it down by 226
        // leaves it 142 below that edge.
        const float width = 640, height = 84, way = 226;
        var screen = Pane.Screen("NotificationToasterCanvas", art);
        screen.Object.GetComponent<Canvas>()!.SortingOrder = OrderInScene;
        var line = screen.Part("Toaster", new Rect(0, 0, width, height));
        line.Hang(new Vector2(0.5f, 1), new Vector2(0, -height));
        var paper = line.Card(new Rect(0, 0, width, height));
        paper.AsButton();
        paper.Picture("icon-cloche", 50, height / 2, 1.1f);

        var toaster = line.Object.AddComponent<ToasterMessage>();
        toaster.m_MessageText =
            paper.Label("The kitchen is ready.", TextStyle.Body.Left, new Rect(92, 8, width - 116, height - 16));
        toaster.m_Animator = line.Object.AddComponent<Animator>();
        // Showing leads to the shown state and hiding leads back to the default one, and both of
        // those loop until something else starts. The steps into showToast and hideToast are not
        // linked here, so code has to start them by these names. The line overshoots by 8, to 234,
        // before it settles at 226.
        toaster.m_Animator.Data = bundle.Add("NotificationToaster_clips", new AnimatorData()
            .AddState("default", Clip((0, 0)).Finish(100), loops: true)
            .AddState("showToast", Clip((0, 0), (200, -way - 8), (280, -way)).Finish())
            .AddState("toastShown", Clip((0, -way)).Finish(100), loops: true)
            .AddState("hideToast", Clip((0, -way), (180, 0)).Finish())
            .AtEnd("showToast", "toastShown")
            .AtEnd("hideToast", "default"));
        bundle.Add(screen.Object.Name, screen.Object);

        // Moves the paper within the line, so the poses count from where the line hangs. Negative
        // values go down.
        ClipDraft Clip(params (float Time, float Way)[] poses) => new ClipDraft(line.Object).Move(
            paper.Object, [.. poses.Select(pose => new Pose<Vector2>(pose.Time, new Vector2(0, pose.Way) * Pane.Unit))]);
    }

    public void AddOverlay(BundleDraft bundle)
    {
        // The name comes from the same path as the bundle that MessagesContent picks, so both
        // follow a change of that path.
        var screen = Pane.Screen(GenericLoadingOverlay.kPrefabPath.name!, art);
        screen.Object.GetComponent<Canvas>()!.SortingOrder = OrderInScene;
        var overlay = screen.Object.AddComponent<GenericLoadingOverlay>();
        overlay.m_Canvas = screen.Object.GetComponent<Canvas>()!;
        var all = screen.Layer("All");
        // Sits on the layer around shade, cup and words, so that one alpha fades all of them.
        overlay.m_CanvasGroup = all.Object.AddComponent<CanvasGroup>();
        // The shade also blocks taps.
        all.Layer("Shade").Object.AddComponent<Image>().Colour = Palette.Ink;
        all.Middle("Cup", 0, 0).Picture("dish-coffee", 0, -20, 1.2f);
        Pane.Localize(
            all.Middle("Words", 600, 60).Label("One moment…", TextStyle.Headline.In(Palette.White)),
            "NetworkInProgressModal:Loading");
        // Middle puts the words in the centre, where the cup is, so they are moved down by 110
        // afterwards.
        all.Object.FindChild("Words")!.Transform.LocalPosition = new Vector3(0, -110 * Pane.Unit, 0);
        bundle.Add(screen.Object.Name, screen.Object);
    }
}
