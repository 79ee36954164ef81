namespace Marrowick.Game;

/// <remarks>Appearing and leaving in the player's view.</remarks>
public partial class MapCharacter
{
    /// <summary>Seconds.</summary>
    private const float FadeTime = 0.35f;

    private float m_Opacity = 1;
    private bool m_IsLeaving;

    /// <summary>Appears gradually where the character is now.</summary>
    public void FadeIn()
    {
        (m_Opacity, m_IsLeaving) = (0, false);
        SetOpacity(0);
    }

    /// <summary>Like <see cref="BeginCutsceneHide"/>, but gradually.</summary>
    public void FadeOut() => m_IsLeaving = true;

    private protected virtual void SetOpacity(float opacity) { }

    private void UpdateOpacity(float dt)
    {
        var goal = m_IsLeaving ? 0 : 1;
        if (m_Opacity == goal)
            return;
        m_Opacity = Math.Clamp(m_Opacity + (m_IsLeaving ? -dt : dt) / FadeTime, 0, 1);
        SetOpacity(m_Opacity);
        if (m_IsLeaving && m_Opacity == goal)
            BeginCutsceneHide();
    }
}
