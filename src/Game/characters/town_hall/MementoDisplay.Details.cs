/*
 * Opens, moves and closes one details popup that the tiles share through SharedDetails. A tap runs
 * OpenDetails, which first scrolls a cut-off tile into view, then either opens the popup here or
 * closes it. When it is open for another tile, OpenDetails passes itself to CloseDetails as the
 * callback, so the popup closes there and reopens here.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Details popup, shown above the tile tapped last.</remarks>
public sealed partial class MementoDisplay
{
    private static SharedDetails Details => GameState.Of<SharedDetails>();

    /// <summary>Closes the details.</summary>
    /// <param name="action">Called when they are closed.</param>
    public static void CloseDetails(Action? action = null)
    {
        if (Details.Container == null)
            return;
        Details.OnClosed = action;
        // When Close returns false, DetailsClosed runs here, so the callback is still called.
        if (!Details.Container.Close())
            DetailsClosed();
    }

    public static void DetailsClosed()
    {
        // Both fields are cleared before the call, because the callback may be OpenDetails, which
        // sets OpenedFor again.
        var action = Details.OnClosed;
        (Details.OpenedFor, Details.OnClosed) = (null, null);
        InvokeUtils.ProtectedInvoke(action);
    }

    /// <summary>Drops the callback for closing.</summary>
    public static void CloseOnly() => Details.OnClosed = null;

    public static void CloseImmediately()
    {
        CloseOnly();
        Details.OpenedFor = null;
        if (Details.Container != null)
            Details.Container.CloseImmediately();
    }

    /// <summary>
    /// Opens the details at this tile, or closes them if they are already here. Scrolls to a tile that is cut off.
    /// </summary>
    public void OpenDetails()
    {
        if (m_MementoUnlockRequirement is null || !SceneObject.IsActiveInTree)
            return;
        var list = SceneObject.FindAbove<ScrollView>();
        if (list != null && !ScrollRectUtils.IsWhollyVisible(list, Transform)
            && ScrollRectUtils.TweenToAnchor(list, Transform, 0.5f, clamp: true))
        {
            // Scrolling closes the details.
            DelayedCallbackExecutor.Instance.Add(
                () =>
                {
                    // The tile may have been destroyed during the delay.
                    if (this != null)
                        OpenDetails();
                },
                ScrollRectUtils.TweenSeconds + 0.1f);
            return;
        }
        if (Details.Container == null)
            Details.Container = m_DetailsContainerPrefab.CopyUnder(m_DetailsLocation).GetComponent<MementoDetails>();
        if (Details.Container == null)
            return;
        // A second tap on the same tile passes null, so the popup closes and stays closed.
        if (Details.Container.IsOpened())
            CloseDetails(Details.OpenedFor == this ? null : OpenDetails);
        else
            OpenHere(Details.Container, m_DetailsLocation, m_MementoUnlockRequirement);
        // Stops a list that is still gliding, since its movement would close the popup again.
        if (list != null)
            list.Velocity = Vector2.Zero;
    }

    private void OpenHere(MementoDetails details, SceneObject place, MementoUnlockRequirement requirement)
    {
        // The popup takes its position and scale from the tile first, and is then moved out of the
        // clipped list.
        details.SceneObject.SetParent(place, keepWorld: false);
        (details.Transform.LocalPosition, details.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        var above = SceneObject.FindAbove<MementoDetailsParent>();
        if (above != null)
            details.SceneObject.SetParent(above.SceneObject);
        details.SceneObject.IsActive = true;
        details.Place(m_DetailsSide);
        details.Open(requirement);
        Details.OpenedFor = this;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive");
    }

    private sealed class SharedDetails
    {
        public MementoDetails? Container;
        /// <summary>
        /// Tile that the popup belongs to, or null after closing.
        /// </summary>
        public MementoDisplay? OpenedFor;
        public Action? OnClosed;
    }
}
