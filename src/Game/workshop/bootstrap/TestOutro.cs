/*
 * Lets a developer see the outro of a level without playing it. ShowOutro checks the entered level
 * against the static configuration, sends the init call, then the start call, and hands over to
 * LevelOutroBootstrapState when both have succeeded. ShowOutroInNextLevel only registers that
 * state for the next level start. Errors of either call appear in the status label.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Starts a level on the server and skips to its outro.</summary>
public sealed class TestOutro : Component
{
    private const string Voices = "Customer_VO";

    [Authored] internal InputField m_Venue = null!;
    [Authored] internal InputField m_Chapter = null!;
    [Authored] internal InputField m_Level = null!;
    [Authored] internal Dropdown m_Stars = null!;
    [Authored] internal Label m_Status = null!;

    public void ShowOutro()
    {
        // Venue, chapter and level are joined in this order, so the initial values give "1,1,1".
        var path = LevelPath.ParseFromCSV(
            string.Create(CultureInfo.InvariantCulture, $"{m_Venue.Text},{m_Chapter.Text},{m_Level.Text}"));
        if (StaticConfigController.Instance.GetLevelById(path) is not { } level)
        {
            m_Status.Text = "There is no such level.";
            return;
        }
        // Made before the calls, so the stars are read from the dropdown when the button is
        // pressed and not when the server answers.
        var state = MakeState();
        var calls = LevelConfigController.Instance;
        // The start call is nested in the success callback because it must not be sent before the
        // init call has succeeded.
        calls.CallLevelInit(
            path, level.type, null,
            (_, _) => calls.CallLevelStart(path, null, null, (_, _) => state.HandleDirectOutroFlow(), OnFailure),
            OnFailure);
    }

    /// <summary>Requests the outro as soon as the next level starts. The outro does not support this yet.</summary>
    public void ShowOutroInNextLevel()
    {
        GameEventManager.AddObserver<VenueLevelStarted>(MakeState().OnVenueLevelStarted);
        m_Status.Text = "Play a level now.";
    }

    protected override void Started()
    {
        m_Venue.Text = m_Chapter.Text = m_Level.Text = "1";
        // Loads the guests' voices, which a level normally loads.
        var holder = SceneObject.Create("Voices", SceneObject);
        // The holder stays inactive until both bank lists are filled, so that the loader does not
        // become active with empty ones.
        holder.IsActive = false;
        var banks = holder.AddComponent<BootstrappedAudioBankLoader>();
        banks.AddBankToLoadForScene(Voices);
        banks.AddBankToUnloadForScene(Voices);
        holder.IsActive = true;
    }

    /// <summary>Reuses the existing state, if there is one.</summary>
    private LevelOutroBootstrapState MakeState()
    {
        var state = Runtime.Scenes.Find<LevelOutroBootstrapState>();
        if (state == null)
            state = SceneObject.Create(nameof(LevelOutroBootstrapState)).AddComponent<LevelOutroBootstrapState>();
        // The dropdown index starts at 0, so its first entry stands for 1 star and its third for
        // 3.
        state.m_StarsEarned = m_Stars.Index + 1;
        return state;
    }

    private void OnFailure(HttpRequest? request, long responseCode, string responseText)
    {
        // The answer may come after this tool was destroyed, when its label can no longer be used.
        if (this != null)
            m_Status.Text = $"{responseCode} {responseText}";
    }
}
