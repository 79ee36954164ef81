/*
 * Runs venue generation for one venue after another and shows a progress panel meanwhile. The
 * button handler resets the state and starts the first venue; VerifyVenue then hands over to
 * OnVenueSelectionMade, and OnSubmissionChecklistForVenueDone advances the counter until the array
 * is used up. Both a finished run and OnSubmissionChecklistFailed end in LeaveSubmissionCheck,
 * which gives the inputs and buttons back.
 */
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Check before a release: generates each level of each venue once, and lists failures.</remarks>
public sealed partial class RorodedivController
{
    private const string SubmissionCheckProgressTextStr = "Verifying\nVenue {0}...";
    private const string SubmissionCheckDoneTextStr = "Verify\nFinished!";
    private const string SubmissionCheckDoneButProbsTextStr =
        "Verify Finished!...\n\n\nBut with some issues. More details in Debug Console";

    private const float SecondsToRead = 4;

    private readonly StringBuilder m_FailedReleaseChecklistLevelsStrBuilder = new();
    private bool m_InReleaseVerifyMode;
    private bool m_ReleaseVerifyHitError;
    private Venue[] m_SubmissionVenues = [];
    private int m_SubmissionVenueCounter;

    public void OnSubmissionChecklistButtonClicked()
    {
        SetInputsEnabled(false);
        SetGlobalInteractibleStateForButtons(false);
        // Set before VerifyVenue, because that call can begin processing the venue at once.
        m_InReleaseVerifyMode = true;
        m_ReleaseVerifyHitError = false;
        m_FailedReleaseChecklistLevelsStrBuilder.Clear();
        m_FailedReleaseChecklistLevelsStrBuilder.Append(
            "Submission check finished, but with some failed VCL exceptions:\n");
        var venues = new List<Venue>();
        StaticConfigController.Instance.AddVenues(venues);
        (m_SubmissionVenues, m_SubmissionVenueCounter) = ([.. venues], 0);
        SubmissionInProgress.IsActive = true;
        VerifyVenue(1);
    }

    public void OnSubmissionChecklistFailed() => LeaveSubmissionCheck();

    private void VerifyVenue(int venueId)
    {
        // Bypasses VenueInputField, but the level type still comes from the dropdown, which
        // OnVenueSelectionMade reads for each venue.
        m_SelectedVenueId = venueId;
        SubmissionInProgressText.Text = string.Format(SubmissionCheckProgressTextStr, venueId);
        OnVenueSelectionMade();
    }

    private void OnSubmissionChecklistForVenueDone()
    {
        // With three venues the counter is 0 during the first run, becomes 1 and 2 for the next
        // ones, and at 3 the check is over.
        m_SubmissionVenueCounter++;
        if (m_SubmissionVenueCounter < m_SubmissionVenues.Length)
        {
            VerifyVenue(m_SubmissionVenues[m_SubmissionVenueCounter].id);
            return;
        }
        m_InReleaseVerifyMode = false;
        SubmissionInProgressText.Text =
            m_ReleaseVerifyHitError ? SubmissionCheckDoneButProbsTextStr : SubmissionCheckDoneTextStr;
        if (m_ReleaseVerifyHitError)
            Log.Error(m_FailedReleaseChecklistLevelsStrBuilder.ToString());
        // The component can be destroyed during the delay, so the callback checks for that before
        // it touches the controls.
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                if (this != null)
                    LeaveSubmissionCheck();
            },
            SecondsToRead);
    }

    private void LeaveSubmissionCheck()
    {
        m_InReleaseVerifyMode = false;
        SetInputsEnabled(true);
        SetGlobalInteractibleStateForButtons(true);
        SubmissionInProgress.IsActive = false;
    }

    private void SetInputsEnabled(bool isEnabled) =>
        VenueInputField.IsEnabled = RollCountInputField.IsEnabled = CSVSaveFileDestInputField.IsEnabled =
            ProgressText.IsEnabled = isEnabled;
}
