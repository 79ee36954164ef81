using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Accepts input for a canvas if its scene is on top, nothing blocks it, no advertisement is shown, and a running
/// tutorial allows it.
/// </summary>
public sealed class UIRaycaster : CanvasRayCaster
{
    private const string AlwaysAllowedPrefix = "__AlwaysAllowTaps_";

    private int m_Disablers;

    /// <summary>Object layer from which objects can be tapped even during a tutorial.</summary>
    public static int AlwaysAllowTapMinLayer
    {
        get => GameState.Of<Rules>().AlwaysAllowTapMinLayer;
        set => GameState.Of<Rules>().AlwaysAllowTapMinLayer = value;
    }

    /// <summary>
    /// Whether the last touch was on one of its elements while the canvas was blocked. What lies behind must not take it.
    /// </summary>
    public bool IsBlockingTouch { get; private set; }

    private bool IsInReach => GetComponent<AlwaysEnableRaycaster>() != null
        || SceneManager.Instance.TakesTaps(SceneObject.Scene);

    /// <summary>Blocks the canvas until <see cref="PopDisable"/> has been called as often.</summary>
    public void PushDisable() => m_Disablers++;

    public void PopDisable() => m_Disablers--;

    protected override void Cast(PointerEvent pointer, List<RayHit> hits)
    {
        var ads = VeskaAdsManager.Instance;
        IsBlockingTouch = false;
        var (isPressed, isInReach) = (IsPressed(pointer), IsInReach);
        if (!isInReach && !isPressed || ads.AdIsShowing && !ads.FakeAdIsShowing)
            return;
        base.Cast(pointer, hits);
        if (isInReach && m_Disablers == 0 && isPressed && FindForemost(hits) is { } hit && IsOnButton(hit))
            TutorialManager.Instance.GiveWay(hit.Target.Name);
        if (isPressed)
            ShowToKeptClick(hits, isBlocked: !isInReach || m_Disablers > 0);
        if (!isInReach)
        {
            hits.Clear();
            return;
        }
        hits.RemoveAll(static hit => !AllowsTap(hit.Target));
        if (m_Disablers == 0)
            return;
        IsBlockingTouch = hits.Count > 0;
        hits.Clear();
    }

    private static RayHit? FindForemost(List<RayHit> hits)
    {
        RayHit? foremost = null;
        foreach (var hit in hits)
        {
            if (foremost is not { } other || hit.IsInFrontOf(other))
                foremost = hit;
        }
        return foremost;
    }

    /// <summary>The cover of a window that still grows, or shows the last result first, hides nothing.</summary>
    private static void ShowToKeptClick(List<RayHit> hits, bool isBlocked)
    {
        var covers = hits.FindAll(static hit =>
            WindowMotion.IsOpeningCover(hit.Target) || LevelIntro.IsMeterCover(hit.Target));
        var seen = covers.Count == 0 ? hits : hits.FindAll(hit => !covers.Contains(hit));
        if (FindForemost(seen) is { } foremost)
            KeptClick.Look(foremost, isBlocked || covers.Count > 0, isRefused: !AllowsTap(foremost.Target));
    }

    private static bool IsOnButton(RayHit hit)
    {
        var control = hit.Target.FindAbove<Control>();
        return control != null && control.IsInteractable;
    }

    private static bool IsPressed(PointerEvent pointer)
    {
        foreach (var touch in Runtime.Input.Touches)
        {
            if (touch.Finger == pointer.Finger && touch is { Phase: TouchPhase.Began, IsFromWheel: false })
                return true;
        }
        return false;
    }

    private static bool AllowsTap(SceneObject target) =>
        target.Layer >= AlwaysAllowTapMinLayer
        || target.Name.StartsWith(AlwaysAllowedPrefix, StringComparison.Ordinal)
        || TutorialManager.Instance.AllowsTap(target.Name)
        // Developer panels stay usable during a tutorial.
        || WorkshopPanels.IsShown(WorkshopPanels.Console) || WorkshopPanels.Have(target);

    private sealed class Rules
    {
        /// <summary>Layer of tutorials. It and all higher layers accept taps.</summary>
        public int AlwaysAllowTapMinLayer = ObjectLayers.Named("Tutorial");
    }
}
