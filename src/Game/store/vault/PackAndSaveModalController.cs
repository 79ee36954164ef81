/*
 * Opens the jar's scene and switches between its panels. Open pushes the scene and passes the
 * panel type and vault id to SetModal, which stores the id and leaves one panel active.
 * EnableModal does the switching for SetModal and for the info buttons, and adds the intro and
 * sounds. The instance registers itself in GameState when created, and the panels reach the vault
 * id through CurrentInstance.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Window of the oyster jar. It shows one of several panels at a time.</summary>
public sealed class PackAndSaveModalController : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal PackAndSaveStartModal m_StartEventModal;
    [Authored] internal PackAndSaveProgressModal m_ProgressModal;
    [Authored] internal PackAndSaveInfoModal m_InfoModal;
    [Authored] internal SceneObject m_ComingSoonModal;
    [Authored] internal SceneObject m_EventOverModal;

    /// <summary>Has an opening state for each panel.</summary>
    [Authored] internal Animator m_Animator;

    public enum PackAndSaveModalType
    {
        kStart = 0,
        kProgress = 1,
        kInfo = 2,
        kComingSoon = 3,
        kEventOver = 4,
    }

    /// <summary>Null while the window is closed.</summary>
    public static PackAndSaveModalController? CurrentInstance => GameState.Of<Current>().Controller;

    /// <summary>−1 until it is set.</summary>
    public int m_CurrentVaultId { get; private set; } = -1;

    /// <param name="onOpened">Called when the window is open.</param>
    public static void Open(PackAndSaveModalType type, int vaultId, Action? onOpened = null) =>
        SceneManager.Instance.PushScene(ScenePaths.kPackAndSaveModal, scene =>
        {
            // If no controller is found, no panel is chosen, but onOpened still runs.
            var controller = SceneUtils.GetComponentInScene<PackAndSaveModalController>(scene);
            if (controller != null)
                controller.SetModal(type, vaultId);
            InvokeUtils.ProtectedInvoke(onOpened);
        });

    public void SetModal(PackAndSaveModalType type, int vaultId)
    {
        // Stored before a panel is enabled, because the panels look up their vault by this id when
        // they start.
        m_CurrentVaultId = vaultId;
        foreach (var other in Enum.GetValues<PackAndSaveModalType>().Where(other => other != type))
            EnableModal(other, false);
        // Comes after the others are hidden, so that two panels are not shown together during the
        // switch.
        EnableModal(type, true);
    }

    public void EnableModal(PackAndSaveModalType type, bool enabled)
    {
        GameObjectUtils.LazySetActive(FindPanel(type), enabled);
        // Hiding is silent; intro and sounds belong to the panel that appears.
        if (!enabled)
            return;
        var intro = type switch
        {
            PackAndSaveModalType.kStart => "startIntro",
            PackAndSaveModalType.kProgress => "progressIntro",
            PackAndSaveModalType.kInfo => "infoIntro",
            PackAndSaveModalType.kEventOver => "overIntro",
            _ => "",
        };
        // The coming-soon panel has no intro state, so the animator is left as it is.
        if (intro.Length > 0)
            m_Animator.Play(intro, layer: 0);
        if (type == PackAndSaveModalType.kInfo)
            AudioManager.Instance.PlaySound("event:/sfx/store/store_gacha_skip");
        PlaySound("modal_generic_invoke_3");
    }

    public void OnInfoModalDisplay()
    {
        // Swaps the two panels through EnableModal and not SetModal, so the vault id stays as it
        // was for the way back.
        EnableModal(PackAndSaveModalType.kProgress, false);
        EnableModal(PackAndSaveModalType.kInfo, true);
        PlaySound("tap_generic_positive_1");
    }

    public void OnInfoModalDismissed()
    {
        EnableModal(PackAndSaveModalType.kInfo, false);
        EnableModal(PackAndSaveModalType.kProgress, true);
        PlaySound("modal_generic_dismiss_1");
    }

    public void OnCloseButtonPressed()
    {
        SceneManager.Instance.PopScene(ScenePaths.kPackAndSaveModal, allowWhenTransitioning: true);
        PlaySound("modal_generic_dismiss_1");
    }

    public void OnComingSoonCloseButtonPressed() => OnCloseButtonPressed();

    public void OnEventOverCloseButtonPressed() => OnCloseButtonPressed();

    protected override void Created() => GameState.Of<Current>().Controller = this;

    protected override void Destroyed()
    {
        // Clears the entry only if it still points here. A newer window may have registered before
        // this one was destroyed, and must stay reachable.
        if (GameState.Of<Current>() is var current && current.Controller == this)
            current.Controller = null;
    }

    private static void PlaySound(string name) => AudioManager.Instance.PlaySound(Sounds + name);

    /// <summary>
    /// The event-over panel is the fallback. A new panel type needs its own arm here, or it would
    /// show that panel.
    /// </summary>
    private SceneObject? FindPanel(PackAndSaveModalType type) => type switch
    {
        PackAndSaveModalType.kStart => m_StartEventModal.SceneObject,
        PackAndSaveModalType.kProgress => m_ProgressModal.SceneObject,
        PackAndSaveModalType.kInfo => m_InfoModal.SceneObject,
        PackAndSaveModalType.kComingSoon => m_ComingSoonModal,
        _ => m_EventOverModal,
    };

    private sealed class Current
    {
        public PackAndSaveModalController? Controller;
    }
}
