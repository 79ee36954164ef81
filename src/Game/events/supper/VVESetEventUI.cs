using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A level of a venue event has one goal, so its bar has no stars.</summary>
public static class VVESetEventUI
{
    public static void SetInGameplayUI()
    {
        var bar = Runtime.Scenes.Find<StarProgressUI>();
        if (bar == null)
            return;
        GameObjectUtils.LazySetActive(bar.m_StarsParent, false);
        if (bar.collectToTargetObj == null)
            return;
        var place = (CanvasTransform)bar.collectToTargetObj.Transform;
        place.AnchorMin = place.AnchorMax = place.Pivot = Vector2.One;
        place.AnchoredPosition = default;
    }
}
