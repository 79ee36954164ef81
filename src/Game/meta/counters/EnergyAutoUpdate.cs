using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows an energy balance and the time until the next unit.</summary>
public sealed class EnergyAutoUpdate : Component
{
    [Authored] internal Label m_CountText;
    [Authored] internal Label m_TimerText;

    /// <summary>Countdown with its background.</summary>
    [Authored] internal SceneObject m_TimerRoot;

    [Authored] internal EnergyType m_EnergyType;

    /// <summary>Whether a full balance is shown as "5/5" instead of "5".</summary>
    [Authored] internal bool m_ShowsCapWhenFull;

    private EnergyReading? m_Displayed;

    /// <summary>Set while a level start is pending, because its cost is not known yet.</summary>
    private bool m_PauseEnergyUpdates;

    public EnergyType EnergyType { get => m_EnergyType; set => m_EnergyType = value; }

    public void UpdateDisplay()
    {
        if (m_PauseEnergyUpdates || EnergyReading.Take(m_EnergyType) is not { } energy)
            return;
        if (m_EnergyType == EnergyType.Standard
            && TotemBoostManager.Instance.GetIsTotemBoostActive(TotemBoostType.FreePlay))
            energy = energy with { SecondsToNext = 0 };
        if (energy == m_Displayed)
            return;
        m_Displayed = energy;
        m_CountText.Text = ShowsCap(energy) ? energy.ShareText : StringUtils.FormatNumber(energy.Count);
        m_TimerText.Localize("EnergyHUD:MoreEnergyInMsg", [energy.TimeText]);
        SceneNodeView.SetActive(m_TimerRoot, energy.SecondsToNext > 0);
    }

    protected override void Enabled()
    {
        PlayerDataController.Instance.OnEnergyChanged += OnEnergyChanged;
        // Energy lands after this frame's update. The next one may take long.
        HudDeferredCurrency.OnDeferredCurrencyChanged += UpdateDisplay;
        GameEventManager.AddObserver<PendingLevelStartEvent>(OnPendingLevelStart);
        UpdateDisplay();
    }

    protected override void Frame() => UpdateDisplay();

    protected override void Disabled()
    {
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnEnergyChanged -= OnEnergyChanged;
        HudDeferredCurrency.OnDeferredCurrencyChanged -= UpdateDisplay;
        GameEventManager.RemoveObserver<PendingLevelStartEvent>(OnPendingLevelStart);
        m_PauseEnergyUpdates = false;
    }

    private bool ShowsCap(EnergyReading energy) => !energy.IsFull || (m_ShowsCapWhenFull && energy.Count == energy.Cap);

    private void OnEnergyChanged(EnergyType type) => UpdateDisplay();

    private void OnPendingLevelStart(GameEvent e) => m_PauseEnergyUpdates = ((PendingLevelStartEvent)e).isPending;
}
