/*
 * Asks the player to confirm or decline a refill and reports the answer through the callbacks
 * given to Show. Show stores the entity and both callbacks, so a later call replaces an earlier
 * question. Either button hides the popup and passes the stored entity to its own callback, while
 * Dismiss hides it without telling anyone.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Popup beside a boost's button that offers to buy more.</summary>
public sealed class MicroboostRefillConfirmPopUp : Component
{
    [Authored] internal SceneObject popupRoot;
    [Authored] internal SceneObject leftAlignAnchor;
    [Authored] internal SceneObject rightAlignAnchor;
    [Authored] internal Button m_ConfirmButton;
    [Authored] internal Button m_CancelButton;

    private Action<GameEntity>? m_OnRefillDone;
    private Action<GameEntity>? m_OnRefillCancelled;
    /// <summary>
    /// Null until the first Show, and kept after an answer. While it is null, a button only hides
    /// the popup.
    /// </summary>
    private GameEntity? m_EntityToBeRefilled;

    /// <param name="align">True for the right side, false for the left.</param>
    public void Show(
        GameEntity entityToBeRefilled, Action<GameEntity>? onRefillDone, Action<GameEntity>? onRefillCancelled,
        bool align)
    {
        (m_EntityToBeRefilled, m_OnRefillDone, m_OnRefillCancelled) =
            (entityToBeRefilled, onRefillDone, onRefillCancelled);
        SceneObject.IsActive = true;
        popupRoot.SetParent(align ? rightAlignAnchor : leftAlignAnchor, keepWorld: false);
    }

    public void OnConfirmButtonPressed() => Answer(m_OnRefillDone);

    public void OnCancelButtonPressed() => Answer(m_OnRefillCancelled);

    public void Dismiss() => SceneObject.IsActive = false;

    protected override void Created()
    {
        m_ConfirmButton.Clicked.Add(OnConfirmButtonPressed);
        m_CancelButton.Clicked.Add(OnCancelButtonPressed);
    }

    private void Answer(Action<GameEntity>? callback)
    {
        // Hides first, so that a callback which calls Show again leaves the popup open.
        Dismiss();
        if (m_EntityToBeRefilled is { } entity)
            InvokeUtils.ProtectedInvoke(callback, entity);
    }
}
