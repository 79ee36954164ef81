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

    /// <summary>
    /// Height of the buttons at the bottom of the screen, height of the bar at the top, and width of the columns at the
    /// sides, as shares of the view's height.
    /// </summary>
    private const float ButtonRow = 0.2f, TopBar = 0.1f, Column = 0.13f;

    private Vector3 m_Home;

    /// <summary>
    /// Shows a bubble for a few seconds, instead of the previous one. Returns null when there is no template.
    /// </summary>
    public static MapSpeechBubble? Show(string text, Vector2 place)
    {
        var template = MapCharacterManager.Instance == null ? null : MapCharacterManager.Instance.MapSpeechBubblePrefab;
        var bubble = template == null ? null : template.Copy().GetComponent<MapSpeechBubble>();
        if (bubble == null)
            return null;
        var shown = GameState.Of<Shown>();
        if (shown.Bubble != null)
            shown.Bubble.SceneObject.Destroy();
        shown.Bubble = bubble;
        bubble.Transform.LocalPosition = new Vector3(place, 0);
        bubble.Init(text, Lifetime);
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
        m_Home = Transform.LocalPosition;
        KeepClear();
    }

    protected override void LateFrame() => KeepClear();

    /// <summary>Moves the bubble to where neither the edge of the view nor its buttons cover it.</summary>
    private void KeepClear()
    {
        Transform.LocalPosition = m_Home;
        var (view, place) = (MapCameraUtils.GetCameraBounds(1), Transform.Position);
        // Who speaks out of sight is not heard.
        text.IsEnabled = view.Contains(place.AsVector2());
        if (plate == null)
            return;
        plate.IsEnabled = text.IsEnabled;
        if (!plate.IsEnabled)
            return;
        var size = (plate.Size ?? default) * Transform.Scale.AsVector2();
        var side = size.X / 2 + Column * view.Height;
        var low = view.Min + new Vector2(side, ButtonRow * view.Height);
        var high = view.Max - new Vector2(side, TopBar * view.Height + size.Y + Tip);
        Transform.Position = new Vector3(Vector2.Clamp(place.AsVector2(), low, Vector2.Max(low, high)), place.Z);
    }

    private void Fit(SpriteRenderer around)
    {
        var size = text.Block.Bounds.Size;
        text.Size = size;
        around.Size = size + s_Margin;
        around.Transform.LocalPosition = text.Transform.LocalPosition =
            new Vector3(0, Tip + (size + s_Margin).Y / 2, 0);
    }

    private sealed class Shown
    {
        public MapSpeechBubble? Bubble;
    }
}
