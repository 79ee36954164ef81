using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows explanations in speech bubbles, from the nearest bubble pool among the parents.</summary>
public static class MessageBubbles
{
    public static void ShowOver(SceneObject thing, string text)
    {
        var pool = thing.FindAbove<MessageBubblePool>();
        var bubble = pool == null ? null : pool.GetBubbleFromPool();
        if (bubble == null)
            return;
        bubble.SceneObject.SetParent(thing, keepWorld: false);
        bubble.Transform.LocalPosition = Vector3.Zero;
        bubble.SceneObject.SiblingIndex = thing.Children.Count - 1;
        bubble.DisplayMessage(text);
    }
}
