using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Speech bubble above a character in town.</summary>
public sealed class MapSpeechBubble : Component
{
    private static readonly Vector2 s_Margin = new(0.3f, 0.24f);

    /// <summary>Distance between the object's position and the bubble.</summary>
    private const float Tip = 0.07f;

    /// <summary>Seconds that a bubble remains which nobody speaks.</summary>
    private const float Lifetime = 3;

    [Authored] internal WorldLabel text = null!;

    /// <summary>Background, sized to fit the text. It stands on the object's position.</summary>
    [Authored] internal SpriteRenderer? plate;

    /// <summary>Heights of the buttons at the bottom of the screen and of the bar at the top, as shares of the view.</summary>
    private const float ButtonRow = 0.2f, TopBar = 0.1f;

    /// <summary>
    /// Shows a bubble for a few seconds, where neither the edge of the view nor its buttons cover it. Returns null when
    /// there is no template.
    /// </summary>
    public static MapSpeechBubble? Show(string text, Vector2 place)
    {
        var template = MapCharacterManager.Instance == null ? null : MapCharacterManager.Instance.MapSpeechBubblePrefab;
        var bubble = template == null ? null : template.Copy().GetComponent<MapSpeechBubble>();
        if (bubble == null)
            return null;
        bubble.Init(text, Lifetime);
        var view = MapCameraUtils.GetCameraBounds(1);
        var size = ((bubble.plate == null ? null : bubble.plate.Size) ?? default) * bubble.Transform.LocalScale.AsVector2();
        var low = view.Min + new Vector2(size.X / 2, ButtonRow * view.Height);
        var high = view.Max - new Vector2(size.X / 2, TopBar * view.Height + size.Y + Tip);
        bubble.Transform.LocalPosition = new Vector3(Vector2.Clamp(place, low, Vector2.Max(low, high)), 0);
        return bubble;
    }

    /// <param name="locId">Text id. Unknown ids are shown as text.</param>
    /// <param name="lifetime">Seconds.</param>
    public void Init(string locId, float lifetime)
    {
        text.Text = StringManager.Instance.HasString(locId) ? StringManager.Instance.GetString(locId) : locId;
        if (plate != null)
            Fit(plate);
        SceneObject.DestroyAfter(lifetime);
    }

    private void Fit(SpriteRenderer around)
    {
        var size = text.Block.Bounds.Size;
        text.Size = size;
        around.Size = size + s_Margin;
        around.Transform.LocalPosition = text.Transform.LocalPosition =
            new Vector3(0, Tip + (size + s_Margin).Y / 2, 0);
    }
}
