/*
 * Shows progress towards one keepsake, or towards a number of keepsakes of a grade, as a picture
 * that fills from the bottom. Populate picks the kind, stores the requirement and calls
 * ShowPictures, which resets the tile and starts two loads. The percentage and tick are set when
 * the overlay's load reports back. m_NumAssetsLoading counts the open loads, and CheckIfDone calls
 * m_DonePopulatingCallback when it reaches zero. The stored requirement is also what the details
 * popup opens with.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tile for a keepsake, or for a number of keepsakes of a grade. Tapping shows details.</summary>
public sealed partial class MementoDisplay : Component
{
    public const string Bundle = "bundle_mementos";

    private static readonly Colour s_Expired = new(0.5f, 0.5f, 0.5f);

    [Authored] internal Image m_IconBackground;

    /// <summary>Covers the background in proportion to the progress.</summary>
    [Authored] internal Image m_ProgressOverlay;

    [Authored] internal Label? m_DescriptionLabel;
    [Authored] internal Image m_Checkmark;
    [Authored] internal Label m_PercentLabel;
    [Authored] internal Button m_DetailsButton;
    [Authored] internal SceneObject m_DetailsContainerPrefab;
    [Authored] internal SceneObject m_DetailsLocation;

    /// <summary>Side of the tile on which the details open: −1 left, 0 above, 1 right.</summary>
    [Authored] internal int m_DetailsSide;

    /// <summary>See <see cref="IsNew"/>.</summary>
    [Authored] internal SceneObject? m_NewBadge;

    [Authored] internal MarrowickUITimer m_Timer;
    [Authored] internal SceneObject m_ComingSoonContainer;
    [Authored] internal SceneObject m_ExpiredContainer;

    /// <summary>Called once, when all pictures have loaded.</summary>
    public Action<Image?, bool>? m_DonePopulatingCallback;

    /// <summary>
    /// Null while the tile is empty; OpenDetails then does nothing.
    /// </summary>
    private MementoUnlockRequirement? m_MementoUnlockRequirement;
    private int m_NumAssetsLoading;

    /// <summary>Null when the tile shows a grade.</summary>
    public Memento? Memento { get; private set; }

    private static PlayerDataController Player => PlayerDataController.Instance;

    public static string DescriptionOf(Memento memento) =>
        StringManager.Instance.GetString(memento.locIdDescription)
            .Replace("${TARGET}", StringUtils.FormatNumber(memento.target));

    /// <summary>Number of complete keepsakes of a grade.</summary>
    /// <param name="most">Upper limit of the result.</param>
    public static int CountOfGrade(int grade, int most) => StaticConfigController.Instance.GetMementos()
        .Where(memento => memento.grade == grade && IsComplete(memento))
        .Take(most)
        .Count();

    /// <summary>
    /// Progress is a share, so 1 means that the target is reached.
    /// </summary>
    public static bool IsComplete(Memento memento) => Player.GetMementoProgressPercent(memento.id) >= 1;

    /// <summary>Whether it was earned since the player last saw keepsakes. On the first visit none is new.</summary>
    public static bool IsNew(Memento memento) => LocalSaveManager.Instance is { HasViewedCompletedMementos: true } save
        && IsComplete(memento) && !save.IsCompletedMementoViewed(memento.id);

    public void Populate(MementoUnlockRequirement requirement)
    {
        if (requirement.type == MementoUnlockType.anyMementoOfGrade)
            PopulateMementoOfGrade(requirement);
        else
            PopulateSpecificMemento(requirement.GetMemento());
    }

    /// <summary>
    /// With null the tile keeps what it showed before.
    /// </summary>
    public void PopulateSpecificMemento(Memento? memento)
    {
        if (memento is null)
            return;
        // Set before ShowPictures, because a picture that loads synchronously makes
        // DoneLoadingOverlay read the progress at once.
        m_MementoUnlockRequirement = new(memento.id, 1, MementoUnlockType.specificMemento);
        Memento = memento;
        // Also resets the expired look, the timer and the button, so it has to come before the
        // expiry check below.
        ShowPictures(memento.GetIcon("background"), memento.GetIcon());
        if (m_DescriptionLabel != null)
            m_DescriptionLabel.Text = DescriptionOf(memento);
        var isComplete = IsComplete(memento);
        SceneNodeView.SetActive(m_NewBadge, IsNew(memento));
        // The tick says the same as 100%.
        m_PercentLabel.SceneObject.Parent!.IsActive = !isComplete;
        SceneNodeView.SetActive(m_ComingSoonContainer, memento.ShouldTeaseMemento());
        // A complete keepsake needs no countdown, since it can't expire.
        if (!memento.IsLimitedTime() || isComplete)
            return;
        // One that is already over gets the expired look directly, without starting the timer.
        if (memento.Expired())
            TimerExpired();
        else if (memento.IsValid(allowTease: false))
            m_Timer.PopulateEndDateMS(StaticConfigController.Instance.GetMementoWithId(memento.id)?.endDate ?? 0);
    }

    public void PopulateMementoOfGrade(MementoUnlockRequirement requirement)
    {
        (Memento, m_MementoUnlockRequirement) = (null, requirement);
        // The same picture serves as background and overlay, and the overlay's fill shows the
        // share reached.
        var picture = new AssetInfo(Bundle, $"memento_generic_grade{requirement.refId}");
        ShowPictures(picture, picture);
        SceneNodeView.SetActive(m_NewBadge, false);
        m_PercentLabel.SceneObject.Parent!.IsActive = true;
        SceneNodeView.SetActive(m_ComingSoonContainer, false);
    }

    /// <summary>
    /// Leaves the pictures as they are, but tapping and expiry have no effect until the tile is
    /// populated again.
    /// </summary>
    public void ClearMemento() => (Memento, m_MementoUnlockRequirement) = (null, null);

    /// <summary>Only incomplete keepsakes expire.</summary>
    public void TimerExpired()
    {
        // Memento is null for a grade, which therefore has no expired look.
        if (Memento is null || IsComplete(Memento))
            return;
        m_ProgressOverlay.Colour = s_Expired;
        SceneNodeView.SetActive(m_ExpiredContainer, true);
        m_DetailsButton.IsInteractable = false;
        // The popup is shared, so it is closed only if it was opened for this tile.
        if (Details.OpenedFor == this)
            CloseDetails(null);
    }

    /// <summary>Calls back at once when the pictures have already loaded.</summary>
    public void CheckIfDone()
    {
        if (m_NumAssetsLoading > 0)
            return;
        // Cleared before the call, so that it runs once even if the callback populates the tile
        // again or sets a new callback.
        var done = m_DonePopulatingCallback;
        m_DonePopulatingCallback = null;
        InvokeUtils.ProtectedInvoke(done, null, true);
    }

    protected override void Created()
    {
        // The popup is shared and may still be showing from an earlier tile.
        if (Details.Container != null)
            Details.Container.SceneObject.IsActive = false;
        // Handlers are added here and not when populating, because a tile can be populated
        // repeatedly and would then react several times to one tap.
        m_DetailsButton.Clicked.Add(OpenDetails);
        m_Timer.OnTimerExpiredEvent += TimerExpired;
    }

    /// <summary>Replaces the pictures of a previous keepsake.</summary>
    private void ShowPictures(AssetInfo? background, AssetInfo? overlay)
    {
        SceneNodeView.SetActive(m_Checkmark, false);
        SceneNodeView.SetActive(m_ExpiredContainer, false);
        m_Timer.PopulateEndDateMS(0);
        m_DetailsButton.IsInteractable = true;
        m_ProgressOverlay.Colour = Colour.White;
        // Starts at 1, because pictures may load synchronously.
        m_NumAssetsLoading = 1;
        Load(m_IconBackground, background, DoneLoadingIcon);
        Load(m_ProgressOverlay, overlay, DoneLoadingOverlay);
        // Takes back the initial 1. If both pictures load synchronously, the count runs 1, 2, 1,
        // 2, 1, 0 and calls back once; starting from 0 it would reach 0 after the first picture.
        CountLoaded();
    }

    private void Load(Image image, AssetInfo? asset, Action<Image?, bool> onLoaded)
    {
        // Hidden until loaded, so that the picture of a previous keepsake doesn't show meanwhile.
        // Without an asset it stays hidden and isn't counted.
        SceneNodeView.SetActive(image, false);
        if (asset is null)
            return;
        // Counted before the load starts, because the load may finish within the call.
        m_NumAssetsLoading++;
        IconUtils.LoadImageAsync(image, asset, onLoaded);
    }

    private void DoneLoadingIcon(Image? image, bool isLoaded)
    {
        Show(image, isLoaded);
        CountLoaded();
    }

    private void DoneLoadingOverlay(Image? image, bool isLoaded)
    {
        var share = GetProgress();
        // Rounded down, so that 100% appears only when the target is reached: a share of 0.996
        // gives 99%, and 2 of 3 keepsakes give 66%. Progress beyond the target is cut to 100.
        m_PercentLabel.Text = StringUtils.FormatPercent(Math.Clamp((int)MathF.Floor(share * 100), 0, 100));
        SceneNodeView.SetActive(m_Checkmark, share >= 1);
        if (image != null)
            (image.Mode, image.FillOrigin, image.FillAmount) = (ImageMode.Filled, Side.Bottom, share);
        Show(image, isLoaded);
        CountLoaded();
    }

    private static void Show(Image? image, bool isLoaded)
    {
        if (image == null)
            return;
        image.KeepsAspect = true;
        // After a failed load the image stays hidden, but the load still counts as finished.
        image.IsEnabled = isLoaded;
        image.SceneObject.IsActive = isLoaded;
    }

    /// <summary>
    /// Share from 0 for nothing to 1 for complete. For a grade it is the number of complete
    /// keepsakes, limited to the quantity, divided by the quantity: 5 complete of 4 wanted gives 4
    /// / 4 = 1. A quantity of 0 or a missing requirement counts as complete, which also avoids
    /// dividing by zero.
    /// </summary>
    private float GetProgress()
    {
        if (Memento is { } memento)
            return Player.GetMementoProgressPercent(memento.id);
        return m_MementoUnlockRequirement is { quantity: > 0 } wanted
            ? (float)CountOfGrade(wanted.refId, wanted.quantity) / wanted.quantity
            : 1;
    }

    private void CountLoaded()
    {
        m_NumAssetsLoading--;
        CheckIfDone();
    }
}
