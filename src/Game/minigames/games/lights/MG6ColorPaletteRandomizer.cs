using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the target colour and changes it from time to time.</summary>
public sealed class MG6ColorPaletteRandomizer : Component, IMiniGameParamsReceiver, IMiniGameplayEventsReceiver
{
    private const float ReminderSeconds = 0.5f;

    [Authored] internal Colour[] m_Colors = [];
    [Authored] internal SpriteRenderer m_SpriteRenderer = null!;

    /// <summary>Announces the next change of colour.</summary>
    [Authored] internal SkeletonAnimation m_Display;

    private int m_PaletteColorChangeInterval, m_MinTargetColorTiles;
    private float m_Elapsed;
    private bool m_IsRunning, m_HasReminded;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is null)
            return;
        m_PaletteColorChangeInterval = paramsHelper.GetIntParameter(ParameterName.Targetcolorchangeinterval);
        m_MinTargetColorTiles = paramsHelper.GetIntParameter(ParameterName.Mintargetcolortiles);
    }

    public void GameStartEvent()
    {
        if (m_IsRunning)
            return;
        m_IsRunning = true;
        RandomizePaletteColor();
    }

    /// <summary>Changes the colour before its time.</summary>
    internal void Renew()
    {
        RandomizePaletteColor();
        (m_Elapsed, m_HasReminded) = (0, false);
        SkeletonUtils.Play(m_Display, "Idle", animationLoop: true, null);
    }

    protected override void Frame()
    {
        if (!m_IsRunning || !MiniGameplayManager.IsPlaying)
            return;
        m_Elapsed += Runtime.Clock.FrameTime;
        if (m_Elapsed >= m_PaletteColorChangeInterval)
        {
            RandomizePaletteColor();
            (m_Elapsed, m_HasReminded) = (m_Elapsed - m_PaletteColorChangeInterval, false);
            SkeletonUtils.Play(m_Display, "Idle", animationLoop: true, null);
        }
        else if (!m_HasReminded && m_Elapsed >= m_PaletteColorChangeInterval - ReminderSeconds)
        {
            m_HasReminded = true;
            SkeletonUtils.Play(m_Display, "Active", animationLoop: true, null);
        }
    }

    /// <summary>Prefers a colour that occurs often enough on the board.</summary>
    private void RandomizePaletteColor()
    {
        var colors = MG6Colors.Shared;
        var others = Array.FindAll(m_Colors, color => !MG6Colors.AreSame(color, colors.CurrentColor));
        var frequent = Array.FindAll(
            others, color => colors.RandomColors.Count(dealt => MG6Colors.AreSame(dealt, color)) >= m_MinTargetColorTiles);
        var candidates = frequent.Length > 0 ? frequent : others;
        if (candidates.Length > 0)
            colors.CurrentColor = candidates[Runtime.Random.Range(0, candidates.Length)];
        m_SpriteRenderer.Colour = colors.CurrentColor;
    }
}
