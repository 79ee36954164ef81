/*
 * Hands the screen position of a click on its object to the assigned callback, without saying what
 * was hit.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Detects clicks on its object.</summary>
public sealed class TapDetector : Component, ITapDetector
{
    public Action<Vector2>? OnPointerClickAction { get; set; }

    protected override void PointerClicked(PointerEvent pointer) =>
        InvokeUtils.ProtectedInvoke(OnPointerClickAction, pointer.Position);
}
