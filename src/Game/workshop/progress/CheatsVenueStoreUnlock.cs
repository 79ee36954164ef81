/*
 * Asks the server to set the upgrades of a venue, for one chapter or all of them, to the share
 * chosen on a slider. Started caches the venue selected at that moment and fills the chapter
 * dropdown from it, so both belong together. A press deactivates the button until
 * OnVenueUpgradesSetResponse brings it back and shows one of the two result labels.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Upgrades the dishes and stations of the selected venue.</summary>
public sealed class CheatsVenueStoreUnlock : Component
{
    private const string AllChapters = "-- All Chapters --";

    [Authored] internal SceneObject m_UnlockButton = null!;
    [Authored] internal Dropdown m_ChapterDropdown;
    [Authored] internal Slider m_UnlockTierPercentSlider;
    [Authored] internal Label m_SliderPercentLabel;
    [Authored] internal Label m_SuccessLabel;
    [Authored] internal Label m_FailedLabel;

    /// <summary>
    /// Null if no venue was selected at the start. The dropdown then offers only the entry for all
    /// chapters, and a press shows the failure label without a request.
    /// </summary>
    private Venue? m_SelectedVenue;

    public void OnUnlockButtonPressed()
    {
        if (m_SelectedVenue is null)
        {
            EnableSuccessFailedLabels(false, true);
            return;
        }
        // Deactivated before sending, so that a second press cannot overlap the running request.
        EnableUnlockButton(false);
        CheatsHttpController.SetVenueUpgrades(
            GetChapterPathFromDropdown(m_SelectedVenue), GetSliderPercent(), OnVenueUpgradesSetResponse);
    }

    public void OnShareChanged(float share) => UpdateSliderLabel();

    /// <summary>
    /// The cast cuts off decimals, so a share of 0.756 reads 75%, while the request gets the exact
    /// share.
    /// </summary>
    public void UpdateSliderLabel() => m_SliderPercentLabel.Text = $"Upgrade {(int)(GetSliderPercent() * 100)}%";

    public void OnVenueUpgradesSetResponse(
        bool succeeded, CheatsVenueUpgradesSetResponse? response, string responseMessage)
    {
        if (!Live.Exists(this))
            return;
        EnableUnlockButton(true);
        EnableSuccessFailedLabels(succeeded, !succeeded);
    }

    protected override void Started()
    {
        m_SelectedVenue = LevelSelectionController.Instance.SelectedVenue;
        AddDropdownOptions(m_ChapterDropdown);
        UpdateSliderLabel();
        EnableSuccessFailedLabels(false, false);
    }

    private void AddDropdownOptions(Dropdown dropdown)
    {
        dropdown.ClearOptions();
        // Entry 0 means all chapters and becomes chapter id 0 in the path. With three chapters the
        // entries are 0 to 3, and index 2 stands for the second chapter in the venue's collection,
        // whatever its id.
        dropdown.AddOptions(
            [AllChapters, .. Enumerable.Range(1, m_SelectedVenue?.chapters.Count ?? 0).Select(static i => $"Chapter {i}")]);
    }

    /// <summary>The dropdown contains positions, which may differ from the ids.</summary>
    private ChapterPath GetChapterPathFromDropdown(Venue venue) => new(
        venue.id,
        m_ChapterDropdown.Index > 0
            ? venue.chapters.Values.ElementAt(m_ChapterDropdown.Index - 1).id
            : 0);

    private float GetSliderPercent() => m_UnlockTierPercentSlider.Value;

    private void EnableSuccessFailedLabels(bool success, bool failed)
    {
        m_SuccessLabel.SceneObject.IsActive = success;
        m_FailedLabel.SceneObject.IsActive = failed;
    }

    private void EnableUnlockButton(bool enabled) => m_UnlockButton.IsActive = enabled;
}
