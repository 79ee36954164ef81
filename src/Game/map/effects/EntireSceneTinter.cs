using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Darkens the town but for some things. For now only what is drawn as a sprite.</summary>
[Unbuilt("town")]
public sealed class EntireSceneTinter : Component
{
    private readonly List<(SpriteRenderer Sprite, Colour Own)> m_Tinted = [];
    private Colour m_TintColour;
    private float m_FadeInTime;
    private float m_Share;
    private bool m_FadesOut;

    public void Init(Colour tintColor, IReadOnlyList<SceneObject> exceptRoots, float fadeInTime)
    {
        (m_TintColour, m_FadeInTime) = (tintColor, fadeInTime);
        m_Tinted.AddRange(Runtime.Scenes.FindAll<SpriteRenderer>()
            .Where(sprite => !exceptRoots.Any(root => sprite.SceneObject.IsSelfOrBelow(root)))
            .Select(static sprite => (sprite, sprite.Colour)));
    }

    public void FadeOutAndDestroy() => m_FadesOut = true;

    public void StopAndDestroy()
    {
        Show(0);
        SceneObject.Destroy();
    }

    protected override void Frame()
    {
        m_Share = Math.Clamp(m_Share + (m_FadesOut ? -1 : 1) * Runtime.Clock.FrameTime / m_FadeInTime, 0, 1);
        if (m_FadesOut && m_Share <= 0)
            StopAndDestroy();
        else
            Show(m_Share);
    }

    private void Show(float share)
    {
        foreach (var (sprite, own) in m_Tinted.Where(static entry => entry.Sprite != null))
        {
            sprite.Colour = new Colour(
                own.R * float.Lerp(1, m_TintColour.R, share), own.G * float.Lerp(1, m_TintColour.G, share),
                own.B * float.Lerp(1, m_TintColour.B, share), sprite.Colour.A);
        }
    }
}
