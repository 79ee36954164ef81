/*
 * Turns the boost types reported by TotemBoostManager into buttons in a HUD container. On start
 * the authored entries are checked and turned into one ButtonSpawner each, and only then does the
 * panel subscribe to OnTotemsUpdate. That event calls back at once with the current types and
 * again after each change. Each call is passed on to all spawners, which decide for themselves
 * whether their type is active.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a button in town for each active totem.</summary>
public sealed class ActiveTotemPanel : Component
{
    [Authored] internal HudItemContainer m_HudItemContainer;

    [Authored] internal ShowableButton?[] m_ShowableButtons =
        [new() { BoostType = TotemBoostType.Frenzy }, new() { BoostType = TotemBoostType.EpisodeCurrency }];

    private ButtonSpawner[] m_ButtonSpawners = [];
    private TotemBoostManager? m_Updater;

    public void ShowEachButton(TotemBoostType[]? activeTypes)
    {
        if (this == null)
            return;
        foreach (var spawner in m_ButtonSpawners)
            spawner.ShowOrHide(activeTypes, m_HudItemContainer);
    }

    protected override void Started()
    {
        // One invalid entry is enough to leave the panel without spawners and without a
        // subscription. m_Updater then stays null, which Destroyed checks.
        if (!ButtonSpawner.TryCreateEach(m_ShowableButtons, out m_ButtonSpawners, errorContext: this))
            return;
        m_Updater = TotemBoostManager.Instance;
        m_Updater.OnTotemsUpdate += ShowEachButton;
    }

    protected override void Destroyed()
    {
        if (m_Updater is not null)
            m_Updater.OnTotemsUpdate -= ShowEachButton;
    }

    public sealed class ShowableButton
    {
        public TotemBoostType BoostType = TotemBoostType.Unknown;
        public HudItemDef? ItemDef;

        public override string ToString() => $"Showable Type: {BoostType}";
    }

    /// <summary>Creates a button when it is first needed, then shows and hides it.</summary>
    public sealed class ButtonSpawner(ShowableButton showableButton)
    {
        private HudItem? m_OldButton;

        /// <summary>Creates all spawners, or none if any of the buttons is invalid.</summary>
        public static bool TryCreateEach(
            ShowableButton?[]? showableButtons, out ButtonSpawner[] buttonSpawners, EngineObject? errorContext)
        {
            buttonSpawners = [];
            // The pattern covers both a null and an empty array. The query is lazy, so it stops at
            // the first invalid entry and a single problem is logged.
            var problem = showableButtons is not { Length: > 0 }
                ? "No showable buttons were defined."
                : showableButtons.Select(FindProblem).FirstOrDefault(static problem => problem is not null);
            if (problem is not null)
            {
                DebugUtils.LogError(problem, context: errorContext);
                return false;
            }
            buttonSpawners = [.. showableButtons!.Select(static button => new ButtonSpawner(button!))];
            return true;
        }

        public void ShowOrHide(TotemBoostType[]? activeTypes, HudItemContainer buttonContainer)
        {
            var isActive = activeTypes is not null && activeTypes.Contains(showableButton.BoostType);
            // A type that has not been active yet has no button, so there is nothing to hide. For
            // a type that goes inactive, active, inactive, the calls do nothing, create and show,
            // then hide; a later activation reuses the same button.
            if (isActive)
                m_OldButton ??= showableButton.ItemDef!.InstantiateItemToContainer(buttonContainer);
            m_OldButton?.SetShouldShow(isActive);
        }

        /// <summary>
        /// The arm for a null ItemDef must stay: the View pattern does not match when ItemDef is
        /// null, so such an entry would fall through and count as valid.
        /// </summary>
        private static string? FindProblem(ShowableButton? button) => button switch
        {
            null => "Every showable button must be configured. No buttons will show.",
            { BoostType: TotemBoostType.Unknown } => "Every boost type should be configured. No buttons will show.",
            { ItemDef: null } => $"HUD Item Def should be configured for {button}",
            { ItemDef.View: var view } when view == null => $"HUD Item Def View should be defined for {button}",
            _ => null,
        };
    }
}
