/*
 * Fills a scrolling list with one button for no keepsake and one for each earned keepsake, then
 * marks the player's current choice. A click moves the selection, its picture and its marker, and
 * sends the choice to the server at once, so there is no step to confirm it. The selection is an
 * index into the buttons, one higher than the index into the keepsakes. Changing the name happens
 * in a separate window, after which the name and price are shown again.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets the player choose the keepsake shown beside their name, or change the name.</summary>
public sealed class IconSelectModal : Component
{
    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal Label m_NameDisplay;

    /// <summary>On the button that changes the name. It includes the price, since only the first name is free.</summary>
    [Authored] internal Label m_ChangeNameText = null!;

    [Authored] internal ScrollView m_IconScrollRect;
    [Authored] internal SceneObject m_IconContainer;

    /// <summary>A button with a picture.</summary>
    [Authored] internal SceneObject m_IconSelectItemPrefab;

    /// <summary>Lies behind the chosen button.</summary>
    [Authored] internal SceneObject m_IconSelectItemMarker;

    /// <summary>The first button is for no keepsake.</summary>
    private readonly List<SceneObject> m_IconSelectItemInstances = [];

    private List<Memento> m_Mementos = [];
    /// <summary>
    /// Index of a button, not an id: 0 is no keepsake, and −1 means that no button is selected.
    /// </summary>
    private int m_CurrentIconSelection = -1;

    /// <summary>Raised when the window closes, with whether name or picture may have changed.</summary>
    public event Action<bool>? OnDismiss;

    /// <summary>Keepsakes that the player has earned.</summary>
    public static List<Memento> GetProfileMementos() =>
        [.. StaticConfigController.Instance.Config?.mementos.Values.Where(MementoDisplay.IsComplete) ?? []];

    /// <summary>
    /// Meant to run once per window, as it appends buttons without removing earlier ones. Without a
    /// player the list stays empty.
    /// </summary>
    public void Populate()
    {
        if (PlayerDataController.Instance.Player is not { } player)
            return;
        ShowName();
        m_Mementos = GetProfileMementos();
        // Runs one past the number of keepsakes, because button 0 stands for none.
        for (var i = 0; i <= m_Mementos.Count; i++)
            AddItem(i);
        // With keepsakes 12 and 30, a player who has 30 gets index 2, and one who has 0 gets index
        // 0. An id that is not among them gives −1, which the three calls below tolerate.
        m_CurrentIconSelection = Enumerable.Range(0, m_Mementos.Count + 1)
            .Where(index => MementoIdAt(index) == player.MementoId).DefaultIfEmpty(-1).First();
        SetIconSelected(m_CurrentIconSelection, true);
        PositionIconSelectionMarker(m_CurrentIconSelection);
        SnapScrollToIndex(m_CurrentIconSelection);
    }

    /// <summary>
    /// Selecting also sends the choice. What is sent comes from the current selection and not from
    /// the argument, so the field must be set before this is called.
    /// </summary>
    public void SetIconSelected(int iconIndex, bool selected)
    {
        if (iconIndex < 0 || iconIndex >= m_IconSelectItemInstances.Count)
            return;
        // Button 0 looks the same whether selected or not. The others use their special picture if
        // they have one, and otherwise the usual one.
        if (iconIndex > 0)
        {
            var memento = m_Mementos[iconIndex - 1];
            ShowIcon(iconIndex, (selected ? memento.GetIcon("selected") : null) ?? memento.GetIcon());
        }
        if (selected)
            Send();
    }

    public void PositionIconSelectionMarker(int iconIndex)
    {
        // Hidden when no button is selected, as it would otherwise stay behind an earlier one.
        m_IconSelectItemMarker.IsActive = iconIndex >= 0 && iconIndex < m_IconSelectItemInstances.Count;
        if (m_IconSelectItemMarker.IsActive)
            m_IconSelectItemMarker.SetParent(m_IconSelectItemInstances[iconIndex], keepWorld: false);
    }

    public void SnapScrollToIndex(int iconIndex)
    {
        if (iconIndex >= 0 && iconIndex < m_IconSelectItemInstances.Count)
            m_IconScrollRect.MoveContentTo(ScrollRectUtils.GetCenteredAnchor(
                m_IconScrollRect, m_IconSelectItemInstances[iconIndex].Transform, 0.5f, clamp: true));
    }

    public void OnIconClicked(int iconIndex)
    {
        // Prevents another request for the choice that is already selected.
        if (iconIndex == m_CurrentIconSelection)
            return;
        // The order matters: the old button is reset while its index is still known, and the new
        // index is stored before selecting, which sends it.
        SetIconSelected(m_CurrentIconSelection, false);
        m_CurrentIconSelection = iconIndex;
        SetIconSelected(iconIndex, true);
        PositionIconSelectionMarker(iconIndex);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_select");
    }

    public void OnChangeNameButtonPressed()
    {
        SceneUtils.PushAndFill<NameEntryModal>(
            // The first name is free.
            NameEntryModal.IsNameFree() ? ScenePaths.kNameEntryModal : ScenePaths.kNameChangeModal,
            modal => modal.OnDismiss += OnNameChangeDismissed);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive");
    }

    public void OnNameChangeDismissed()
    {
        // This window may be gone by the time the other one closes.
        if (Live.Exists(this))
            ShowName();
    }

    public void DismissModal()
    {
        // A second press while the window is closing would otherwise raise the event again.
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
        m_Window.Leave();
        // Always true, because changes are not tracked. Listeners have to refresh even if nothing
        // was chosen.
        InvokeUtils.ProtectedInvoke(OnDismiss, true);
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, popActionOnBackButtonPressed: false);

    protected override void Started()
    {
        Populate();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke");
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);

    private int MementoIdAt(int index) => index == 0 ? 0 : m_Mementos[index - 1].id;

    private void ShowName()
    {
        m_NameDisplay.Text = NameEntryModal.GetOwnName(PlayerDataController.Instance.Player!.DisplayName);
        m_ChangeNameText.Localize("IconSelectModal:Name");
        // Added after localizing, since it extends the text set there. Only the first component of
        // the cost is shown.
        if (!NameEntryModal.IsNameFree() && LTEventUtils.GetNameChangeCost()?.components is [var price, ..])
            m_ChangeNameText.Text += $" {IconUtils.FormatItemQuantityWithInlineIconTag(price)}";
    }

    private void AddItem(int index)
    {
        var item = m_IconSelectItemPrefab.CopyUnder(m_IconContainer);
        item.IsActive = true;
        // The index is a parameter, so each handler keeps its own. A handler made directly in the
        // calling loop would share the loop's counter, and every button would report its final
        // value.
        item.GetComponent<Button>()!.Clicked.Add(() => OnIconClicked(index));
        // Must come before the picture is set, which finds the button by its index in this list.
        m_IconSelectItemInstances.Add(item);
        ShowIcon(index, index == 0 ? MementoIcons.None : m_Mementos[index - 1].GetIcon());
    }

    private void ShowIcon(int index, AssetInfo? icon) =>
        m_IconSelectItemInstances[index].FindBelow<AsyncImageLAF>(withInactive: true)!.SetSpriteAsync(icon);

    /// <summary>Sends a choice that was made during a request once that request is done.</summary>
    private void Send()
    {
        var controller = PlayerHttpController.Instance;
        controller.RequestSetProfileMementoId(MementoIdAt(m_CurrentIconSelection), (successful, mementoId, _) =>
        {
            // If the player picks 12 and then 30 before the response, the response for 12 differs
            // from the selection, and 30 is sent. It ends once both agree, or on a failure, which
            // is not retried.
            if (successful && mementoId != MementoIdAt(m_CurrentIconSelection))
                Send();
        });
    }
}
