/*
 * Tints the quest button in pulses once the player has been idle on the map for ten seconds and
 * the button has something to notify about. Initialize subscribes to taps, which restart the idle
 * time, and to scene changes, which switch the reminder on and off with the map scene. Update adds
 * up the idle time, decides whether to glow and advances the pulse. Destroy has to follow, or the
 * handlers stay subscribed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes the quest button in town glow when the player is idle and the button has a number.</summary>
public sealed class MapReminders : Reminders
{
    private const float IdleTime = 10;
    private const float StrongestTint = 0.5f;

    /// <summary>Duration of one half of the pulse, in seconds.</summary>
    private const float m_PulseTotalTime = 1;

    private static readonly ShaderValue s_TintAmount = "_TintAmount";

    private float m_PlayerIdleTime;
    private float m_PulseTime;
    private float m_PulseTintDest = StrongestTint;
    private bool m_HasTriggeredQuestReminder;
    private bool m_PlayerIsOnMap;

    public override void Initialize()
    {
        GameEventManager.AddObserver<OnTapEvent>(OnAnyTap);
        EnableOnMap();
        SceneManager.Instance.OnStackModified += EnableOnMap;
    }

    public override void Update()
    {
        if (!m_PlayerIsOnMap)
            return;
        if (!m_InputContext.isPaused && !TutorialManager.Instance.InTutorialMode)
            m_PlayerIdleTime += Runtime.Clock.FrameTime;
        if (m_PlayerIdleTime >= IdleTime)
        {
            // Decided again after ten more idle seconds. If the count has dropped to zero by then,
            // the restart below sets the tint to 0 and the glow stays off.
            m_HasTriggeredQuestReminder = CanPlayerDoQuest();
            StartQuestButtonPulse();
            IdleReset();
        }
        if (m_HasTriggeredQuestReminder)
            UpdateQuestButtonPulse();
    }

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<OnTapEvent>(OnAnyTap);
        if (SceneManager.InstanceOrNull is { } scenes)
            scenes.OnStackModified -= EnableOnMap;
    }

    public void IdleReset() => m_PlayerIdleTime = 0;

    /// <summary>Returns null when the button is not there.</summary>
    private static Material? FindMaterial()
    {
        var hud = MapHUD.Instance;
        if (hud == null)
            return null;
        return hud.QuestButton.SceneObject.FindAllBelow<Image>()
            .Select(static image => image.Material).FirstOrDefault(static material => material != null);
    }

    private void EnableOnMap()
    {
        var wasOnMap = m_PlayerIsOnMap;
        m_PlayerIsOnMap = SceneManager.Instance.GetTopLoadedScene()?.Name == ScenePaths.kMap.name;
        // The stack can change without the map gaining or losing the top place. Returning here
        // then keeps the idle time and the pulse going.
        if (m_PlayerIsOnMap == wasOnMap)
            return;
        // Otherwise the glow would freeze halfway while another scene covers the town, and go on after a look at the quests.
        m_HasTriggeredQuestReminder = false;
        StartQuestButtonPulse();
        IdleReset();
    }

    /// <summary>
    /// A tap delays the next decision but does not end a glow that is already running.
    /// </summary>
    private void OnAnyTap(GameEvent gameEvent) => IdleReset();

    private static bool CanPlayerDoQuest() =>
        MapHUD.Instance is var hud && hud != null && hud.m_QuestMapHudButton.DetermineNotificationCount() > 0;

    private void StartQuestButtonPulse()
    {
        var material = FindMaterial();
        if (material == null)
            return;
        material.Set(s_TintAmount, 0);
        (m_PulseTime, m_PulseTintDest) = (0, StrongestTint);
    }

    private void UpdateQuestButtonPulse()
    {
        var material = FindMaterial();
        if (material == null)
            return;
        m_PulseTime += Runtime.Clock.FrameTime;
        var share = Math.Min(m_PulseTime / m_PulseTotalTime, 1);
        // With a half of 1 s, 0.25 s gives a tint of 0.125 on the way up and 0.375 on the way
        // down.
        material.Set(s_TintAmount, StrongestTint * (m_PulseTintDest > 0 ? share : 1 - share));
        // 0.5 - 0.5 = 0 starts the fade, and 0.5 - 0 = 0.5 starts the next rise.
        if (share >= 1)
            (m_PulseTime, m_PulseTintDest) = (0, StrongestTint - m_PulseTintDest);
    }
}
